/** The item type of a hero's pieces. */
export const pieceOf = (hero: number): number => 2_000_000 + hero;

/** The ranges of ids depend on the order of the areas. Add new areas at the end. */
const AREAS = [
  'hub',
  'bag',
  'hero',
  'formation',
  'eudemon',
  'pve',
  'activity',
  'shop',
  'pvp',
  'social',
  'guild',
  'forge',
  'rune',
  'family',
] as const;

export type Area = (typeof AREAS)[number];

/** The number of blocks of ids in each area. A feature takes one block. */
const BLOCKS = 100;

/**
 * Ids for a feature's own items, packages and rows, where the client does not expect certain ids.
 *
 * | ids | from | an area has | a block has |
 * | --- | --- | --- | --- |
 * | `item` | 1,000,000 | 10,000 | 100 |
 * | `gift`: packages, also those that are sold | 8,000,000 | 100,000 | 1,000 |
 * | `row`: goals, goods, tasks, anything else | 3,000,000 | 100,000 | 1,000 |
 *
 * ```ts
 * const ids = idsOf('guild', 12);
 * ids.gift(1); // 9,012,001
 * ```
 */
export function idsOf(area: Area, block: number): Record<'item' | 'gift' | 'row', (n: number) => number> {
  if (!(block >= 0 && block < BLOCKS)) throw new Error(`an area has the blocks 0 to ${BLOCKS - 1}, not ${block}`);
  const range = (first: number, size: number) => (n: number) => {
    if (!(n >= 0 && n < size)) throw new Error(`block ${block} of ${area} has ${size} such ids, and ${n} is none of them`);
    return first + (AREAS.indexOf(area) * BLOCKS + block) * size + n;
  };
  return { item: range(1_000_000, 100), gift: range(8_000_000, 1000), row: range(3_000_000, 1000) };
}
