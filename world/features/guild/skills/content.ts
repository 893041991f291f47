import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { type FeatureContent, hitBurst, table } from '#world/content/kit';
import { templates } from './templates';

const LEVELS = 21;
const SLOTS = 7;

type Slot = readonly [effect: number, aLevel: number];
const BASICS: readonly Slot[] = [
  [1, 300],
  [2, 20],
  [3, 12],
];

/** In addition to health, attack and defence, each skill has four rates. These are their effects. */
const RATES = [
  [4, 6, 13, 17],
  [4, 15, 13, 19],
  [5, 16, 22, 25],
  [7, 14, 18, 20],
];
const RATE_A_LEVEL = 50;

/** The cost is the same wherever a skill is raised, because a reset returns it. */
export const costOfLevel = (level: number) => ({
  ...{ sk_cost_type1: Item.contribution, sk_cost_num1: 10 + 10 * level },
  ...{ sk_cost_type2: Item.gold, sk_cost_num2: 1000 * level },
});

function levelsOf(rates: readonly number[], i: number) {
  const slots = [...BASICS, ...rates.map((effect): Slot => [effect, RATE_A_LEVEL])];
  return Array.from({ length: LEVELS }, (_, before) => {
    const stagesDone = Math.floor(before / SLOTS);
    const values = slots.flatMap(([effect, step], n) => [
      [`sk_attr_type${n + 1}`, effect],
      [`sk_attr_val${n + 1}`, step * (stagesDone + (n <= before % SLOTS ? 1 : 0))],
    ]);
    return {
      sk_type: i + 1,
      sk_lev: before + 1,
      sk_guild_lev: 1 + 3 * stagesDone,
      sk_limit_lev: SLOTS * stagesDone,
      ...costOfLevel(before + 1),
      ...Object.fromEntries(values),
    };
  });
}

export const content: FeatureContent = {
  references: { 's_guild_skill.sk_guild_lev': 'guild level' },
  templates,
  functions: { [Func.guildSkills]: { name: 'Guild Skills', desc: 'Lessons for each class of heroes.', icon: 'spell-book', level: 12 } },
  settings: { GUILD_SKILL_RESET: 100 },
  tables: [table('s_guild_skill', ['sk_type', 'sk_lev'], RATES.flatMap(levelsOf))],
  effects: () => ({ ui_lmjn01: { show: hitBurst('#ffe070') } }),
};
