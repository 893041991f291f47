/** The wares of the modes' shops. */

import { E_GOODS_UNLOCK_TYPE as Unlock } from '#game/ui/shop/goods/E_GOODS_UNLOCK_TYPE';
import { ShopType } from '#game/ui/shop/goods/ShopType';
import { Item } from '#wire/Item';
import { pieceOf } from '#world/content/ids';
import { evolutions } from '#world/features/eudemon/evolution/content';
import { AWAKENING_STONE, HEART_CRYSTAL } from '#world/features/eudemon/growth/content';
import { INSCRIPTION_DUST } from '#world/features/rune/inscriptions/things';
import { VOID_ORE, VOID_THREAD } from '#world/features/rune/wicked/things';
import { BINDING_FLAME, FREE_FLAME, recipeCase } from '#world/features/rune/wickedMaking/things';
import type { Shop, Ware } from '../goods/Shop';
import { eachDay, eachWeek, ware } from '../goods/Shop';

type Line = readonly [itemType: number, amount: number, price: number, limit: number, more?: Partial<Ware>];

const pricedIn = (coin: number, lines: readonly Line[]): Ware[] =>
  lines.map(([itemType, amount, price, limit, more]) => ware([itemType, amount], [coin, price], { limit, ...more }));

/** A shop that offers more wares step by step: the `first` ones from the start, and two more with each step. */
export interface Shelves {
  readonly wares: readonly Ware[];
  readonly first: number;
  /** The condition of each step: a map that must be passed, or a guild level. */
  readonly steps: readonly number[];
}

export const WARES_A_STEP = 2;

/** The wares that a step adds. */
export const waresOfStep = ({ wares, first }: Shelves, step: number): readonly Ware[] =>
  wares.slice(first + step * WARES_A_STEP, first + (step + 1) * WARES_A_STEP);

export const openWares = ({ wares, first, steps }: Shelves, isReached: (step: number) => boolean): readonly Ware[] =>
  wares.slice(0, first + WARES_A_STEP * steps.filter(isReached).length);

export const arenaShelves: Shelves = {
  first: 6,
  steps: [100010, 100025, 100040],
  wares: pricedIn(Item.arenaLaurel, [
    [Item.breakthroughStone, 50, 200, 1, { was: 250 }],
    [Item.recruitmentScroll, 2, 400, 1],
    [Item.sixHoursOfGold, 1, 180, 1],
    [Item.sixHoursOfLearning, 1, 180, 1],
    [pieceOf(101005), 10, 500, 1],
    [pieceOf(103200), 10, 500, 1],
    [Item.smithsCrate, 1, 300, 1],
    [Item.cutRuby, 2, 360, 1, { was: 400 }],
    [pieceOf(102102), 10, 1500, 1],
    [Item.chestOfChoice, 1, 900, 1],
    [pieceOf(105100), 10, 2500, 1],
    [Item.heroChest, 1, 5000, 1],
  ]),
};

export const guildShelves: Shelves = {
  first: 6,
  steps: [3, 6, 9],
  wares: pricedIn(Item.contribution, [
    [Item.breakthroughStone, 40, 150, 1],
    [Item.recruitmentScroll, 1, 180, 1, { was: 300 }],
    [Item.heroExperience, 20000, 200, 1],
    [Item.twoHoursOfGold, 2, 120, 1],
    [Item.smithsHammer, 2, 240, 1],
    [pieceOf(102202), 10, 500, 1],
    [Item.cutSapphire, 2, 380, 1],
    [Item.chestOfTheRoad, 1, 260, 1],
    [Item.greaterSeal, 1, 420, 1, { was: 600 }],
    [pieceOf(101101), 10, 1500, 1],
    [Item.emberEgg, 1, 3200, 1],
    [pieceOf(106100), 10, 2500, 1],
  ]),
};

export const contractShelves: Shelves = {
  first: 6,
  steps: [2700010, 2700020, 2700030],
  wares: pricedIn(Item.contractSeal, [
    [Item.breakthroughStone, 100, 30, 1],
    [Item.recruitmentScroll, 3, 45, 1, { was: 60 }],
    [Item.aDayOfGold, 1, 50, 1],
    [Item.sixHoursOfLearning, 2, 35, 1],
    [Item.cutEmerald, 3, 40, 1],
    [Item.friendshipMedal, 20, 25, 1],
    [pieceOf(103102), 10, 120, 1],
    [Item.chestOfChoice, 1, 80, 1],
    [pieceOf(100402), 10, 200, 1],
    [Item.frostEgg, 1, 260, 1],
    [pieceOf(100500), 10, 200, 1],
    [Item.heroChest, 1, 400, 1],
  ]),
};

export const oreShop: Shop = {
  type: ShopType.ore,
  resets: eachDay,
  refresh: { free: 1 },
  wares: [
    ...pricedIn(Item.ore, [
      [Item.gold, 10000, 40, 3],
      [Item.breakthroughStone, 10, 50, 2],
      [Item.smithsHammer, 1, 80, 1, { was: 100 }],
      [Item.cutRuby, 1, 100, 1],
      [Item.cutSapphire, 1, 100, 1],
    ]),
    ware([Item.cutEmerald, 2], [Item.diamonds, 90], { limit: 1 }),
  ],
};

const afterHelping = (type: Unlock, times: number): Partial<Ware> => ({ lock: [type, times] });

export const plainShops: readonly Shop[] = [
  {
    type: ShopType.helpTotal,
    resets: eachWeek,
    wares: pricedIn(Item.thankYouNote, [
      [Item.friendshipMedal, 10, 20, 5],
      [Item.recruitmentScroll, 1, 40, 5],
      [Item.breakthroughStone, 50, 50, 5],
      [Item.smithsCrate, 1, 80, 1, afterHelping(Unlock.GOODS_UNLOCK_TYPE_HELP_TOTAL, 10)],
      [Item.chestOfChoice, 1, 150, 1, afterHelping(Unlock.GOODS_UNLOCK_TYPE_HELP_TOTAL, 30)],
      [Item.heroChest, 1, 600, 1, afterHelping(Unlock.GOODS_UNLOCK_TYPE_HELP_TOTAL, 100)],
    ]),
  },
  {
    type: ShopType.helpWeekly,
    resets: eachWeek,
    wares: pricedIn(Item.thankYouNote, [
      [Item.gold, 20000, 10, 3],
      [Item.heroExperience, 10000, 10, 3],
      [Item.bagOfWonders, 1, 15, 2, { was: 30 }],
      [Item.chestOfTheRoad, 1, 30, 1, afterHelping(Unlock.GOODS_UNLOCK_TYPE_HELP_WEEKLY, 3)],
      [Item.recruitmentScroll, 2, 60, 1, afterHelping(Unlock.GOODS_UNLOCK_TYPE_HELP_WEEKLY, 5)],
      [Item.diamonds, 100, 80, 1, afterHelping(Unlock.GOODS_UNLOCK_TYPE_HELP_WEEKLY, 10)],
    ]),
  },
  {
    type: ShopType.camps,
    resets: eachWeek,
    wares: pricedIn(
      Item.templeOffering,
      [101100, 101102, 102100, 102101, 103100, 103101, 104100, 104101, 105100, 106100].map((hero) => [pieceOf(hero), 10, 300, 3]),
    ),
  },
  {
    type: ShopType.eudemons,
    resets: eachWeek,
    wares: pricedIn(Item.spiritDust, [
      [Item.emberEgg, 1, 2000, 1],
      [Item.frostEgg, 1, 1600, 1, { was: 2000 }],
      [Item.smithsHammer, 1, 60, 20],
      [Item.lesserSeal, 1, 80, 10],
      [Item.greaterSeal, 1, 200, 5],
      [Item.gold, 50000, 50, 5],
      [Item.groveEgg, 1, 2400, 1],
      [Item.stormEgg, 1, 4000, 1],
      ...[1, 2, 3].map((finer) => [Item.smithsHammer + finer, 1, 60 + 40 * finer, 5] as const),
      [AWAKENING_STONE, 5, 300, 4],
      [HEART_CRYSTAL, 5, 200, 10],
      ...evolutions.map(({ itemType, slot }) => [itemType, 1, 1000 * slot, 1] as const),
    ]),
  },
  {
    type: ShopType.wickedEquip,
    resets: eachWeek,
    wares: pricedIn(Item.voidShard, [
      [Item.smithsCrate, 1, 120, 5],
      [Item.cutRuby, 1, 60, 10],
      [Item.cutSapphire, 1, 60, 10],
      [Item.cutEmerald, 1, 60, 10],
      [Item.aDayOfGold, 1, 240, 2, { was: 300 }],
      [Item.chestOfChoice, 1, 500, 1],
      [VOID_ORE, 20, 40, 20],
      [VOID_THREAD, 4, 30, 20],
      [INSCRIPTION_DUST, 20, 40, 20],
      [BINDING_FLAME, 2, 80, 5],
      [FREE_FLAME, 2, 160, 2],
      [recipeCase(200), 1, 100, 1],
      [recipeCase(250), 1, 600, 1],
    ]),
  },
  ...[
    [ShopType.serverPK, Item.championsCoin, 105100],
    [ShopType.serverBattle, Item.warToken, 106100],
  ].map(([type, coin, hero]) => ({
    type,
    resets: eachWeek,
    wares: pricedIn(coin, [
      [pieceOf(hero), 10, 1200, 3],
      [Item.recruitmentScroll, 1, 150, 10],
      [Item.breakthroughStone, 100, 240, 5, { was: 300 }],
      [Item.aDayOfGold, 1, 400, 2],
      [Item.chestOfChoice, 1, 600, 2],
      [Item.heroChest, 1, 4000, 1, { lock: [Unlock.GOODS_UNLOCK_TYPE_LEVEL, 60] }],
    ]),
  })),
];
