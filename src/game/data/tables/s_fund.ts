import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_fund_item {
  sk_type = 0;
  /** Also names the payment. */
  sk_condition = 0;
}

/** What the growth funds pay out. */
export class s_fund extends BaseDataJsonReader<s_fund_item> {
  declare static readonly Ins: s_fund;
  protected override readonly rowCls = s_fund_item;
  private readonly byType = this.list('sk_type');

  GetDic(type: number): s_fund_item[] {
    return this.byType.get(type);
  }
}
TBDataMgr.DclIns(s_fund, 's_fund');
