import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_auction_goods_item {
  sk_item_type = 0;
  sk_item_num = 0;
  sk_init_price = 0;
  /** The smallest amount by which a bid must rise. */
  sk_add_price = 0;
  /** The price for buying the goods at once. */
  sk_max_price = 0;
  /** How many seconds the auction lasts. */
  sk_duration_time = 0;
  /** The position in lists. */
  sk_sort = 0;
}

/** The goods of auctions. */
export class s_auction_goods extends KeyedTable<s_auction_goods_item> {
  declare static readonly Ins: s_auction_goods;
  protected override readonly rowCls = s_auction_goods_item;

  QuerySort(goods: number): number {
    return this.getItem(goods)?.sk_sort ?? 0;
  }
}
TBDataMgr.DclIns(s_auction_goods, 's_auction_goods');
