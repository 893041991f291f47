import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_createrole_pay_item {
  /** How much the player must recharge. */
  sk_param_1 = 0;
  sk_package = 0;
}

/** Rewards for recharging in the first days of a role, by the day's activity. */
export class s_createrole_pay extends KeyedTable<s_createrole_pay_item> {
  declare static readonly Ins: s_createrole_pay;
  protected override readonly rowCls = s_createrole_pay_item;
}
TBDataMgr.DclIns(s_createrole_pay, 's_createrole_pay');
