import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_auction_goods_item {
  sk_item_type = 0;
  sk_item_num = 0;
  sk_init_price = 0;
  /** The least step of a bid. */
  sk_add_price = 0;
  /** Buys it at once. */
  sk_max_price = 0;
  /** Seconds. */
  sk_duration_time = 0;
  /** Its place in lists. */
  sk_sort = 0;
}

/** What auctions sell. */
export class s_auction_goods extends KeyedTable<s_auction_goods_item> {
  declare static readonly Ins: s_auction_goods;
  protected override readonly rowCls = s_auction_goods_item;

  QuerySort(goods: number): number {
    return this.getItem(goods)?.sk_sort ?? 0;
  }
}
TBDataMgr.DclIns(s_auction_goods, 's_auction_goods');
