import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_cs_auction_item {
  sk_attr_type = 0;
  sk_quantity = 0;
  sk_base_price = 0;
  sk_sell_min_price = 0;
  sk_sell_max_price = 0;
  /** The step of a bid. */
  sk_buy_add_price = 0;
  /** Buys it at once. */
  sk_buy_max_price = 0;
}

/** What inscriptions are sold for between servers. */
export class s_cs_auction extends KeyedTable<s_cs_auction_item> {
  declare static readonly Ins: s_cs_auction;
  protected override readonly rowCls = s_cs_auction_item;
}
TBDataMgr.DclIns(s_cs_auction, 's_cs_auction');
