import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_achieve_op_item {
  sk_typeAch = 0;
  /** What a tap on the goal does. 15 starts the boss fight. */
  sk_op = 0;
  /** Whether the progress is shown as 0/1 or 1/1. */
  sk_brief = 0;
  sk_guide_type = 0;
}

/** How the client helps the player to reach the goals of an achievement type. */
export class s_achieve_op extends BaseDataJsonReader<s_achieve_op_item> {
  declare static readonly Ins: s_achieve_op;
  protected override readonly rowCls = s_achieve_op_item;

  /** The operation of an achievement type; 0 for none. */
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
