import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { E_GOODS_UNLOCK_TYPE as Unlock } from '#game/ui/shop/goods/E_GOODS_UNLOCK_TYPE';
import { ShopType } from '#game/ui/shop/goods/ShopType';
import { Item } from '#wire/Item';
import { pieceOf } from '#world/content/ids';
import { forgeWares } from '#world/features/forge/equipment/wares';
import { growthSupplies } from '#world/features/hero/common/supplies';
import { drawSupplies } from '#world/features/hero/recruit/wares';
import { runeOfQuality } from '#world/features/rune/runes/things';
import { runeSupplies, runeTreasures } from '#world/features/rune/runes/wares';
import { talentSupplies } from '#world/features/rune/talents/wares';
import type { Shop, Ware } from '../goods/Shop';
import { eachDay, eachWeek, ware } from '../goods/Shop';
import { RECOVERIES } from './content';

const LEVEL = Unlock.GOODS_UNLOCK_TYPE_LEVEL;

const pieces = (hero: number, price: number, more: Partial<Ware> = {}) =>
  ware([pieceOf(hero), 10], [Item.heroSoul, price], { limit: 3, ...more });

const heroShop: Shop = {
  type: ShopType.heroes,
  resets: eachDay,
  refresh: { free: 2, recovers: RECOVERIES },
  draws: 3,
  wares: [
    ware([Item.breakthroughStone, 5], [Item.heroSoul, 40], { was: 50, limit: 6 }),
    {
      title: "Trainer's Pack",
      items: [
        [Item.heroExperience, 5000],
        [Item.breakthroughStone, 20],
        [Item.recruitmentScroll, 1],
      ],
      price: [
        [Item.heroSoul, 300],
        [Item.gold, 2000],
      ],
      limit: 2,
    },
    {
      title: 'Pieces of Choice',
      items: [101100, 102100, 103101].map((hero) => [pieceOf(hero), 5]),
      price: [[Item.heroSoul, 500]],
      chooseOne: true,
      limit: 2,
    },
    pieces(105100, 1500, { lock: [LEVEL, 70] }),
    pieces(106100, 1500, { lock: [Unlock.GOODS_UNLOCK_TYPE_VIP_LEVEL, 5] }),
    ware([Item.recruitmentScroll, 1], [Item.heroSoul, 200]),
    ...[101004, 101005, 102202, 103200, 106200, 104201].map((hero) => pieces(hero, 400, { rotates: true })),
  ],
};

const familyShop: Shop = {
  type: ShopType.league,
  resets: eachWeek,
  wares: [
    ware([Item.gold, 20000], [Item.familyCrest, 10], { limit: 7 }),
    ware([Item.recruitmentScroll, 1], [Item.familyCrest, 150], { limit: 5 }),
    ware([Item.breakthroughStone, 50], [Item.familyCrest, 120], { limit: 10 }),
    ware([Item.chestOfTheRoad, 1], [Item.familyCrest, 90], { was: 150, limit: 3 }),
    ware([Item.chestOfChoice, 1], [Item.familyCrest, 600], { limit: 1 }),
    ware([Item.heroChest, 1], [Item.familyCrest, 3000], { limit: 1, lock: [LEVEL, 50] }),
    ware([Item.greaterSeal, 2], [Item.familyCrest, 200], { limit: 2, lock: [Unlock.GOODS_UNLOCK_TYPE_MEDAL_LEV, 2] }),
  ],
};

const supplyShop: Shop = {
  type: ShopType.talents,
  resets: eachDay,
  refresh: { free: 1, recovers: RECOVERIES },
  draws: 2,
  wares: [
    ware([Item.heroExperience, 2000], [Item.gold, 6000], { limit: 10 }),
    ware([Item.breakthroughStone, 10], [Item.gold, 15000], { limit: 5 }),
    ware([Item.smithsHammer, 1], [Item.gold, 30000], { limit: 3 }),
    ware([Item.lesserSeal, 1], [Item.gold, 35000], { was: 50000, limit: 2 }),
    ...[Item.cutRuby, Item.cutSapphire, Item.cutEmerald].map((gem) => ware([gem, 1], [Item.gold, 40000], { limit: 2, rotates: true })),
    ...runeSupplies(),
    ...growthSupplies(),
    ...talentSupplies(),
    ...drawSupplies(),
    // Further wares come here, at the end: see `Ware.id`.
    ware([runeOfQuality(1), 1], [Item.gold, 1000], { limit: 10 }),
  ],
};

const diamondStall: Shop = {
  type: ShopType.ingots,
  resets: eachDay,
  comesUnasked: true,
  wares: [
    ware([Item.recruitmentScroll, 1], [Item.diamonds, 100]),
    ware([Item.breakthroughStone, 50], [Item.diamonds, 120]),
    ware([Item.sixHoursOfGold, 1], [Item.diamonds, 90], { limit: 5 }),
    ware([Item.sixHoursOfLearning, 1], [Item.diamonds, 90], { limit: 5 }),
    ware([Item.greaterSeal, 1], [Item.diamonds, 160], { was: 200, limit: 3 }),
    ware([Item.frostEgg, 1], [Item.diamonds, 1800], { limit: 1 }),
    ...forgeWares(),
    ...runeTreasures(),
  ],
};

const treasureShop: Shop = {
  type: ShopType.treasure,
  resets: eachDay,
  refresh: { free: ZX_GLOBAL.GetShopMaxFreeRefresh(ShopType.treasure) },
  draws: 5,
  wares: [
    ware([Item.breakthroughStone, 20], [Item.diamonds, 30], { was: 60, limit: 1 }),
    ...[
      ware([Item.recruitmentScroll, 2], [Item.diamonds, 150], { was: 200 }),
      ware([Item.heroExperience, 10000], [Item.gold, 25000]),
      ware([Item.twoHoursOfGold, 2], [Item.diamonds, 42], { was: 60 }),
      ware([Item.twoHoursOfLearning, 2], [Item.diamonds, 60]),
      ware([Item.bagOfWonders, 1], [Item.gold, 12000], { was: 20000 }),
      ware([Item.smithsCrate, 1], [Item.gold, 40000]),
      ware([Item.friendshipMedal, 10], [Item.diamonds, 80]),
      ware([Item.cutRuby, 1], [Item.diamonds, 45], { was: 50 }),
      ware([pieceOf(102101), 5], [Item.diamonds, 400], { was: 500 }),
    ].map((find) => ({ ...find, limit: 1, rotates: true })),
  ],
};

export const cityShops: readonly Shop[] = [heroShop, familyShop, supplyShop, diamondStall, treasureShop];
