import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_rune_merge_gift_item {
  sk_id = 0;
  /** The price in smelting points. */
  sk_need_smelt = 0;
  sk_package_id = 0;
}

/** Gifts for smelting points. */
export class s_rune_merge_gift extends BaseDataJsonReader<s_rune_merge_gift_item> {
  declare static readonly Ins: s_rune_merge_gift;
  protected override readonly rowCls = s_rune_merge_gift_item;

  /** The gift for which the player collects points. There is only one at a time. */
  QueryDoing(): s_rune_merge_gift_item | undefined {
    return this.rows()[0];
  }
}
TBDataMgr.DclIns(s_rune_merge_gift, 's_rune_merge_gift');
