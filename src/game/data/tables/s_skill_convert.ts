import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

export interface s_skill_convert_item {
  sk_skill: number;
  sk_comb_card1: number;
  sk_comb_card2: number;
  sk_comb_card3: number;
}

/** Skills that heroes cast together. */
export class s_skill_convert extends BaseDataJsonReader<s_skill_convert_item> {
  declare static readonly Ins: s_skill_convert;
  private readonly bySkill = this.last('sk_skill');

  QueryBySkill(skillId: number): s_skill_convert_item | undefined {
    return this.bySkill.get(skillId);
  }
}
TBDataMgr.DclIns(s_skill_convert, 's_skill_convert');
