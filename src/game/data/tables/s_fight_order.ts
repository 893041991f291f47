import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

export interface s_fight_order_item {
  /** Seconds for which it can still be bought after the free time. */
  sk_ext_time: number;
  /** The recharge package. */
  sk_goods_type: number;
}

/** Passes whose rewards come with won fights, by kind and stage. */
export class s_fight_order extends BaseDataJsonReader<s_fight_order_item> {
  declare static readonly Ins: s_fight_order;

  Query(orderType: number, stage: number): s_fight_order_item | undefined {
    return this.row(orderType, stage);
  }
}
TBDataMgr.DclIns(s_fight_order, 's_fight_order');
