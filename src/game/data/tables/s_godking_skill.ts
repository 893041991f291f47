import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';
import { s_skill } from './s_skill';

export interface s_godking_skill_item {
  sk_camp: number;
  /** How many god kings of the camp it takes. */
  sk_num: number;
  sk_skill1: number;
}

/** The skills of god kings, by their camp. */
export class s_godking_skill extends BaseDataJsonReader<s_godking_skill_item> {
  declare static readonly Ins: s_godking_skill;
  private readonly byCamp = this.last('sk_camp', 'sk_num');
  /** The least camp that has a skill of the type. */
  private readonly campOfType = this.lowest('sk_camp', (row) => s_skill.getSkillType(row.sk_skill1));

  Query(camp: number, count: number): s_godking_skill_item | undefined {
    return this.byCamp.get(camp, count);
  }

  /** 0 for any other skill. */
  GetCampByID(skillId: number): number {
    return this.campOfType.get(s_skill.getSkillType(skillId));
  }
}
TBDataMgr.DclIns(s_godking_skill, 's_godking_skill');
