import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_act_getway_detail_item {
  sk_act_name = '';
  /** The function that opens the activity. */
  sk_goway = 0;
  /** The recharge package. */
  sk_act_rmb_lev = 0;
}

/** Activities from which the player can get items. */
export class s_act_getway_detail extends KeyedTable<s_act_getway_detail_item> {
  declare static readonly Ins: s_act_getway_detail;
  protected override readonly rowCls = s_act_getway_detail_item;
}
TBDataMgr.DclIns(s_act_getway_detail, 's_act_getway_detail');
