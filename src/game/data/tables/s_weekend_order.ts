import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

export interface s_weekend_order_item {
  sk_goodstype_id: number;
  /** The recharge package. */
  sk_goodstype: number;
  sk_num: number;
  sk_name: string;
  sk_gift: number;
}

/** The offers of a weekend, by stage and goods. */
export class s_weekend_order extends BaseDataJsonReader<s_weekend_order_item> {
  declare static readonly Ins: s_weekend_order;

  QueryStage(stage: number): s_weekend_order_item[] {
    return this.rows(stage);
  }
}
TBDataMgr.DclIns(s_weekend_order, 's_weekend_order');
