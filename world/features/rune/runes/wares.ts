import { type Ware, ware } from '#world/features/shop/goods/Shop';
import { Coin } from '#world/features/shop/goods/things';
import {
  ANCIENT_EMBER,
  ANCIENT_TABLET,
  CAMP_SEAL,
  FINE_RECAST_STONE,
  PRISM,
  RECAST_STONE,
  RED_RUNE,
  RUNE_DUST,
  runeOfQuality,
  WASHING_SAND,
} from './things';

/** The runes and materials that the city's shops sell for gold and for diamonds. */

export const runeSupplies = (): Ware[] => [
  ware([runeOfQuality(2), 1], [Coin.gold, 3000], { limit: 10 }),
  ware([runeOfQuality(4), 1], [Coin.gold, 60000], { limit: 3 }),
  ware([RUNE_DUST, 100], [Coin.gold, 20000], { limit: 5 }),
  ware([WASHING_SAND, 20], [Coin.gold, 20000], { limit: 3 }),
  ware([RECAST_STONE, 5], [Coin.gold, 30000], { limit: 3 }),
];

export const runeTreasures = (): Ware[] => [
  ware([RED_RUNE, 1], [Coin.diamonds, 400], { limit: 2 }),
  ware([PRISM, 5], [Coin.diamonds, 250], { limit: 2 }),
  ware([FINE_RECAST_STONE, 2], [Coin.diamonds, 120], { limit: 3 }),
  ware([CAMP_SEAL, 1], [Coin.diamonds, 150], { limit: 3 }),
  ware([ANCIENT_EMBER, 5], [Coin.diamonds, 300], { limit: 2 }),
  ware([ANCIENT_TABLET, 1], [Coin.diamonds, 2000], { limit: 1 }),
];
