import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

export interface s_fight_order_task_item {
  sk_id: number;
  sk_order_type: number;
  sk_stage: number;
  sk_task_type: number;
  /** The map to pass. */
  sk_task_val: number;
  /** Packages for everybody, and for who has bought the pass. */
  sk_normal_gift: number;
  sk_gift: number;
}

/** The steps of the passes whose rewards come with won fights. */
export class s_fight_order_task extends BaseDataJsonReader<s_fight_order_task_item> {
  declare static readonly Ins: s_fight_order_task;
  private readonly steps = this.list('sk_order_type', 'sk_stage');

  QueryList(orderType: number, stage: number): s_fight_order_task_item[] {
    return this.steps.get(orderType, stage);
  }
}
TBDataMgr.DclIns(s_fight_order_task, 's_fight_order_task');
