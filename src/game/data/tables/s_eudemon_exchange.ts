import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_eudemon_exchange_item {
  sk_desc = '';
  sk_gift = 0;
  /** The attribute whose rating counts: 1 strength, 2 mana, 3 guard, 4 recovery, 5 dexterity; 0 the best of them. */
  sk_attr_type = 0;
  sk_attr_weight = 0;
  sk_total_weight = 0;
  sk_power_lev = 0;
  sk_passive_lev = 0;
  sk_active_lev = 0;
}

/** Eudemons that the player can exchange for gifts. A requirement of 0 does not count. */
export class s_eudemon_exchange extends KeyedTable<s_eudemon_exchange_item> {
  declare static readonly Ins: s_eudemon_exchange;
  protected override readonly rowCls = s_eudemon_exchange_item;
}
TBDataMgr.DclIns(s_eudemon_exchange, 's_eudemon_exchange');
