import { type FeatureContent, table } from '#world/content/kit';
import { costOfLevel } from '#world/features/guild/skills/content';

const LEVELS = 18;

/** Pairs of an effect and its increase with each level. In addition to health, attack and defence, each line has three rates. */
const BASICS = [
  [1, 150],
  [2, 10],
  [3, 6],
];
const RATES = [
  [6, 13, 17],
  [15, 13, 19],
  [16, 22, 25],
  [14, 18, 20],
];
const RATE_A_LEVEL = 25;

function levelsOf(rates: readonly number[], i: number) {
  const slots = [...BASICS, ...rates.map((effect) => [effect, RATE_A_LEVEL])];
  return Array.from({ length: LEVELS }, (_, before) => {
    const row: Record<string, number> = { sk_type: i + 1, sk_lev: before + 1, ...costOfLevel(before + 1) };
    for (const [n, [effect, step]] of slots.entries()) {
      row[`sk_attr_type${n + 1}`] = effect;
      row[`sk_attr_val${n + 1}`] = step * Math.ceil((before + 1 - n) / slots.length) || 0;
    }
    return row;
  });
}

export const content: FeatureContent = {
  settings: { LEAGUE_SKILL_RESET: 100 },
  tables: [table('s_league_skill', ['sk_type', 'sk_lev'], RATES.flatMap(levelsOf))],
};
