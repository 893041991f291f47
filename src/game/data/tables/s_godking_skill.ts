import { singleton } from '#core/host/singleton';
import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';
import { s_skill } from './s_skill';

export class s_godking_skill_item {
  declare sk_camp: number;
  /** How many god kings of the camp it takes. */
  declare sk_num: number;
  declare sk_skill1: number;
}

/** The skills of god kings, by their camp. */
export class s_godking_skill extends BaseDataJsonReader<s_godking_skill_item> {
  static get Ins(): s_godking_skill {
    return singleton(this);
  }
  protected override readonly rowCls = s_godking_skill_item;
  private readonly byCamp = this.last('sk_camp', 'sk_num');
  /** The least camp that has a skill of the type. */
  private readonly campOfType = this.lowest('sk_camp', (row) => s_skill.getSkillType(row.sk_skill1));

  Query(camp: number, count: number): s_godking_skill_item | undefined {
    return this.byCamp.get(camp, count);
  }

  /** 0 for any other skill. */
  GetCampByID(skillId: number): number {
    return this.campOfType.get(s_skill.getSkillType(skillId)) ?? 0;
  }
}
TBDataMgr.DclIns(s_godking_skill, 's_godking_skill');
