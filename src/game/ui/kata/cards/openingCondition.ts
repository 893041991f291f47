import type { s_eudemon_item } from '#game/data/tables/s_eudemon';

/** The kata cards open for so many eudemons of different groups, each of this quality or a higher one. */
export const EUDEMONS_NEEDED = 5;
const QUALITY_NEEDED = 13;

/** Only the first eudemon of each group counts. */
export function countingEudemons(owned: readonly (s_eudemon_item | undefined)[]): s_eudemon_item[] {
  const byGroup = new Map<number, s_eudemon_item>();
  for (const row of owned) if (row && row.sk_quality >= QUALITY_NEEDED && !byGroup.has(row.sk_group)) byGroup.set(row.sk_group, row);
  return [...byGroup.values()].slice(0, EUDEMONS_NEEDED);
}
