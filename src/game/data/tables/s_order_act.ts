import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_order_act_item {
  /** The floor. */
  sk_lev = 0;
  /** Offers of one kind replace each other. */
  sk_type = 0;
}

/** Offers that come up when a floor of a tower is passed, by activity. */
export class s_order_act extends KeyedTable<s_order_act_item> {
  declare static readonly Ins: s_order_act;
  protected override readonly rowCls = s_order_act_item;
}
TBDataMgr.DclIns(s_order_act, 's_order_act');
