import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

export interface s_fund_item {
  sk_type: number;
  /** Also names the payment. */
  sk_condition: number;
}

/** What the growth funds pay out. */
export class s_fund extends BaseDataJsonReader<s_fund_item> {
  declare static readonly Ins: s_fund;
  private readonly byType = this.list('sk_type');

  GetDic(type: number): s_fund_item[] {
    return this.byType.get(type);
  }
}
TBDataMgr.DclIns(s_fund, 's_fund');
