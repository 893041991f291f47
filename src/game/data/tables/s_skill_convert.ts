import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_skill_convert_item {
  sk_skill = 0;
  sk_comb_card1 = 0;
  sk_comb_card2 = 0;
  sk_comb_card3 = 0;
}

/** Skills that heroes cast together. */
export class s_skill_convert extends BaseDataJsonReader<s_skill_convert_item> {
  declare static readonly Ins: s_skill_convert;
  protected override readonly rowCls = s_skill_convert_item;
  private readonly bySkill = this.last('sk_skill');

  QueryBySkill(skillId: number): s_skill_convert_item | undefined {
    return this.bySkill.get(skillId);
  }
}
TBDataMgr.DclIns(s_skill_convert, 's_skill_convert');
