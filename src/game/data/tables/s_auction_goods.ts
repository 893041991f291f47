import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export interface s_auction_goods_item {
  sk_item_type: number;
  sk_item_num: number;
  sk_init_price: number;
  /** The least step of a bid. */
  sk_add_price: number;
  /** Buys it at once. */
  sk_max_price: number;
  /** Seconds. */
  sk_duration_time: number;
  /** Its place in lists. */
  sk_sort: number;
}

/** What auctions sell. */
export class s_auction_goods extends KeyedTable<s_auction_goods_item> {
  declare static readonly Ins: s_auction_goods;

  QuerySort(goods: number): number {
    return this.getItem(goods)?.sk_sort ?? 0;
  }
}
TBDataMgr.DclIns(s_auction_goods, 's_auction_goods');
