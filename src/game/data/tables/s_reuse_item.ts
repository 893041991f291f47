import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

/** What unlocks the steps of a reusable gift. */
export enum REUSE_UNLOCK_TYPE {
  SGIN = 1,
  RECHARGE = 2,
}

export class s_reuse_item_item {
  sk_unlock_type: REUSE_UNLOCK_TYPE | 0 = 0;
  sk_item_type = 0;
  /** The day that unlocks the step. */
  sk_value = 0;
  sk_param = 0;
  sk_package = 0;
}

/** Gifts that the player opens step by step. */
export class s_reuse_item extends BaseDataJsonReader<s_reuse_item_item> {
  declare static readonly Ins: s_reuse_item;
  protected override readonly rowCls = s_reuse_item_item;
  private readonly steps = this.list('sk_unlock_type', 'sk_item_type');

  QueryType(unlockType: REUSE_UNLOCK_TYPE, itemType: number): s_reuse_item_item[] {
    return this.steps.get(unlockType, itemType);
  }
}
TBDataMgr.DclIns(s_reuse_item, 's_reuse_item');
