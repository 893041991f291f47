import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

export interface s_gift_rate_item {
  sk_gift_type: number;
  sk_itemtype: number;
  sk_num: number;
  /** Hundredths of a percent. */
  sk_rate: number;
  sk_sort: number;
}

/** What a gift package can hold by chance. */
export class s_gift_rate extends BaseDataJsonReader<s_gift_rate_item> {
  declare static readonly Ins: s_gift_rate;
  private readonly byGift = this.list('sk_gift_type');

  QueryByGiftType(gift: number): s_gift_rate_item[] {
    return this.byGift.get(gift);
  }
}
TBDataMgr.DclIns(s_gift_rate, 's_gift_rate');
