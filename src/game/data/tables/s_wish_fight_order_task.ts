import { PassTasks } from '../bases/PassTasks';
import type { KeyMap } from '../reader/KeyMap';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_wish_fight_order_task_item {
  sk_id = 0;
  sk_task_val = 0;
  sk_free_gift = 0;
  sk_pay_gift = 0;
}

/** The steps of the wish pass. */
export class s_wish_fight_order_task extends PassTasks<s_wish_fight_order_task_item> {
  declare static readonly Ins: s_wish_fight_order_task;
  protected override readonly rowCls = s_wish_fight_order_task_item;

  QueryObj(): KeyMap<s_wish_fight_order_task_item> {
    return this.map();
  }

  /** The next step after the one with this value. */
  GetCeilItem2(value: number): s_wish_fight_order_task_item | undefined {
    return this.after((task) => task.sk_task_val === value);
  }
}
TBDataMgr.DclIns(s_wish_fight_order_task, 's_wish_fight_order_task');
