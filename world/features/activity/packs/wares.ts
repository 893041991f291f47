/** The items that packs contain. */
import type { Goods } from '#world/content/FeatureContent';

export const [DIAMONDS, GOLD, STONE, HERO_EXP, SCROLL, GOLD_HOURS, HERO_CHEST, CHOICE_CHEST, EMBER_EGG] = [
  100, 101, 104, 300, 301, 500, 50001, 57001, 80001,
];

/** The group of goals that no list shows. */
export const UNLISTED_GOALS = 30;

/** Turns amounts by item type into goods. The lowest item type comes first. */
export const wares = (amounts: Readonly<Record<number, number>>): Goods =>
  Object.entries(amounts).map(([itemType, amount]) => [Number(itemType), amount]);

/** Gold, stones and scrolls for a pack with this price in units of money. */
export const suppliesFor = (price: number): Goods => wares({ [GOLD]: 5000 * price, [STONE]: 10 * price, [SCROLL]: Math.ceil(price / 3) });
