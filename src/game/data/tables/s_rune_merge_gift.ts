import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_rune_merge_gift_item {
  sk_id = 0;
  /** Points to spend. */
  sk_need_smelt = 0;
  sk_package_id = 0;
}

/** What smelting runes brings. */
export class s_rune_merge_gift extends BaseDataJsonReader<s_rune_merge_gift_item> {
  declare static readonly Ins: s_rune_merge_gift;
  protected override readonly rowCls = s_rune_merge_gift_item;

  /** What the player's points go to: there is one gift at a time. */
  QueryDoing(): s_rune_merge_gift_item | undefined {
    return this.rows()[0];
  }
}
TBDataMgr.DclIns(s_rune_merge_gift, 's_rune_merge_gift');
