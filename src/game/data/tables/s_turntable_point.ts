import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

export interface s_turntable_point_item {
  sk_type: number;
  /** Its place, from 1. */
  sk_idx: number;
  sk_point: number;
  sk_gift: number;
}

/** What the points of a wheel bring. */
export class s_turntable_point extends BaseDataJsonReader<s_turntable_point_item> {
  declare static readonly Ins: s_turntable_point;
  private readonly byWheel = this.list('sk_type');

  Query(wheel: number): s_turntable_point_item[] {
    return this.byWheel.get(wheel);
  }
}
TBDataMgr.DclIns(s_turntable_point, 's_turntable_point');
