/** The runes and materials that the city's shops sell for gold and for diamonds. */

import { Item } from '#wire/Item';
import { type Ware, ware } from '#world/features/shop/goods/Shop';
import { RED_RUNE, runeOfQuality } from './things';

export const runeSupplies = (): Ware[] => [
  ware([runeOfQuality(2), 1], [Item.gold, 3000], { limit: 10 }),
  ware([runeOfQuality(4), 1], [Item.gold, 60000], { limit: 3 }),
  ware([Item.runeDust, 100], [Item.gold, 20000], { limit: 5 }),
  ware([Item.washingSand, 20], [Item.gold, 20000], { limit: 3 }),
  ware([Item.recastStone, 5], [Item.gold, 30000], { limit: 3 }),
];

export const runeTreasures = (): Ware[] => [
  ware([RED_RUNE, 1], [Item.diamonds, 400], { limit: 2 }),
  ware([Item.prism, 5], [Item.diamonds, 250], { limit: 2 }),
  ware([Item.fineRecastStone, 2], [Item.diamonds, 120], { limit: 3 }),
  ware([Item.runeCampSeal, 1], [Item.diamonds, 150], { limit: 3 }),
  ware([Item.ancientEmber, 5], [Item.diamonds, 300], { limit: 2 }),
  ware([Item.ancientTablet, 1], [Item.diamonds, 2000], { limit: 1 }),
];
