import { TBDataMgr } from '../reader/TBDataMgr';
import { SignMonths } from '../SignMonths';

export interface s_month_sign_award_item {
  sk_month: number;
  sk_sign_count: number;
  sk_package_id: number;
}

/** What several sign-ins of a month bring. */
export class s_month_sign_award extends SignMonths<s_month_sign_award_item> {
  declare static readonly Ins: s_month_sign_award;
}
TBDataMgr.DclIns(s_month_sign_award, 's_month_sign_award');
