import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_godking_wish_task_item {
  sk_id = 0;
  sk_stage = 0;
  sk_days = 0;
  /** How many diamonds the player must recharge that day. */
  sk_emoney = 0;
  sk_gift = 0;
}

/** The days of the god king's wish. */
export class s_godking_wish_task extends BaseDataJsonReader<s_godking_wish_task_item> {
  declare static readonly Ins: s_godking_wish_task;
  protected override readonly rowCls = s_godking_wish_task_item;
  private readonly byStage = this.list('sk_stage');

  QueryDays(stage: number): s_godking_wish_task_item[] {
    return this.byStage.get(stage);
  }
}
TBDataMgr.DclIns(s_godking_wish_task, 's_godking_wish_task');
