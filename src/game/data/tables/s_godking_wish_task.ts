import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

export interface s_godking_wish_task_item {
  sk_id: number;
  sk_stage: number;
  sk_days: number;
  /** Diamonds to recharge that day. */
  sk_emoney: number;
  sk_gift: number;
}

/** The days of the god king's wish. */
export class s_godking_wish_task extends BaseDataJsonReader<s_godking_wish_task_item> {
  declare static readonly Ins: s_godking_wish_task;
  private readonly byStage = this.list('sk_stage');

  QueryDays(stage: number): s_godking_wish_task_item[] {
    return this.byStage.get(stage);
  }
}
TBDataMgr.DclIns(s_godking_wish_task, 's_godking_wish_task');
