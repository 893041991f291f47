import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';
import { s_skill } from './s_skill';

export class s_godking_skill_item {
  sk_camp = 0;
  /** How many god kings of the camp the skill needs. */
  sk_num = 0;
  sk_skill1 = 0;
}

/** The skills of god kings, by their camp. */
export class s_godking_skill extends BaseDataJsonReader<s_godking_skill_item> {
  declare static readonly Ins: s_godking_skill;
  protected override readonly rowCls = s_godking_skill_item;
  private readonly dicData = this.last('sk_camp', 'sk_num');
  /** The types of each camp's skills. */
  private readonly dicSkill = this.distinct((row) => s_skill.getSkillType(row.sk_skill1), 'sk_camp');

  Query(camp: number, count: number): s_godking_skill_item | undefined {
    return this.dicData.get(camp, count);
  }

  /** The first camp that has this skill; 0 if none does. */
  GetCampByID(skillId: number): number {
    const type = s_skill.getSkillType(skillId);
    const [camp = 0] = Object.entries(this.dicSkill.map()).find(([, types]) => types.includes(type)) ?? [];
    return Number(camp);
  }
}
TBDataMgr.DclIns(s_godking_skill, 's_godking_skill');
