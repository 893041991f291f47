/*
 * Keeps the growth tasks as rows that pair two goals, each with its own type, value, text and
 * gift, and add one free gift.
 */
import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_growth_task_gift_item {
  sk_id = 0;
  sk_achieve_type = 0;
  sk_achieve_val = 0;
  sk_desc = '';
  sk_achieve_gift = 0;
  // The second task.
  sk_append_achieve_type = 0;
  sk_append_achieve_val = 0;
  sk_desc2 = '';
  sk_append_achieve_gift = 0;
  sk_free_gift = 0;
}

/** The growth tasks, by day. */
export class s_growth_task_gift extends KeyedTable<s_growth_task_gift_item> {
  declare static readonly Ins: s_growth_task_gift;
  protected override readonly rowCls = s_growth_task_gift_item;

  /**
   * Counted from the loaded rows, so it follows the table when days are added.
   */
  get length(): number {
    return this.rows().length;
  }
}
TBDataMgr.DclIns(s_growth_task_gift, 's_growth_task_gift');
