import { Item } from '#wire/Item';
import { byStep, lookup } from './lookup';

const recruits = ['', 'Water', 'Fire', 'Wind', 'Thunder', 'Light', 'Dark'];
/** The draws that bring heroes of one camp only, each with its camp. */
const campDraws: readonly (readonly [kind: number, camp: number])[] = [
  [3, 1],
  [4, 2],
  [5, 3],
  [6, 4],
  [7, 5],
  [9, 6],
];

/** Draws, wheels and raffles. Times are in milliseconds. */
export const drawConstants = {
  /** Team level that unlocks the ten-draw. */
  OPEN_LEV_LOTTERY_RMB: 10,
  LOTTERY_HALF_PRICE_VIP: 3,
  LOTTERY_RECRUIT_CARDHEAD: 'item_47_png',
  /** Effects that play before a draw's result shows. */
  LOTTERY_SHOW_EFT: [] as readonly { comp: string; eft: string; playcount: number; time: number }[],
  /** The result shows after this time even if its pictures have not loaded. */
  LOTTERY_SHOW_L2: 3000,
  // Delays after a hero appears: before the effect of his quality, before his first star, and between two stars.
  LOTTERY_CHOUKA_ZC: 200,
  LOTTERY_STAR_DELAY: 300,
  LOTTERY_STAR_GAP: 120,
  CAMP_LOTTERY_SHOW: Object.fromEntries(
    campDraws.map(([kind, camp]) => [kind, { name: recruits[camp], img: `cardimg_10${camp}100_png`, img_camp: `ywbg091_${camp}_png` }]),
  ) as Readonly<Record<number, { name: string; img: string; img_camp: string }>>,
  GET_OPEN_LUCK_BOX_GOODS_ID: (_box: number): number => 0,

  // The soul stone wheel. A spin costs wheel tokens.
  STONE_LOTTERY_MAX_STAR: 5,
  STONE_LOTTERY_LEV_UP_COST_TIMES: 10,
  GetLotteryStoneStarToItemNum: lookup({ 0: 1, 1: 1, 2: 2, 3: 3, 4: 5 }, 0),
  STONE_STAR_INTEGRAL: [0, 10, 30, 80, 200, 500] as readonly number[],
  /** The price of one bundle of wheel tokens, in diamonds. */
  STONE_LOTTERY_GET_STONE_PRICE: 100,
  /** How many items the next bundle holds, by the bundles already bought. */
  BuyLotteryStoneStarToItemNum: byStep(
    [
      [0, 10],
      [3, 5],
    ],
    0,
  ),
  /** The discount on the next bundle in tenths, by the bundles already bought: 5 is half price. */
  BuyLotteryStoneStarToDisCount: byStep(
    [
      [0, 5],
      [3, 0],
    ],
    0,
  ),
  STONE_LOTTERY_BUY_DISCOUNT_TIMES: 3,

  // The lucky cat: price in diamonds and VIP level needed, by the spins already made.
  CAT_MAX_NUM: 8,
  GetCatCost: lookup({ 0: 50, 1: 100, 2: 200, 3: 400, 4: 800, 5: 1500, 6: 3000, 7: 5000 }, 0),
  GetCatVipNeed: lookup({ 3: 3, 4: 3, 5: 5, 6: 7, 7: 9 }, 0),
  /** After so many spins, the next one needs another VIP level. After the last spin there is no next one, and no level. */
  CAT_NORMAL_SHOW_VIP: [3, 5, 6, 7, 8] as readonly number[],

  MAGIC_ACT_CFG: {
    lottery_gift_id: 6900201,
    lottery_gift_item: 6900202,
    lottery_cost_item: Item.callingStone,
    lottery_cost_num: 1,
    lottery_extra_times: 10,
  },

  /** How many skins the player chooses for the board, by round from 0. */
  GetSkinChoiceNum: byStep(
    [
      [0, 3],
      [3, 4],
      [7, 5],
    ],
    0,
  ),
  /** The rounds, from 1, in which that number changes. */
  SKIN_LOTTERY_ADDNUM_ARR: [1, 4, 8] as readonly number[],

  WISH_LOTTERY_DATA: {
    /** Every so many draws bring an ordinary prize. */
    normal_award_base_num: 10,
    /** How the chance of the main prize is described while the player has made fewer than `num` draws. */
    arr: [
      { num: 50, des: 'Low chance' },
      { num: 100, des: 'Good chance' },
      { num: 200, des: 'High chance' },
    ] as readonly { num: number; des: string }[],
  },
  /** A ten-draw is celebrated when it brings at least `num` of one of these items. */
  WISH_LOTTERY_HEIGHT_QUA_ARR: [2032, 2033, 2028, 2029, 2030, 2031].map((itemType) => ({ itemType, num: 50 })) as readonly {
    itemType: number;
    num: number;
  }[],

  ACT_LUCKBOX_TOPTENZ_NEED: 4,
  ACT_LUCKBOX_ITEM1: [Item.twilightSSR, Item.ssrHero, Item.srHero, Item.hurHero] as readonly number[],
  ACT_LUCKBOX_ITEM2: [Item.twilightSSR, Item.ssrHero, Item.srHero, Item.hurHero] as readonly number[],
  ACT_LUCKBOX_ITEM_TAG1: [Item.twilightSSR, Item.ssrHero] as readonly number[],
  ACT_LUCKBOX_ITEM_TAG2: [Item.twilightSSR, Item.ssrHero] as readonly number[],
  /** Eggs on a board; they are numbered from 1. */
  EGG_TIME_MAX: 9,
};
