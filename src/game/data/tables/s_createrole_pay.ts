import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export interface s_createrole_pay_item {
  /** How much it takes. */
  sk_param_1: number;
  sk_package: number;
}

/** What recharging brings in the first days of a role, by the day's activity. */
export class s_createrole_pay extends KeyedTable<s_createrole_pay_item> {
  declare static readonly Ins: s_createrole_pay;
}
TBDataMgr.DclIns(s_createrole_pay, 's_createrole_pay');
