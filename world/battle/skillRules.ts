import type { BuffRule, SkillRule } from './rules';

const buff = (type: number, does: BuffRule['does'], rounds = 2): BuffRule => ({ type, does, rounds });
const once = { targets: 1, hits: 1 };
/** Any blow can bring this one, by the attribute "Control". */
export const stunned = buff(100002, 'stun', 1);

/** What somebody with the skill 1035 gets instead of falling. */
export const changed = buff(100026, 'changed', 1);

/** The rules of the skills that several heroes have. Together they use all features of `Fight`. */
const common: readonly SkillRule[] = [
  { type: 1001, kind: 'strike', ...once },
  { type: 1002, kind: 'strike', ...once, drains: 'hp' },
  { type: 1003, kind: 'strike', ...once, isSpell: true, drains: 'mp', buff: buff(100001, 'poison') },
  { type: 1004, kind: 'strike', targets: 3, hits: 1, echo: 'hurt' },
  { type: 1005, kind: 'strike', targets: 9, hits: 1, isSpell: true, echo: 'wave' },
  { type: 1006, kind: 'strike', ...once, echo: 'double critical' },
  { type: 1007, kind: 'strike', targets: 2, hits: 2, isSpell: true, buff: stunned },
  { type: 1008, kind: 'strike', targets: 3, hits: 1 },
  { type: 1009, kind: 'strike', targets: 9, hits: 1, isSpell: true },
  { type: 1010, kind: 'strike', targets: 5, hits: 1 },
  { type: 1011, kind: 'heal', targets: 2, hits: 1 },
  { type: 1012, kind: 'bless', targets: 3, hits: 1, buff: buff(100011, 'shield', 3) },
  { type: 1013, kind: 'bless', targets: 2, hits: 1, buff: buff(100012, 'cure shield', 3) },
  { type: 1014, kind: 'bless', targets: 9, hits: 1, buff: buff(100013, 'mend', 3) },
  { type: 1015, kind: 'curse', targets: 2, hits: 1, buff: buff(100014, 'mark') },
  { type: 1016, kind: 'summon', ...once, buff: buff(100015, 'mark', 2) },
  { type: 1017, kind: 'strike', targets: 5, hits: 1, isSpell: true },
  { type: 1018, kind: 'strike', targets: 3, hits: 1, isSpell: true },
  { type: 1019, kind: 'strike', targets: 3, hits: 1, isSpell: true },
  { type: 1021, kind: 'counter', ...once },
  { type: 1022, kind: 'protect', ...once },
  { type: 1031, kind: 'aura', ...once, buff: buff(100021, 'thorns', 0) },
  { type: 1032, kind: 'aura', ...once, buff: buff(100022, 'growth', 0) },
  { type: 1033, kind: 'aura', ...once, buff: buff(100023, 'phantom', 0) },
  { type: 1034, kind: 'aura', ...once, buff: buff(100024, 'reborn', 0) },
  { type: 1035, kind: 'aura', ...once, buff: buff(100025, 'change', 0) },
  { type: 1041, kind: 'strike', targets: 3, hits: 1, together: [101000, 101003] },
  { type: 1043, kind: 'strike', targets: 5, hits: 1, isSpell: true, together: [102100, 102101, 102102] },
  // The skills of eudemons.
  { type: 880001, kind: 'strike', targets: 3, hits: 1 },
  { type: 880002, kind: 'strike', targets: 3, hits: 1 },
  { type: 880003, kind: 'heal', targets: 9, hits: 1 },
];

/**
 * The skills that belong to one hero or boss, each with the one whose rule it follows. Players know them by their shows, which spread the damage
 * over several blows by themselves.
 */
const ownSkills: Readonly<Record<number, number>> = {
  1051: 1014,
  1052: 1004,
  1053: 1017,
  1054: 1009,
  1055: 1004,
  1056: 1018,
  1061: 1005,
  1062: 1004,
  1063: 1014,
  1064: 1006,
  1065: 1005,
  1066: 1004,
  1067: 1008,
  1068: 1017,
  1069: 1014,
  1071: 1009,
  1072: 1006,
  1073: 1007,
  1074: 1012,
  1075: 1019,
  1076: 1005,
  1077: 1018,
  1081: 1005,
  1082: 1017,
  1083: 1009,
  1084: 1010,
};

/** The rules of all skills in the local world. */
export const skillRules: readonly SkillRule[] = [
  ...common,
  ...Object.entries(ownSkills).flatMap(([type, like]) =>
    common.filter((rule) => rule.type === like).map((rule) => ({ ...rule, type: Number(type), hits: 1 })),
  ),
];

/**
 * The type of a skill for heroes who learn it at this rank: 1014 at the first, 1114 at the second. The row of each skill level names the hero
 * level that it takes, so those who learn it later need rows of their own.
 */
export const typeLearnedAt = (type: number, rank: number): number => type + 100 * (rank - 1);

/** The same skill as heroes learn it at their first rank. */
export const firstTypeOf = (type: number): number => (type > 1100 && type < 1300 ? 1000 + (type % 100) : type);

/** The rule of a skill, by its id at any level. */
export const ruleOf = (id: number): SkillRule | undefined => {
  const first = firstTypeOf(Math.floor(id / 1000));
  return skillRules.find(({ type }) => type === first);
};
