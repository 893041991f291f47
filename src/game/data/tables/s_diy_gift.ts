import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_diy_gift_item {
  /** The package under which the choice is kept. */
  sk_gift = 0;
  /** What can be chosen, in `s_diy_gift_group`. */
  sk_group = 0;
}

/** Gifts of activities that hold a choice, by activity and key. */
export class s_diy_gift extends BaseDataJsonReader<s_diy_gift_item> {
  declare static readonly Ins: s_diy_gift;
  protected override readonly rowCls = s_diy_gift_item;

  QueryGroup(activity: number, key: number): s_diy_gift_item | undefined {
    return this.row(activity, key);
  }
}
TBDataMgr.DclIns(s_diy_gift, 's_diy_gift');
