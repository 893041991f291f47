import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';

export class s_cycle_fight_order_task_item {
  declare sk_id: number;
  declare sk_order_type: number;
  declare sk_stage: number;
  declare sk_task_val: number;
}

export class s_cycle_fight_order_task {
  static get Ins(): s_cycle_fight_order_task {
    return singleton(this);
  }

  Query(_id: number): s_cycle_fight_order_task_item | undefined {
    later('s_cycle_fight_order_task.Query');
    return undefined;
  }

  GetArr(): readonly s_cycle_fight_order_task_item[] {
    later('s_cycle_fight_order_task.GetArr');
    return [];
  }

  GetCeilItem(_value: number): s_cycle_fight_order_task_item | undefined {
    later('s_cycle_fight_order_task.GetCeilItem');
    return undefined;
  }

  GetCeilItem2(_value: number, _stage: number): s_cycle_fight_order_task_item | undefined {
    later('s_cycle_fight_order_task.GetCeilItem2');
    return undefined;
  }
}
