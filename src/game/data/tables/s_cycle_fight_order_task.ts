import { PassTasks } from '../bases/PassTasks';
import type { KeyMap } from '../reader/KeyMap';
import { TBDataMgr } from '../reader/TBDataMgr';

/** The stage that never ends. */
const LAST_STAGE = 7;

export class s_cycle_fight_order_task_item {
  sk_id = 0;
  /** One of `STAGE_FIGHT_ORDER_TYPE`. */
  sk_order_type = 0;
  sk_stage = 0;
  sk_task_id = 0;
  sk_task_val = 0;
  sk_free_gift = 0;
  sk_pay_gift = 0;
}

/** The steps of recurring passes, in stages. */
export class s_cycle_fight_order_task extends PassTasks<s_cycle_fight_order_task_item> {
  declare static readonly Ins: s_cycle_fight_order_task;
  protected override readonly rowCls = s_cycle_fight_order_task_item;
  private readonly stages = this.list('sk_order_type', 'sk_stage');

  QueryObj(): KeyMap<s_cycle_fight_order_task_item> {
    return this.map();
  }

  QueryList(orderType: number, stage: number): s_cycle_fight_order_task_item[] | undefined {
    return this.stages.ifAny(orderType, stage);
  }

  /** The step of a stage that comes after the one with this value. */
  GetCeilItem2(value: number, stage: number): s_cycle_fight_order_task_item | undefined {
    const isTask = (task: s_cycle_fight_order_task_item, val: number) =>
      task.sk_task_val === val && task.sk_stage === Math.min(stage, LAST_STAGE);
    if (value) return this.after((task) => isTask(task, value));
    return this.rows().findLast((task) => isTask(task, 1)) ?? this.rows()[0];
  }
}
TBDataMgr.DclIns(s_cycle_fight_order_task, 's_cycle_fight_order_task');
