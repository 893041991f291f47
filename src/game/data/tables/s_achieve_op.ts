import { singleton } from '#core/host/singleton';
import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_achieve_op_item {
  declare sk_typeAch: number;
  /** 15: it starts the boss fight. */
  declare sk_op: number;
  /** Its progress is 0 of 1 or 1 of 1. */
  declare sk_brief: number;
  declare sk_guide_type: number;
}

/** How the client helps with a kind of achievement. */
export class s_achieve_op extends BaseDataJsonReader<s_achieve_op_item> {
  static get Ins(): s_achieve_op {
    return singleton(this);
  }
  protected override readonly rowCls = s_achieve_op_item;

  /** What to do for it; 0 for nothing. */
  Query(achieveType: number): number {
    return this.getItem(achieveType)?.sk_op ?? 0;
  }

  QueryAch(achieveType: number): s_achieve_op_item | undefined {
    return this.getItem(achieveType);
  }

  IsBrief(achieveType: number): boolean {
    return !!this.getItem(achieveType)?.sk_brief;
  }

  QueryGuideType(achieveType: number): number {
    return this.getItem(achieveType)?.sk_guide_type ?? 0;
  }
}
TBDataMgr.DclIns(s_achieve_op, 's_achieve_op');
