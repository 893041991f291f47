/*
 * Holds price rows by key, and each row gathers its items from its sk_item_type and sk_item_num
 * columns.
 */
import { type ItemBase, itemsOf } from '../ItemBase';
import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_league_depot_price_item {
  /**
   * The row keeps no list of its own: each read calls itemsOf again.
   */
  get sk_arrItem(): ItemBase[] {
    return itemsOf(this, 'sk_item_type', 'sk_item_num');
  }
}

/** The prices in a family's storage. */
export class s_league_depot_price extends KeyedTable<s_league_depot_price_item> {
  declare static readonly Ins: s_league_depot_price;
  protected override readonly rowCls = s_league_depot_price_item;
}
TBDataMgr.DclIns(s_league_depot_price, 's_league_depot_price');
