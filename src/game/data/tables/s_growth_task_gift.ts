import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export interface s_growth_task_gift_item {
  sk_id: number;
  sk_achieve_type: number;
  sk_achieve_val: number;
  sk_desc: string;
  sk_achieve_gift: number;
  // A second one.
  sk_append_achieve_type: number;
  sk_append_achieve_val: number;
  sk_desc2: string;
  sk_append_achieve_gift: number;
  sk_free_gift: number;
}

/** The growth tasks, by day. */
export class s_growth_task_gift extends KeyedTable<s_growth_task_gift_item> {
  declare static readonly Ins: s_growth_task_gift;

  get length(): number {
    return this.rows().length;
  }
}
TBDataMgr.DclIns(s_growth_task_gift, 's_growth_task_gift');
