import { byStep, lookup } from './lookup';

const recruits = ['', 'Water', 'Fire', 'Wind', 'Thunder', 'Light', 'Dark'];
/** Kinds of camp draws, with the camp of the heroes in them. */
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
  /** Team level that opens the draws of many heroes at once. */
  OPEN_LEV_LOTTERY_RMB: 10,
  LOTTERY_HALF_PRICE_VIP: 3,
  LOTTERY_RECRUIT_CARDHEAD: 'item_47_png',
  /** Effects on the way to a draw's result. */
  LOTTERY_SHOW_EFT: [] as readonly { comp: string; eft: string; playcount: number; time: number }[],
  /** The longest wait for the result's pictures. */
  LOTTERY_SHOW_L2: 3000,
  /** From a hero's appearance to the effect of its quality, then to its stars. */
  LOTTERY_CHOUKA_ZC: 200,
  LOTTERY_STAR_DELAY: 300,
  LOTTERY_STAR_GAP: 120,
  CAMP_LOTTERY_SHOW: Object.fromEntries(
    campDraws.map(([kind, camp]) => [kind, { name: recruits[camp], img: `cardimg_10${camp}100_png`, img_camp: `ywbg091_${camp}_png` }]),
  ) as Readonly<Record<number, { name: string; img: string; img_camp: string }>>,
  GET_OPEN_LUCK_BOX_GOODS_ID: (_box: number): number => 0,

  // Soul stones: stars, points and prices. Items 113 are what a spin costs.
  STONE_LOTTERY_MAX_STAR: 5,
  STONE_LOTTERY_LEV_UP_COST_TIMES: 10,
  GetLotteryStoneStarToItemNum: lookup({ 0: 1, 1: 1, 2: 2, 3: 3, 4: 5 }, 0),
  STONE_STAR_INTEGRAL: [0, 10, 30, 80, 200, 500] as readonly number[],
  /** Of one bundle, in diamonds. */
  STONE_LOTTERY_GET_STONE_PRICE: 100,
  /** Stones in the next bundle: the first bundles hold more. */
  BuyLotteryStoneStarToItemNum: byStep(
    [
      [0, 10],
      [3, 5],
    ],
    0,
  ),
  /** Tenths off the next bundle. */
  BuyLotteryStoneStarToDisCount: byStep(
    [
      [0, 5],
      [3, 0],
    ],
    0,
  ),
  STONE_LOTTERY_BUY_DISCOUNT_TIMES: 3,

  // The lucky cat: prices by the spins made.
  CAT_MAX_NUM: 8,
  GetCatCost: lookup({ 0: 50, 1: 100, 2: 200, 3: 400, 4: 800, 5: 1500, 6: 3000, 7: 5000 }, 0),
  GetCatVipNeed: lookup({ 3: 3, 4: 3, 5: 5, 6: 7, 7: 9 }, 0),
  /** Spins at which the level that it asks for changes. */
  CAT_NORMAL_SHOW_VIP: [3, 5, 6, 7] as readonly number[],

  MAGIC_ACT_CFG: {
    lottery_gift_id: 6900201,
    lottery_gift_item: 6900202,
    lottery_cost_item: 117,
    lottery_cost_num: 1,
    lottery_extra_times: 10,
  },

  /** How many skins are chosen in a round of the board, from 0, and the rounds, from 1, at which that changes. */
  GetSkinChoiceNum: byStep(
    [
      [0, 3],
      [3, 4],
      [7, 5],
    ],
    0,
  ),
  SKIN_LOTTERY_ADDNUM_ARR: [1, 4, 8] as readonly number[],

  WISH_LOTTERY_DATA: {
    /** Draws until the next ordinary prize. */
    normal_award_base_num: 10,
    /** What is said of a main prize below a number of draws. */
    arr: [
      { num: 50, des: 'Low chance' },
      { num: 100, des: 'Good chance' },
      { num: 200, des: 'High chance' },
    ] as readonly { num: number; des: string }[],
  },
  /** A ten-draw with this much of one of these counts as a good one. */
  WISH_LOTTERY_HEIGHT_QUA_ARR: [2032, 2033, 2028, 2029, 2030, 2031].map((itemType) => ({ itemType, num: 50 })) as readonly {
    itemType: number;
    num: number;
  }[],

  ACT_LUCKBOX_TOPTENZ_NEED: 4,
  ACT_LUCKBOX_ITEM1: [4010, 4011, 4012, 4013] as readonly number[],
  ACT_LUCKBOX_ITEM2: [4010, 4011, 4012, 4013] as readonly number[],
  ACT_LUCKBOX_ITEM_TAG1: [4010, 4011] as readonly number[],
  ACT_LUCKBOX_ITEM_TAG2: [4010, 4011] as readonly number[],
  /** Places on an egg board, from 1. */
  EGG_TIME_MAX: 9,
};
