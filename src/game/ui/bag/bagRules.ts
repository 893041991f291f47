/** The rules of the buttons that act on a whole page of the bag. */

import { IsBoxCard, IsBoxEquip, IsBoxWickedEquip, IsKataRandomBox, IsOfflineBox } from '#game/data/itemKinds';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';

// ---- opening everything

export interface Thing {
  readonly type: number;
  readonly amount: number;
  /** Whether it is a box that opens without the player choosing from its content. */
  readonly isBox: boolean;
}

/** How many more heroes and pieces of equipment the player has room for. */
export interface Room {
  readonly heroes: number;
  readonly equipment: number;
  readonly wickedEquip: number;
}

export interface Use {
  readonly type: number;
  readonly count: number;
}

export const NO_ROOM_FOR_HEROES = 10100106;
const NO_ROOM_FOR_EQUIPMENT = 10100107;

const limits: readonly { of: keyof Room; holds: (type: number) => boolean; full: number }[] = [
  { of: 'heroes', holds: IsBoxCard, full: NO_ROOM_FOR_HEROES },
  { of: 'equipment', holds: IsBoxEquip, full: NO_ROOM_FOR_EQUIPMENT },
  { of: 'wickedEquip', holds: IsBoxWickedEquip, full: NO_ROOM_FOR_EQUIPMENT },
];

/** Plans which items are used, and which tips tell the player that a bag has become full. */
export function planUses(things: readonly Thing[], room: Room): { uses: Use[]; tips: number[] } {
  const left = { ...room };
  const uses: Use[] = [];
  const tips: number[] = [];
  for (const { type, amount, isBox } of things) {
    if (IsOfflineBox(type) || IsKataRandomBox(type)) continue;
    if (!isBox && !ZX_GLOBAL.ACCUMULATED_USING_ARR.includes(type)) continue;
    const limit = isBox ? limits.find(({ holds }) => holds(type)) : undefined;
    const count = limit ? Math.min(left[limit.of], amount) : amount;
    if (count > 0) uses.push({ type, count });
    if (!limit) continue;
    left[limit.of] -= Math.max(0, count);
    if (left[limit.of] <= 0) tips.push(limit.full);
  }
  return { uses, tips };
}

// ---- putting all pieces together

export interface Heap {
  /** The item or hero that the pieces are put together to. */
  readonly product: number;
  readonly amount: number;
  readonly needed: number;
}

export interface Compose {
  readonly product: number;
  readonly count: number;
}

/** The server composes at most this many in one request. */
const COMPOSED_AT_ONCE = 20;

/** Each entry of `composes` is one request. `isFull` says that no place is left for another hero. */
export function planComposes(heaps: readonly Heap[], places: number): { composes: Compose[]; isFull: boolean } {
  const composes: Compose[] = [];
  let left = Math.max(0, places);
  for (const { product, amount, needed } of heaps) {
    const possible = needed > 0 ? Math.floor(amount / needed) : 0;
    const total = Math.min(left, possible);
    for (let done = 0; done < total; done += COMPOSED_AT_ONCE) composes.push({ product, count: Math.min(COMPOSED_AT_ONCE, total - done) });
    left -= total;
    if (left <= 0) break;
  }
  return { composes, isFull: left <= 0 };
}

// ---- selling

export interface Ware {
  readonly id: number;
  readonly quality: number;
  /** Counts the stars of all qualities together: the first star of a quality follows the last one of the quality below. */
  readonly starLevel: number;
  /** Undefined for equipment that cannot be sold. */
  readonly price?: number;
}

export interface SaleChoice {
  /** One entry for each quality, beginning with 2. */
  readonly qualities: readonly boolean[];
  /** One entry for each number of stars shown, beginning with 1. */
  readonly stars: readonly boolean[];
  readonly all: boolean;
}

const FIRST_QUALITY = 2;
const SOLD_AT_ONCE = 100;

/** The bag lists the best equipment first, so what is sold is taken from the end. */
export function pickSale(wares: readonly Ware[], { qualities, stars, all }: SaleChoice): Ware[] {
  const isChosen = ({ quality, starLevel, price }: Ware) =>
    price !== undefined && (all || (qualities[quality - FIRST_QUALITY] && stars[ZX_GLOBAL.GetEquipShowStar(starLevel) - 1]));
  return wares.filter(isChosen).slice(-SOLD_AT_ONCE).reverse();
}
