/*
 * Declares the row of a month card and its keyed table, which adds no queries of its own to those
 * it inherits.
 */
import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_month_card_item {
  sk_package_id = 0;
  /** The package for each day. */
  sk_sign_package = 0;
  sk_need_rmb = 0;
}

export class s_month_card extends KeyedTable<s_month_card_item> {
  declare static readonly Ins: s_month_card;
  protected override readonly rowCls = s_month_card_item;
}
TBDataMgr.DclIns(s_month_card, 's_month_card');
