import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_order_act_item {
  /** The tower floor that starts the offer. */
  sk_lev = 0;
  /** The kind of the offer. A new offer replaces the one of the same kind. */
  sk_type = 0;
}

/** Offers that start when the player passes a floor of a tower, by activity. */
export class s_order_act extends KeyedTable<s_order_act_item> {
  declare static readonly Ins: s_order_act;
  protected override readonly rowCls = s_order_act_item;
}
TBDataMgr.DclIns(s_order_act, 's_order_act');
