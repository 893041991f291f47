import type { ItemBase } from '#game/data/ItemBase';

/** How a light runs over the possible gifts until it rests on the one that was drawn. */

/** What was drawn: of several things the one with the lowest type, all of it. What was spent for it comes along as less than none. */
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

/** The places that the light comes to after the first one: once around, and on to the gift. */
export function wayOfLight(places: number, target: number): number[] {
  return Array.from({ length: places + target }, (_, move) => (move + 1) % places);
}
