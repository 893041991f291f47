import { PassTasks } from '../PassTasks';
import type { KeyMap } from '../reader/KeyMap';
import { TBDataMgr } from '../reader/TBDataMgr';

/** It goes on and on. */
const LAST_STAGE = 7;

export interface s_cycle_fight_order_task_item {
  sk_id: number;
  /** One of `STAGE_FIGHT_ORDER_TYPE`. */
  sk_order_type: number;
  sk_stage: number;
  sk_task_id: number;
  sk_task_val: number;
  sk_free_gift: number;
  sk_pay_gift: number;
}

/** The steps of passes that come again, in stages. */
export class s_cycle_fight_order_task extends PassTasks<s_cycle_fight_order_task_item> {
  declare static readonly Ins: s_cycle_fight_order_task;
  private readonly stages = this.list('sk_order_type', 'sk_stage');

  QueryObj(): KeyMap<s_cycle_fight_order_task_item> {
    return this.map();
  }

  QueryList(orderType: number, stage: number): s_cycle_fight_order_task_item[] {
    return this.stages.get(orderType, stage);
  }

  /** What can be claimed next in a stage when everything up to this value was. */
  GetCeilItem2(value: number, stage: number): s_cycle_fight_order_task_item | undefined {
    const isTask = (task: s_cycle_fight_order_task_item, val: number) =>
      task.sk_task_val === val && task.sk_stage === Math.min(stage, LAST_STAGE);
    if (value) return this.after((task) => isTask(task, value));
    return this.rows().findLast((task) => isTask(task, 1)) ?? this.rows()[0];
  }
}
TBDataMgr.DclIns(s_cycle_fight_order_task, 's_cycle_fight_order_task');
