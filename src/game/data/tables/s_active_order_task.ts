/*
 * Types the rows of the pass's steps, where each step holds a task value and two gifts, one free
 * and one paid.
 */
import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_active_order_task_item {
  sk_id = 0;
  sk_task_val = 0;
  sk_free_gift = 0;
  sk_pay_gift = 0;
}

/** The steps of the pass for active players. */
export class s_active_order_task extends KeyedTable<s_active_order_task_item> {
  declare static readonly Ins: s_active_order_task;
  protected override readonly rowCls = s_active_order_task_item;
}
TBDataMgr.DclIns(s_active_order_task, 's_active_order_task');
