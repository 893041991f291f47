import type { AttrSlots } from '#game/data/bases/AttrSlots';
import { ItemBase } from '#game/data/ItemBase';
import { s_guild_skill, type s_guild_skill_item } from '#game/data/tables/s_guild_skill';
import { CheckItemArr } from '#game/ui/common/main/spending';
import { GUILD_SKILLS } from '../home/guildRecords';
import { ZXGuildMgr } from '../home/ZXGuildMgr';

export const SKILL_TYPES = [1, 2, 3, 4];

/** A level of a skill, of the guild or of the family. */
export type SkillLevel = AttrSlots &
  Pick<s_guild_skill_item, 'sk_lev' | 'sk_cost_type1' | 'sk_cost_num1' | 'sk_cost_type2' | 'sk_cost_num2'>;

/** The level of a guild skill; 0 without a guild. */
export const skillLevelOf = (type: number): number => ZXGuildMgr.Ins.GetMyGuildInfo()?.[GUILD_SKILLS[type - 1].field] ?? 0;

export const nextSkillLevel = (type: number): s_guild_skill_item | undefined => s_guild_skill.Ins.Query(type, skillLevelOf(type) + 1);

/** Both costs of a level. A cost with the type 0 or the amount 0 is no cost. */
export const costsOf = (level: SkillLevel): ItemBase[] => [
  new ItemBase(level.sk_cost_type1, level.sk_cost_type1 && level.sk_cost_num1),
  new ItemBase(level.sk_cost_type2, level.sk_cost_type2 && level.sk_cost_num2),
];

/** Whether the three other skills are high enough for the next level of this one. */
export function areOtherSkillsReady(type: number): boolean {
  const next = nextSkillLevel(type);
  return !!next && SKILL_TYPES.every((other) => other === type || skillLevelOf(other) >= next.sk_limit_lev);
}

export function canRaiseSkill(type: number): boolean {
  const next = nextSkillLevel(type);
  const guildLevel = ZXGuildMgr.Ins.GetMyGuildInfo()?.lev ?? 0;
  return !!next && CheckItemArr(costsOf(next)) && guildLevel >= next.sk_guild_lev && areOtherSkillsReady(type);
}

/** The slot that a level has raised, from 1. Levels raise the slots in turn. 0 for level 0. */
export const slotOfLevel = (level: number, slots: number): number => (level > 0 ? ((level - 1) % slots) + 1 : 0);

/** The stage that a level belongs to. A stage raises every slot once. */
export const stageOfLevel = (level: number, slots: number): number => Math.max(1, Math.ceil(level / slots));

/** The effect that a level raises, and by how much. */
export function gainOf(level: SkillLevel, before: SkillLevel | undefined, slots: number): { type: number; amount: number } | undefined {
  for (let slot = 1; slot <= slots; slot++) {
    const amount = level.GetAttrVal(slot) - (before?.GetAttrVal(slot) ?? 0);
    if (amount > 0) return { type: level.GetAttrType(slot), amount };
  }
  return undefined;
}
