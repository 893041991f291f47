import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_fund_item {
  sk_type = 0;
  /** The condition for the payout, which also identifies it. */
  sk_condition = 0;
}

/** The payouts of the growth funds. */
export class s_fund extends BaseDataJsonReader<s_fund_item> {
  declare static readonly Ins: s_fund;
  protected override readonly rowCls = s_fund_item;
  private readonly byType = this.list('sk_type');

  GetDic(type: number): s_fund_item[] {
    return this.byType.get(type);
  }
}
TBDataMgr.DclIns(s_fund, 's_fund');
