import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

/** What opens the steps of a reusable gift. */
export enum REUSE_UNLOCK_TYPE {
  SGIN = 1,
  RECHARGE = 2,
}

export interface s_reuse_item_item {
  sk_unlock_type: REUSE_UNLOCK_TYPE;
  sk_item_type: number;
  /** The day. */
  sk_value: number;
  sk_param: number;
  sk_package: number;
}

/** Gifts that are opened again and again, a step at a time. */
export class s_reuse_item extends BaseDataJsonReader<s_reuse_item_item> {
  declare static readonly Ins: s_reuse_item;
  private readonly steps = this.list('sk_unlock_type', 'sk_item_type');

  QueryType(unlockType: REUSE_UNLOCK_TYPE, itemType: number): s_reuse_item_item[] {
    return this.steps.get(unlockType, itemType);
  }
}
TBDataMgr.DclIns(s_reuse_item, 's_reuse_item');
