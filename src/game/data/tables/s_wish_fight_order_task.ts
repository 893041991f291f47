import { PassTasks } from '../PassTasks';
import type { KeyMap } from '../reader/KeyMap';
import { TBDataMgr } from '../reader/TBDataMgr';

export interface s_wish_fight_order_task_item {
  sk_id: number;
  sk_task_val: number;
  sk_free_gift: number;
  sk_pay_gift: number;
}

/** The steps of the wish pass. */
export class s_wish_fight_order_task extends PassTasks<s_wish_fight_order_task_item> {
  declare static readonly Ins: s_wish_fight_order_task;

  QueryObj(): KeyMap<s_wish_fight_order_task_item> {
    return this.map();
  }

  /** What can be claimed next when everything up to this value was. */
  GetCeilItem2(value: number): s_wish_fight_order_task_item | undefined {
    return this.after((task) => task.sk_task_val === value);
  }
}
TBDataMgr.DclIns(s_wish_fight_order_task, 's_wish_fight_order_task');
