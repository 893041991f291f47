/*
 * Declares the columns of one table and hands its reader to `TBDataMgr`; lookups come from
 * `KeyedTable`, since the class adds none of its own.
 */
import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_eudemon_fight_order_item {
  sk_id = 0;
  sk_type = 0;
  sk_param = 0;
  sk_normal_gift = 0;
  sk_pay_gift = 0;
}

/** The tasks of the eudemon pass. */
export class s_eudemon_fight_order extends KeyedTable<s_eudemon_fight_order_item> {
  declare static readonly Ins: s_eudemon_fight_order;
  protected override readonly rowCls = s_eudemon_fight_order_item;
}
TBDataMgr.DclIns(s_eudemon_fight_order, 's_eudemon_fight_order');
