import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_turntable_cost_item {
  sk_type = 0;
  /** The number of turns. */
  sk_num = 0;
  sk_cost_num = 0;
}

/** The costs of a wheel: first for a single turn, then for several at once. */
export class s_turntable_cost extends BaseDataJsonReader<s_turntable_cost_item> {
  declare static readonly Ins: s_turntable_cost;
  protected override readonly rowCls = s_turntable_cost_item;
  private readonly byWheel = this.list('sk_type');

  Query(wheel: number): s_turntable_cost_item[] {
    return this.byWheel.get(wheel);
  }
}
TBDataMgr.DclIns(s_turntable_cost, 's_turntable_cost');
