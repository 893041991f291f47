import { SignMonths } from '../bases/SignMonths';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_month_sign_gift_item {
  sk_month = 0;
  /** The number of the sign-in within the month, from 1. */
  sk_day = 0;
  sk_package_id = 0;
}

/** The reward for each day's sign-in. */
export class s_month_sign_gift extends SignMonths<s_month_sign_gift_item> {
  declare static readonly Ins: s_month_sign_gift;
  protected override readonly rowCls = s_month_sign_gift_item;

  /** How many days have rows for this month. Rows for any month do not count. */
  QueryDayNum(kind: number, month: number): number {
    return this.own(kind, month).length;
  }
}
TBDataMgr.DclIns(s_month_sign_gift, 's_month_sign_gift');
