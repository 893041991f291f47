import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_turntable_point_item {
  sk_type = 0;
  /** The number of the reward, from 1. */
  sk_idx = 0;
  sk_point = 0;
  sk_gift = 0;
}

/** The rewards for the points of wheels. */
export class s_turntable_point extends BaseDataJsonReader<s_turntable_point_item> {
  declare static readonly Ins: s_turntable_point;
  protected override readonly rowCls = s_turntable_point_item;
  private readonly byWheel = this.list('sk_type');

  Query(wheel: number): s_turntable_point_item[] {
    return this.byWheel.get(wheel);
  }
}
TBDataMgr.DclIns(s_turntable_point, 's_turntable_point');
