import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';
import { s_skill } from './s_skill';

export interface s_rune_skill_group_item {
  sk_id: number;
  sk_group: number;
  /** With the level added it is the id of the skill. */
  sk_skill: number;
  /** How good it is: 3 is best, 0 nothing special. */
  sk_evaluate: number;
  sk_quality: number;
  /** Whom it suits. */
  sk_recommend: string;
}

/** The skills that runes can have. */
export class s_rune_skill_group extends KeyedTable<s_rune_skill_group_item> {
  declare static readonly Ins: s_rune_skill_group;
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
