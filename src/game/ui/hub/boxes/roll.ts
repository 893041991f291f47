/** Rules for the show of a random gift: a light runs over the possible rewards and stops at the one that was drawn. */

import type { ItemBase } from '#game/data/ItemBase';

/**
 * Returns the reward that was drawn: the lowest of the received types, with the sum of its amounts. What was spent has a negative amount
 * and is ignored.
 */
export function drawn(received: readonly ItemBase[]): { itemType: number; itemNum: number } | undefined {
  const sums = new Map<number, number>();
  for (const { itemType, itemNum } of received) if (itemNum >= 0) sums.set(itemType, (sums.get(itemType) ?? 0) + itemNum);
  if (!sums.size) return undefined;
  const itemType = Math.min(...sums.keys());
  return { itemType, itemNum: sums.get(itemType) ?? 0 };
}

/** The index of the received gift among those shown, or -1. */
export function placeOf(received: readonly ItemBase[], shown: readonly ItemBase[]): number {
  const result = drawn(received);
  return shown.findIndex(({ itemType, itemNum }) => itemType === result?.itemType && itemNum === result.itemNum);
}

/** The places that the light visits after the first one: one full round, and then on to the reward. */
export function wayOfLight(places: number, target: number): number[] {
  return Array.from({ length: places + target }, (_, move) => (move + 1) % places);
}
