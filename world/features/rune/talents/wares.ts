import { talentBoxOf } from '#game/ui/rune/talents/talentItems';
import { Item } from '#wire/Item';
import { CHIP_BOX } from '#world/features/forge/talents/content';
import { BLUE, ORANGE, VIOLET } from '#world/features/hero/talents/kinds';
import { type Ware, ware } from '#world/features/shop/goods/Shop';

/** The goods for talents in the supply shop. */
export const talentSupplies = (): Ware[] => [
  ware([talentBoxOf(BLUE), 1], [Item.gold, 20_000], { limit: 3 }),
  ware([talentBoxOf(VIOLET), 1], [Item.diamonds, 120], { limit: 2 }),
  ware([talentBoxOf(ORANGE), 1], [Item.talentDust, 600], { limit: 1 }),
  ware([CHIP_BOX, 1], [Item.gold, 30_000], { limit: 2 }),
  ware([Item.wishingCoin, 5], [Item.gold, 25_000], { limit: 2 }),
  ware([Item.plunderToken, 1], [Item.diamonds, 30], { limit: 5 }),
  ware([Item.meltingFlame, 1], [Item.diamonds, 100], { limit: 3 }),
];
