import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';

/** What opens the steps of a reusable gift. */
export enum REUSE_UNLOCK_TYPE {
  SGIN = 1,
  RECHARGE = 2,
}

export class s_reuse_item_item {
  /** The day. */
  declare sk_value: number;
  declare sk_package: number;
}

export class s_reuse_item {
  static get Ins(): s_reuse_item {
    return singleton(this);
  }

  QueryType(_unlockType: REUSE_UNLOCK_TYPE, _itemType: number): readonly s_reuse_item_item[] {
    later('s_reuse_item.QueryType');
    return [];
  }
}
