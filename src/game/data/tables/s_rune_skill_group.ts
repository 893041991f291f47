import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';
import { s_skill } from './s_skill';

export class s_rune_skill_group_item {
  sk_id = 0;
  sk_group = 0;
  /** With the level added it is the id of the skill. */
  sk_skill = 0;
  /** How good it is: 3 is best, 0 nothing special. */
  sk_evaluate = 0;
  sk_quality = 0;
  /** Whom it suits. */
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
