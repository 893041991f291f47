import { singleton } from '#core/host/singleton';
import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_fight_order_item {
  /** Seconds for which it can still be bought after the free time. */
  declare sk_ext_time: number;
  /** The recharge package. */
  declare sk_goods_type: number;
}

/** Passes whose rewards come with won fights, by kind and stage. */
export class s_fight_order extends BaseDataJsonReader<s_fight_order_item> {
  static get Ins(): s_fight_order {
    return singleton(this);
  }
  protected override readonly rowCls = s_fight_order_item;

  Query(orderType: number, stage: number): s_fight_order_item | undefined {
    return this.row(orderType, stage);
  }
}
TBDataMgr.DclIns(s_fight_order, 's_fight_order');
