import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_cycle_fight_order_item {
  /** The recharge package. */
  sk_goods_type = 0;
}

/** The recharge packages of recurring passes, by kind and stage. */
export class s_cycle_fight_order extends BaseDataJsonReader<s_cycle_fight_order_item> {
  declare static readonly Ins: s_cycle_fight_order;
  protected override readonly rowCls = s_cycle_fight_order_item;

  Query(orderType: number, stage: number): s_cycle_fight_order_item | undefined {
    return this.row(orderType, stage);
  }
}
TBDataMgr.DclIns(s_cycle_fight_order, 's_cycle_fight_order');
