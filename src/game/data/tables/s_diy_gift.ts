import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_diy_gift_item {
  /** The package that stores the player's choice. */
  sk_gift = 0;
  /** The group of choices in `s_diy_gift_group`. */
  sk_group = 0;
}

/** Gifts of activities with a choice of items, by activity and key. */
export class s_diy_gift extends BaseDataJsonReader<s_diy_gift_item> {
  declare static readonly Ins: s_diy_gift;
  protected override readonly rowCls = s_diy_gift_item;

  QueryGroup(activity: number, key: number): s_diy_gift_item | undefined {
    return this.row(activity, key);
  }
}
TBDataMgr.DclIns(s_diy_gift, 's_diy_gift');
