/*
 * Groups the reward rows by stage, so that a query gets a stage's rows together.
 */
import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_days_recharge_item {
  sk_stage = 0;
  sk_days = 0;
  sk_gift = 0;
}

/** Rewards for recharging on several days. */
export class s_days_recharge extends BaseDataJsonReader<s_days_recharge_item> {
  declare static readonly Ins: s_days_recharge;
  protected override readonly rowCls = s_days_recharge_item;
  private readonly byStage = this.list('sk_stage');

  /**
   * The key is the stage, not the days; callers tell the rows apart by `sk_days`.
   */
  QueryByStage(stage: number): s_days_recharge_item[] {
    return this.byStage.get(stage);
  }
}
TBDataMgr.DclIns(s_days_recharge, 's_days_recharge');
