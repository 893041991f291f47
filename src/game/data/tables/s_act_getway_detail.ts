import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export interface s_act_getway_detail_item {
  sk_act_name: string;
  /** The function that leads there. */
  sk_goway: number;
  /** The recharge package. */
  sk_act_rmb_lev: number;
}

/** Activities as places where items come from. */
export class s_act_getway_detail extends KeyedTable<s_act_getway_detail_item> {
  declare static readonly Ins: s_act_getway_detail;
}
TBDataMgr.DclIns(s_act_getway_detail, 's_act_getway_detail');
