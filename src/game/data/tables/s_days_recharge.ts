import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

export interface s_days_recharge_item {
  sk_stage: number;
  sk_days: number;
  sk_gift: number;
}

/** What recharging on several days brings. */
export class s_days_recharge extends BaseDataJsonReader<s_days_recharge_item> {
  declare static readonly Ins: s_days_recharge;
  private readonly byStage = this.list('sk_stage');

  QueryByStage(stage: number): s_days_recharge_item[] {
    return this.byStage.get(stage);
  }
}
TBDataMgr.DclIns(s_days_recharge, 's_days_recharge');
