import { MELTING_FLAME, PLUNDER_TOKEN, TALENT_DUST, talentBoxOf, VOW_COIN } from '#game/ui/rune/talents/talentItems';
import { Attr } from '#wire/Attr';
import { CHIP_BOX } from '#world/features/forge/talents/content';
import { BLUE, ORANGE, VIOLET } from '#world/features/hero/talents/kinds';
import { type Ware, ware } from '#world/features/shop/goods/Shop';

/** The goods for talents in the supply shop. */
export const talentSupplies = (): Ware[] => [
  ware([talentBoxOf(BLUE), 1], [Attr.gold, 20_000], { limit: 3 }),
  ware([talentBoxOf(VIOLET), 1], [Attr.diamonds, 120], { limit: 2 }),
  ware([talentBoxOf(ORANGE), 1], [TALENT_DUST, 600], { limit: 1 }),
  ware([CHIP_BOX, 1], [Attr.gold, 30_000], { limit: 2 }),
  ware([VOW_COIN, 5], [Attr.gold, 25_000], { limit: 2 }),
  ware([PLUNDER_TOKEN, 1], [Attr.diamonds, 30], { limit: 5 }),
  ware([MELTING_FLAME, 1], [Attr.diamonds, 100], { limit: 3 }),
];
