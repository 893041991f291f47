import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export interface s_eudemon_fight_order_item {
  sk_id: number;
  sk_type: number;
  sk_param: number;
  sk_normal_gift: number;
  sk_pay_gift: number;
}

/** The tasks of the eudemon pass. */
export class s_eudemon_fight_order extends KeyedTable<s_eudemon_fight_order_item> {
  declare static readonly Ins: s_eudemon_fight_order;
}
TBDataMgr.DclIns(s_eudemon_fight_order, 's_eudemon_fight_order');
