import { singleton } from '#core/host/singleton';
import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';
import { s_skill } from './s_skill';

export class s_rune_skill_group_item {
  declare sk_id: number;
  declare sk_group: number;
  /** With the level added it is the id of the skill. */
  declare sk_skill: number;
  /** How good it is: 3 is best, 0 nothing special. */
  declare sk_evaluate: number;
  declare sk_quality: number;
  /** Whom it suits. */
  declare sk_recommend: string;
}

/** The skills that runes can have. */
export class s_rune_skill_group extends BaseDataJsonReader<s_rune_skill_group_item> {
  static get Ins(): s_rune_skill_group {
    return singleton(this);
  }
  protected override readonly rowCls = s_rune_skill_group_item;
  private readonly bySkill = this.last((row) => s_skill.getSkillType(row.sk_skill));
  private readonly byGroup = this.list('sk_group');

  Query(id: number): s_rune_skill_group_item | undefined {
    return this.getItem(id);
  }

  QueryBySkillId(skillId: number): s_rune_skill_group_item | undefined {
    return this.bySkill.get(s_skill.getSkillType(skillId));
  }

  QueryGroup(group: number): s_rune_skill_group_item[] {
    return this.byGroup.get(group);
  }
}
TBDataMgr.DclIns(s_rune_skill_group, 's_rune_skill_group');
