import { Item } from '#wire/Item';
import type { Goods } from '#world/content/FeatureContent';

/** The group of goals that no list shows. */
export const UNLISTED_GOALS = 30;

/** Turns amounts by item type into goods. The lowest item type comes first. */
export const wares = (amounts: Readonly<Record<number, number>>): Goods =>
  Object.entries(amounts).map(([itemType, amount]) => [Number(itemType), amount]);

/** Gold, stones and scrolls for a pack with this price in units of money. */
export const suppliesFor = (price: number): Goods =>
  wares({ [Item.gold]: 5000 * price, [Item.breakthroughStone]: 10 * price, [Item.recruitmentScroll]: Math.ceil(price / 3) });
