import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_fight_order_item {
  /** How many seconds after the free time the pass can still be bought. */
  sk_ext_time = 0;
  /** The recharge package. */
  sk_goods_type = 0;
}

/** Passes whose rewards come with won fights, by kind and stage. */
export class s_fight_order extends BaseDataJsonReader<s_fight_order_item> {
  declare static readonly Ins: s_fight_order;
  protected override readonly rowCls = s_fight_order_item;

  Query(orderType: number, stage: number): s_fight_order_item | undefined {
    return this.row(orderType, stage);
  }
}
TBDataMgr.DclIns(s_fight_order, 's_fight_order');
