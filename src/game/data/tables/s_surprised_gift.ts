/*
 * Types the rows of the surprise offers with name, package, limit and price, and registers a table
 * that has just the inherited lookups.
 */
import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_surprised_gift_item {
  sk_name = '';
  sk_package = 0;
  sk_limit_num = 0;
  /** The price in diamonds. */
  sk_price = 0;
}

/** Surprise offers. */
export class s_surprised_gift extends KeyedTable<s_surprised_gift_item> {
  declare static readonly Ins: s_surprised_gift;
  protected override readonly rowCls = s_surprised_gift_item;
}
TBDataMgr.DclIns(s_surprised_gift, 's_surprised_gift');
