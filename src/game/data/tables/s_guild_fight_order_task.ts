/*
 * Groups the steps of the guild's pass by stage, so that one lookup gives a stage's steps, each
 * with its required points and two rewards.
 */
import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_guild_fight_order_task_item {
  sk_id = 0;
  sk_stage = 0;
  /** The guild activity points that the step needs. */
  sk_task_val = 0;
  sk_elite_gift = 0;
  sk_advance_gift = 0;
}

/** The steps of the guild's pass. */
export class s_guild_fight_order_task extends BaseDataJsonReader<s_guild_fight_order_task_item> {
  declare static readonly Ins: s_guild_fight_order_task;
  protected override readonly rowCls = s_guild_fight_order_task_item;
  private readonly byStage = this.list('sk_stage');

  /**
   * Takes the stage, not a step's `sk_id`; the grouping uses `sk_stage` alone.
   */
  QueryStage(stage: number): s_guild_fight_order_task_item[] {
    return this.byStage.get(stage);
  }
}
TBDataMgr.DclIns(s_guild_fight_order_task, 's_guild_fight_order_task');
