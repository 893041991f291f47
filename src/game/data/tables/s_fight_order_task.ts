import { singleton } from '#core/host/singleton';
import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_fight_order_task_item {
  declare sk_id: number;
  declare sk_order_type: number;
  declare sk_stage: number;
  declare sk_task_type: number;
  /** The map to pass. */
  declare sk_task_val: number;
  /** Packages for everybody, and for who has bought the pass. */
  declare sk_normal_gift: number;
  declare sk_gift: number;
}

/** The steps of these passes. */
export class s_fight_order_task extends BaseDataJsonReader<s_fight_order_task_item> {
  static get Ins(): s_fight_order_task {
    return singleton(this);
  }
  protected override readonly rowCls = s_fight_order_task_item;
  private readonly steps = this.list('sk_order_type', 'sk_stage');

  QueryList(orderType: number, stage: number): s_fight_order_task_item[] {
    return this.steps.get(orderType, stage);
  }
}
TBDataMgr.DclIns(s_fight_order_task, 's_fight_order_task');
