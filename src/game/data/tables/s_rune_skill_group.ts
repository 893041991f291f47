import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';
import { s_skill } from './s_skill';

export class s_rune_skill_group_item {
  sk_id = 0;
  sk_group = 0;
  /** The skill's id without its level. Adding the level gives the full id. */
  sk_skill = 0;
  /** The rating of the skill: 3 is the best, 0 is nothing special. */
  sk_evaluate = 0;
  sk_quality = 0;
  /** A text about the heroes for whom the skill is good. */
  sk_recommend = '';
}

/** The skills that runes can have. */
export class s_rune_skill_group extends KeyedTable<s_rune_skill_group_item> {
  declare static readonly Ins: s_rune_skill_group;
  protected override readonly rowCls = s_rune_skill_group_item;
  private readonly bySkill = this.last((row) => s_skill.getSkillType(row.sk_skill));
  private readonly byGroup = this.list('sk_group');

  QueryBySkillId(skillId: number): s_rune_skill_group_item | undefined {
    return this.bySkill.get(s_skill.getSkillType(skillId));
  }

  QueryGroup(group: number): s_rune_skill_group_item[] {
    return this.byGroup.get(group);
  }
}
TBDataMgr.DclIns(s_rune_skill_group, 's_rune_skill_group');
