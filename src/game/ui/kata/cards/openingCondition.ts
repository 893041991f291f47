import type { s_eudemon_item } from '#game/data/tables/s_eudemon';

/** Kata cards open once the player owns this many eudemons, each from another group and of the quality below or higher. */
export const EUDEMONS_NEEDED = 5;
const QUALITY_NEEDED = 13;

/** The eudemons that count for the opening: the first of each group. */
export function countingEudemons(owned: readonly (s_eudemon_item | undefined)[]): s_eudemon_item[] {
  const byGroup = new Map<number, s_eudemon_item>();
  for (const row of owned) if (row && row.sk_quality >= QUALITY_NEEDED && !byGroup.has(row.sk_group)) byGroup.set(row.sk_group, row);
  return [...byGroup.values()].slice(0, EUDEMONS_NEEDED);
}
