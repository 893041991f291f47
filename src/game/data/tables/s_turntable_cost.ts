import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_turntable_cost_item {
  sk_type = 0;
  /** Turns. */
  sk_num = 0;
  sk_cost_num = 0;
}

/** What a wheel costs: the single turn, then the multiple one. */
export class s_turntable_cost extends BaseDataJsonReader<s_turntable_cost_item> {
  declare static readonly Ins: s_turntable_cost;
  protected override readonly rowCls = s_turntable_cost_item;
  private readonly byWheel = this.list('sk_type');

  Query(wheel: number): s_turntable_cost_item[] {
    return this.byWheel.get(wheel);
  }
}
TBDataMgr.DclIns(s_turntable_cost, 's_turntable_cost');
