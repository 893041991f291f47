/*
 * Gives the prices of a guild's storage as items, which each row assembles from its type and
 * amount columns.
 */
import { type ItemBase, itemsOf } from '../ItemBase';
import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_guild_depot_price_item {
  /**
   * Calls `itemsOf` anew on every access, so keep the result when using it repeatedly.
   */
  get sk_arrItem(): ItemBase[] {
    return itemsOf(this, 'sk_item_type', 'sk_item_num');
  }
}

/** The prices in a guild's storage. */
export class s_guild_depot_price extends KeyedTable<s_guild_depot_price_item> {
  declare static readonly Ins: s_guild_depot_price;
  protected override readonly rowCls = s_guild_depot_price_item;
}
TBDataMgr.DclIns(s_guild_depot_price, 's_guild_depot_price');
