import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export interface s_cs_auction_item {
  sk_attr_type: number;
  sk_quantity: number;
  sk_base_price: number;
  sk_sell_min_price: number;
  sk_sell_max_price: number;
  /** The step of a bid. */
  sk_buy_add_price: number;
  /** Buys it at once. */
  sk_buy_max_price: number;
}

/** What inscriptions are sold for between servers. */
export class s_cs_auction extends KeyedTable<s_cs_auction_item> {
  declare static readonly Ins: s_cs_auction;
}
TBDataMgr.DclIns(s_cs_auction, 's_cs_auction');
