import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_weekend_order_item {
  sk_goodstype_id = 0;
  /** The recharge package. */
  sk_goodstype = 0;
  sk_num = 0;
  sk_name = '';
  sk_gift = 0;
}

/** The offers of a weekend, by stage and goods. */
export class s_weekend_order extends BaseDataJsonReader<s_weekend_order_item> {
  declare static readonly Ins: s_weekend_order;
  protected override readonly rowCls = s_weekend_order_item;

  QueryStage(stage: number): s_weekend_order_item[] {
    return this.rows(stage);
  }
}
TBDataMgr.DclIns(s_weekend_order, 's_weekend_order');
