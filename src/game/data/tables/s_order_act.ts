import { singleton } from '#core/host/singleton';
import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import type { KeyMap } from '../reader/KeyMap';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_order_act_item {
  /** The floor. */
  declare sk_lev: number;
  /** Offers of one kind replace each other. */
  declare sk_type: number;
}

/** Offers that come up when a floor of a tower is passed, by activity. */
export class s_order_act extends BaseDataJsonReader<s_order_act_item> {
  static get Ins(): s_order_act {
    return singleton(this);
  }
  protected override readonly rowCls = s_order_act_item;

  Query(activity: number): s_order_act_item | undefined {
    return this.getItem(activity);
  }

  QueryAll(): KeyMap<s_order_act_item> {
    return this.mapItems as KeyMap<s_order_act_item>;
  }
}
TBDataMgr.DclIns(s_order_act, 's_order_act');
