import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_withdrawal_limit_item {
  /** The team level that the tier needs. */
  sk_lev = 0;
  /** The limit for all withdrawals together, in hundredths of a yuan. */
  sk_rmb = 0;
}

/** How much money can be withdrawn, by tier from 1. */
export class s_withdrawal_limit extends KeyedTable<s_withdrawal_limit_item> {
  declare static readonly Ins: s_withdrawal_limit;
  protected override readonly rowCls = s_withdrawal_limit_item;

  QueryCurLev(teamLevel: number): s_withdrawal_limit_item | undefined {
    return this.rows().findLast((tier) => tier.sk_lev <= teamLevel);
  }

  QueryNextLev(teamLevel: number): s_withdrawal_limit_item | undefined {
    return this.rows().find((tier) => tier.sk_lev > teamLevel);
  }
}
TBDataMgr.DclIns(s_withdrawal_limit, 's_withdrawal_limit');
