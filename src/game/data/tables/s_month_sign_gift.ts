import { TBDataMgr } from '../reader/TBDataMgr';
import { SignMonths } from '../SignMonths';

export interface s_month_sign_gift_item {
  sk_month: number;
  /** Which of the month's sign-ins it is, from 1. */
  sk_day: number;
  sk_package_id: number;
}

/** What each day's sign-in brings. */
export class s_month_sign_gift extends SignMonths<s_month_sign_gift_item> {
  declare static readonly Ins: s_month_sign_gift;

  /** Without those that count for any month. */
  QueryDayNum(kind: number, month: number): number {
    return this.own(kind, month).length;
  }
}
TBDataMgr.DclIns(s_month_sign_gift, 's_month_sign_gift');
