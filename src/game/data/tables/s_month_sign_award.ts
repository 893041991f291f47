import { SignMonths } from '../bases/SignMonths';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_month_sign_award_item {
  sk_month = 0;
  sk_sign_count = 0;
  sk_package_id = 0;
}

/** The rewards for certain numbers of sign-ins in a month. */
export class s_month_sign_award extends SignMonths<s_month_sign_award_item> {
  declare static readonly Ins: s_month_sign_award;
  protected override readonly rowCls = s_month_sign_award_item;
}
TBDataMgr.DclIns(s_month_sign_award, 's_month_sign_award');
