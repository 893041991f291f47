import { Item } from '#wire/Item';
import { type Ware, ware } from '#world/features/shop/goods/Shop';

/** The goods of the supply shop for draws and swaps of heroes. */
export const drawSupplies = (): Ware[] => [
  ware([Item.summoningCharm, 1], [Item.diamonds, 50], { limit: 5 }),
  ware([Item.templeOrb, 1], [Item.diamonds, 500], { limit: 5 }),
  ware([Item.twilightOrb, 1], [Item.diamonds, 900], { limit: 5 }),
  ware([Item.swapStone, 10], [Item.diamonds, 100], { limit: 10 }),
];
