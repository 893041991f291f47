import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_gift_rate_item {
  sk_gift_type = 0;
  sk_itemtype = 0;
  sk_num = 0;
  /** The probability, in hundredths of a percent. */
  sk_rate = 0;
  sk_sort = 0;
}

/** The random contents of gift packages. */
export class s_gift_rate extends BaseDataJsonReader<s_gift_rate_item> {
  declare static readonly Ins: s_gift_rate;
  protected override readonly rowCls = s_gift_rate_item;
  private readonly byGift = this.list('sk_gift_type');

  QueryByGiftType(gift: number): s_gift_rate_item[] {
    return this.byGift.get(gift);
  }
}
TBDataMgr.DclIns(s_gift_rate, 's_gift_rate');
