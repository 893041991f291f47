import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { E_GOODS_UNLOCK_TYPE as Unlock } from '#game/ui/shop/goods/E_GOODS_UNLOCK_TYPE';
import { ShopType } from '#game/ui/shop/goods/ShopType';
import { forgeWares } from '#world/features/forge/equipment/wares';
import { growthSupplies } from '#world/features/hero/common/supplies';
import { runeSupplies, runeTreasures } from '#world/features/rune/runes/wares';
import { talentSupplies } from '#world/features/rune/talents/wares';
import type { Shop, Ware } from '../goods/Shop';
import { eachDay, eachWeek, ware } from '../goods/Shop';
import { Coin, pieceOf, Thing } from '../goods/things';
import { RECOVERIES } from './content';

const { diamonds, gold, heroSouls, league } = Coin;
const LEVEL = Unlock.GOODS_UNLOCK_TYPE_LEVEL;

const pieces = (hero: number, price: number, more: Partial<Ware> = {}) =>
  ware([pieceOf(hero), 10], [heroSouls, price], { limit: 3, ...more });

const heroShop: Shop = {
  type: ShopType.heroes,
  resets: eachDay,
  refresh: { free: 2, recovers: RECOVERIES },
  draws: 3,
  wares: [
    ware([Thing.stone, 10], [heroSouls, 80], { was: 100, limit: 3 }),
    {
      title: "Trainer's Pack",
      items: [
        [Thing.heroExp, 5000],
        [Thing.stone, 20],
        [Thing.scroll, 1],
      ],
      price: [
        [heroSouls, 300],
        [gold, 2000],
      ],
      limit: 2,
    },
    {
      title: 'Pieces of Choice',
      items: [101100, 102100, 103101].map((hero) => [pieceOf(hero), 5]),
      price: [[heroSouls, 500]],
      chooseOne: true,
      limit: 2,
    },
    pieces(105100, 1500, { lock: [LEVEL, 70] }),
    pieces(106100, 1500, { lock: [Unlock.GOODS_UNLOCK_TYPE_VIP_LEVEL, 5] }),
    ware([Thing.scroll, 1], [heroSouls, 200]),
    ...[101004, 101005, 102202, 103200, 106200, 104201].map((hero) => pieces(hero, 400, { rotates: true })),
  ],
};

const familyShop: Shop = {
  type: ShopType.league,
  resets: eachWeek,
  wares: [
    ware([gold, 20000], [league, 10], { limit: 7 }),
    ware([Thing.scroll, 1], [league, 150], { limit: 5 }),
    ware([Thing.stone, 50], [league, 120], { limit: 10 }),
    ware([Thing.roadChest, 1], [league, 90], { was: 150, limit: 3 }),
    ware([Thing.chestOfChoice, 1], [league, 600], { limit: 1 }),
    ware([Thing.heroChest, 1], [league, 3000], { limit: 1, lock: [LEVEL, 50] }),
    ware([Thing.greaterSeal, 2], [league, 200], { limit: 2, lock: [Unlock.GOODS_UNLOCK_TYPE_MEDAL_LEV, 2] }),
  ],
};

const supplyShop: Shop = {
  type: ShopType.talents,
  resets: eachDay,
  refresh: { free: 1, recovers: RECOVERIES },
  draws: 2,
  wares: [
    ware([Thing.heroExp, 2000], [gold, 6000], { limit: 10 }),
    ware([Thing.stone, 10], [gold, 15000], { limit: 5 }),
    ware([Thing.hammer, 1], [gold, 30000], { limit: 3 }),
    ware([Thing.lesserSeal, 1], [gold, 35000], { was: 50000, limit: 2 }),
    ...[Thing.ruby, Thing.sapphire, Thing.emerald].map((gem) => ware([gem, 1], [gold, 40000], { limit: 2, rotates: true })),
    ...runeSupplies(),
    ...growthSupplies(),
    ...talentSupplies(),
  ],
};

const diamondStall: Shop = {
  type: ShopType.ingots,
  resets: eachDay,
  comesUnasked: true,
  wares: [
    ware([Thing.scroll, 1], [diamonds, 100]),
    ware([Thing.stone, 50], [diamonds, 120]),
    ware([Thing.goldOf6Hours, 1], [diamonds, 90], { limit: 5 }),
    ware([Thing.learningOf6Hours, 1], [diamonds, 90], { limit: 5 }),
    ware([Thing.greaterSeal, 1], [diamonds, 160], { was: 200, limit: 3 }),
    ware([Thing.frostEgg, 1], [diamonds, 1800], { limit: 1 }),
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
    ware([Thing.stone, 20], [diamonds, 30], { was: 60, limit: 1 }),
    ...[
      ware([Thing.scroll, 2], [diamonds, 150], { was: 200 }),
      ware([Thing.heroExp, 10000], [gold, 25000]),
      ware([Thing.goldOf2Hours, 2], [diamonds, 42], { was: 60 }),
      ware([Thing.learningOf2Hours, 2], [diamonds, 60]),
      ware([Thing.bagOfWonders, 1], [gold, 12000], { was: 20000 }),
      ware([Thing.smithsCrate, 1], [gold, 40000]),
      ware([Thing.medal, 10], [diamonds, 80]),
      ware([Thing.ruby, 1], [diamonds, 45], { was: 50 }),
      ware([pieceOf(102101), 5], [diamonds, 400], { was: 500 }),
    ].map((find) => ({ ...find, limit: 1, rotates: true })),
  ],
};

export const cityShops: readonly Shop[] = [heroShop, familyShop, supplyShop, diamondStall, treasureShop];
