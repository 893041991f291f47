import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_league_pray_gift_item {
  /** The type of the cost; 0 if the prayer is free. */
  sk_cost_type = 0;
  sk_cost_num = 0;
  sk_package_id = 0;
}

/** The ways to pray for a family. */
export class s_league_pray_gift extends KeyedTable<s_league_pray_gift_item> {
  declare static readonly Ins: s_league_pray_gift;
  protected override readonly rowCls = s_league_pray_gift_item;
}
TBDataMgr.DclIns(s_league_pray_gift, 's_league_pray_gift');
