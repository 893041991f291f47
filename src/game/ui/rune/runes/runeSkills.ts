import { s_rune_skill_group, type s_rune_skill_group_item } from '#game/data/tables/s_rune_skill_group';
import { s_skill, type s_skill_item } from '#game/data/tables/s_skill';
import type { RuneInfo } from './RuneInfo';

/** A skill of a rune, with its rows. */
export interface RuneSkill {
  readonly group: s_rune_skill_group_item;
  /** From 0. */
  readonly level: number;
  readonly row: s_skill_item;
}

/** The skill in a slot, `raised` by so many levels; none for an empty slot or a level that does not exist. */
export function skillOf(rune: RuneInfo | undefined, slot: number, raised = 0): RuneSkill | undefined {
  const group = rune && s_rune_skill_group.Ins.Query(rune.skillArr[slot]);
  if (!rune || !group) return undefined;
  const level = rune.skillLevArr[slot] + raised;
  const row = s_skill.Ins.QueryItem(group.sk_skill + level);
  return row && { group, level, row };
}

export const skillsOf = (rune: RuneInfo): RuneSkill[] => rune.skillArr.flatMap((_id, slot) => skillOf(rune, slot) ?? []);

/** The quality of a skill's frame, which grows with its level. */
export const frameOfSkill = ({ group, row }: RuneSkill): number => group.sk_quality + row.sk_lev - 1;

/** Whether a rune has this skill, at any level. */
export function carries(rune: RuneInfo | undefined, { group }: RuneSkill): boolean {
  const type = s_skill.getSkillType(group.sk_skill);
  return !!rune && skillsOf(rune).some((own) => s_skill.getSkillType(own.group.sk_skill) === type);
}
