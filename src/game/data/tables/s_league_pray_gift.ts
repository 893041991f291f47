import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export interface s_league_pray_gift_item {
  /** 0: it is free. */
  sk_cost_type: number;
  sk_cost_num: number;
  sk_package_id: number;
}

/** The ways to pray for a family. */
export class s_league_pray_gift extends KeyedTable<s_league_pray_gift_item> {
  declare static readonly Ins: s_league_pray_gift;
}
TBDataMgr.DclIns(s_league_pray_gift, 's_league_pray_gift');
