import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export interface s_eudemon_exchange_item {
  sk_desc: string;
  sk_gift: number;
  /** 1 strength, 2 mana, 3 guard, 4 recovery, 5 dexterity; 0 the best of them. */
  sk_attr_type: number;
  sk_attr_weight: number;
  sk_total_weight: number;
  sk_power_lev: number;
  sk_passive_lev: number;
  sk_active_lev: number;
}

/** Eudemons that are asked for, and what they bring. What is 0 is not asked. */
export class s_eudemon_exchange extends KeyedTable<s_eudemon_exchange_item> {
  declare static readonly Ins: s_eudemon_exchange;
}
TBDataMgr.DclIns(s_eudemon_exchange, 's_eudemon_exchange');
