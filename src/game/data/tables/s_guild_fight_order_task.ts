import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

export interface s_guild_fight_order_task_item {
  sk_id: number;
  sk_stage: number;
  /** Activity of the guild. */
  sk_task_val: number;
  sk_elite_gift: number;
  sk_advance_gift: number;
}

/** The steps of the guild's pass. */
export class s_guild_fight_order_task extends BaseDataJsonReader<s_guild_fight_order_task_item> {
  declare static readonly Ins: s_guild_fight_order_task;
  private readonly byStage = this.list('sk_stage');

  QueryStage(stage: number): s_guild_fight_order_task_item[] {
    return this.byStage.get(stage);
  }
}
TBDataMgr.DclIns(s_guild_fight_order_task, 's_guild_fight_order_task');
