import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_fight_order_task_item {
  sk_id = 0;
  sk_order_type = 0;
  sk_stage = 0;
  sk_task_type = 0;
  /** The map that the player must pass. */
  sk_task_val = 0;
  /** The package for every player, and the one for buyers of the pass. */
  sk_normal_gift = 0;
  sk_gift = 0;
}

/** The steps of the passes whose rewards come with won fights. */
export class s_fight_order_task extends BaseDataJsonReader<s_fight_order_task_item> {
  declare static readonly Ins: s_fight_order_task;
  protected override readonly rowCls = s_fight_order_task_item;
  private readonly steps = this.list('sk_order_type', 'sk_stage');

  QueryList(orderType: number, stage: number): s_fight_order_task_item[] {
    return this.steps.get(orderType, stage);
  }
}
TBDataMgr.DclIns(s_fight_order_task, 's_fight_order_task');
