import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_turntable_gift_item {
  sk_type = 0;
  /** How often the prize can be won; 0 means without a limit. */
  sk_count = 0;
  /** The weight of the prize in the draws. */
  sk_weight = 0;
}

/** The fields of wheels. */
export class s_turntable_gift extends BaseDataJsonReader<s_turntable_gift_item> {
  declare static readonly Ins: s_turntable_gift;
  protected override readonly rowCls = s_turntable_gift_item;
  private readonly byWheel = this.list('sk_type');

  Query(wheel: number): s_turntable_gift_item[] {
    return this.byWheel.get(wheel);
  }
}
TBDataMgr.DclIns(s_turntable_gift, 's_turntable_gift');
