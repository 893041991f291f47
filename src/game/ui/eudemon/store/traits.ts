/** The numbers by which attributes, skills and groups of eudemons are asked for. */

/** The attributes of eudemons: 1 strength, 2 mana, 3 guard, 4 recovery, 5 dexterity. */
export const ATTRIBUTES = [1, 2, 3, 4, 5];

/** The fields of a record that hold an attribute, in the order of `ATTRIBUTES`. */
export const ATTRIBUTE_FIELDS = [
  { base: 'u32Strngth', awakened: 'u32StrngthUp', swallowed: 'u32SwallowStrngthUp' },
  { base: 'u32Mana', awakened: 'u32ManaUp', swallowed: 'u32SwallowManaUp' },
  { base: 'u32Guard', awakened: 'u32GuardUp', swallowed: 'u32SwallowGuardUp' },
  { base: 'u32Recover', awakened: 'u32RecoverUp', swallowed: 'u32SwallowRecoverUp' },
  { base: 'u32Dexterity', awakened: 'u32DexterityUp', swallowed: 'u32SwallowDexterityUp' },
] as const;

/** How much one point of an attribute raises the heroes beside a eudemon, in hundredths of a percent. */
const WORTH = [0.5, 0.5, 0.5, 0.125, 0.05];

/** How much an attribute raises the heroes' health, attack, defence, speed or critical rate, in percent. */
export const bonusOf = (attribute: number, value: number): number => Math.ceil(value * WORTH[attribute - 1]) / 100;

export enum SkillKind {
  passive = 1,
  power = 2,
  active = 3,
  awake = 4,
}

export const SKILL_KINDS = [SkillKind.passive, SkillKind.power, SkillKind.active, SkillKind.awake];

/** Eudemons of this group can be swallowed by those of any other. */
export const FODDER_GROUP = 18;

/** `sk_eudemon_type` of a skill-up row: which eudemons pay for the next level. */
export enum MaterialRule {
  sameSkill = 1,
  sameGroup = 2,
}

/** The kinds of rows in `s_eudemon_score`. */
export enum Scored {
  attribute = 0,
  skill = 1,
}

/** What a request does with an evolution of the power skill. */
export enum EvolutionOperation {
  eEEOT_NONE = 0,
  /** Applies one that is unlocked. */
  eEEOT_MAGIC = 1,
  /** Removes the applied one. */
  eEEOT_UN_MAGIC = 2,
  /** Unlocks one with its item. */
  eEEOT_ACTIVE = 3,
}

/** The key under which `s_eudemon_skillshow` lists the active skills, which any eudemon can carry. */
export const ANY_EUDEMON = 0;
