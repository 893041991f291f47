import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_cs_auction_item {
  sk_attr_type = 0;
  sk_quantity = 0;
  sk_base_price = 0;
  sk_sell_min_price = 0;
  sk_sell_max_price = 0;
  /** The amount by which a bid rises. */
  sk_buy_add_price = 0;
  /** The price for buying the inscription at once. */
  sk_buy_max_price = 0;
}

/** The prices of inscriptions in the cross-server auction. */
export class s_cs_auction extends KeyedTable<s_cs_auction_item> {
  declare static readonly Ins: s_cs_auction;
  protected override readonly rowCls = s_cs_auction_item;
}
TBDataMgr.DclIns(s_cs_auction, 's_cs_auction');
