import { nextPurchase } from '../nextPurchase';
import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import type { KeyMap } from '../reader/KeyMap';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_sacrifice_price_item {
  sk_type = 0;
  /** The number of the purchase, from 1. */
  sk_count = 0;
  sk_emoney_price = 0;
  /** The price without the discount. */
  sk_org_price = 0;
}

/** Prices of things that can be bought repeatedly, by the kind of purchase. `bought` is the number of purchases so far. */
export class s_sacrifice_price extends BaseDataJsonReader<s_sacrifice_price_item> {
  declare static readonly Ins: s_sacrifice_price;
  protected override readonly rowCls = s_sacrifice_price_item;
  private readonly maxCount = this.highest('sk_count', 'sk_type');
  private readonly freeCount = this.highest('sk_count', 'sk_type', (row) => (row.sk_emoney_price ? 'paid' : 'free'));

  /** The row of the next purchase. With `capped`, the last row also holds for all later purchases. */
  QuerItem(type: number, bought: number, capped = true): s_sacrifice_price_item | undefined {
    return this.row(type, capped ? nextPurchase(bought, this.QueryMaxCount(type)) : bought + 1);
  }

  QueryPrice(type: number, bought: number, capped = true): number {
    return this.QuerItem(type, bought, capped)?.sk_emoney_price ?? 0;
  }

  QueryFreeCount(type: number): number {
    return this.freeCount.get(type, 'free');
  }

  QueryMaxCount(type: number): number {
    return this.maxCount.get(type);
  }

  QueryAll(): KeyMap<KeyMap<s_sacrifice_price_item>> {
    return this.map();
  }
}
TBDataMgr.DclIns(s_sacrifice_price, 's_sacrifice_price');
