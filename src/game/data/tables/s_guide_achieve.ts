import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_guide_achieve_item {
  sk_step_index = 0;
}

/** For each achievement, which variant of the guide's steps it uses. */
export class s_guide_achieve extends BaseDataJsonReader<s_guide_achieve_item> {
  declare static readonly Ins: s_guide_achieve;
  protected override readonly rowCls = s_guide_achieve_item;

  GetStepIndex(achievement: number): number {
    return this.getItem(achievement)?.sk_step_index ?? 0;
  }
}
TBDataMgr.DclIns(s_guide_achieve, 's_guide_achieve');
