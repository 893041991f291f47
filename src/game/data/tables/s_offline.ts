import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_offline_item {
  sk_team_exp = 0;
  sk_money = 0;
  sk_info_val = 0;
  sk_card_exp = 0;
  sk_package = 0;
}

/** The income for each minute on a map of the main line. */
export class s_offline extends KeyedTable<s_offline_item> {
  declare static readonly Ins: s_offline;
  protected override readonly rowCls = s_offline_item;
}
TBDataMgr.DclIns(s_offline, 's_offline');
