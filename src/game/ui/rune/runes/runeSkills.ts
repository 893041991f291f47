import { s_rune_skill_group, type s_rune_skill_group_item } from '#game/data/tables/s_rune_skill_group';
import { s_skill, type s_skill_item } from '#game/data/tables/s_skill';
import type { RuneInfo } from './RuneInfo';

/** A skill of a rune, with its rows in the tables. */
export interface RuneSkill {
  readonly group: s_rune_skill_group_item;
  /** The level of the skill, from 0. */
  readonly level: number;
  readonly row: s_skill_item;
}

/** The skill in a slot, `raised` levels higher than it is. Undefined if the slot is empty or there is no such level. */
export function skillOf(rune: RuneInfo | undefined, slot: number, raised = 0): RuneSkill | undefined {
  const group = rune && s_rune_skill_group.Ins.Query(rune.skillArr[slot]);
  if (!rune || !group) return undefined;
  const level = rune.skillLevArr[slot] + raised;
  const row = s_skill.Ins.QueryItem(group.sk_skill + level);
  return row && { group, level, row };
}

export const skillsOf = (rune: RuneInfo): RuneSkill[] => rune.skillArr.flatMap((_id, slot) => skillOf(rune, slot) ?? []);

/** The quality of the frame around a skill. Each level raises it by one. */
export const frameOfSkill = ({ group, row }: RuneSkill): number => group.sk_quality + row.sk_lev - 1;

/** Whether a rune has the very same skill, at any level. Others of its type do not count. */
export const repeatsSkill = (rune: RuneInfo | undefined, { group }: RuneSkill): boolean =>
  !!rune && skillsOf(rune).some((own) => own.group.sk_skill === group.sk_skill);

/** Whether a rune has a skill of the same type. */
export function carries(rune: RuneInfo | undefined, { group }: RuneSkill): boolean {
  const type = s_skill.getSkillType(group.sk_skill);
  return !!rune && skillsOf(rune).some((own) => s_skill.getSkillType(own.group.sk_skill) === type);
}
