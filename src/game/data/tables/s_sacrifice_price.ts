import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import type { KeyMap } from '../reader/KeyMap';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_sacrifice_price_item {
  sk_type = 0;
  /** Which purchase it is, from 1. */
  sk_count = 0;
  sk_emoney_price = 0;
  /** Without the discount. */
  sk_org_price = 0;
}

/** What can be bought again and again at other prices, by the kind of purchase. `bought` is how many there were already. */
export class s_sacrifice_price extends BaseDataJsonReader<s_sacrifice_price_item> {
  declare static readonly Ins: s_sacrifice_price;
  protected override readonly rowCls = s_sacrifice_price_item;
  private readonly maxCount = this.highest('sk_count', 'sk_type');
  private readonly freeCount = this.highest('sk_count', 'sk_type', (row) => (row.sk_emoney_price ? 'paid' : 'free'));

  /** The next purchase. `capped`: when the table has no more, the last one's price goes on. */
  QuerItem(type: number, bought: number, capped = true): s_sacrifice_price_item | undefined {
    const last = this.QueryMaxCount(type);
    return this.row(type, capped && last ? Math.min(bought + 1, last) : bought + 1);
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
