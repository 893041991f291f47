import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export interface s_active_order_task_item {
  sk_id: number;
  sk_task_val: number;
  sk_free_gift: number;
  sk_pay_gift: number;
}

/** The steps of the pass for active players. */
export class s_active_order_task extends KeyedTable<s_active_order_task_item> {
  declare static readonly Ins: s_active_order_task;
}
TBDataMgr.DclIns(s_active_order_task, 's_active_order_task');
