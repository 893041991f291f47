import { Item } from '#wire/Item';
import { byStep, lookup } from './lookup';

/** The price of refreshing a shop's goods. */
export interface RefreshCost {
  item: number;
  num: number;
}

const secondWay = (item: number, num: number): readonly (RefreshCost | undefined)[] => [undefined, undefined, { item, num }];

/** The currency of each shop, as an item type. */
const SHOP_CURRENCIES = {
  3: Item.gold,
  4: Item.championsCoin,
  5: Item.warToken,
  23: Item.diamonds,
  24: Item.diamonds,
  25: Item.arenaLaurel,
  50: Item.contribution,
  60: Item.diamonds,
  68: Item.heroSoul,
  70: Item.contractSeal,
  152: Item.templeOffering,
  158: Item.thankYouNote,
  159: Item.thankYouNote,
  160: Item.ore,
  161: Item.familyCrest,
  162: Item.spiritDust,
  163: Item.diamonds,
  164: Item.voidShard,
  203: Item.mineScrip,
  207: Item.scholarCoin,
  210: Item.doubloon,
};

const shown = (levels: readonly (readonly [number, number])[]) => byStep(levels, 0);

/** Shops, recharge and VIP. */
export const shopConstants = {
  /** The prices of a refresh, by shop. Index 2 is the price in use. */
  SHOP_REFRESH_COST: {
    1: secondWay(Item.diamonds, 20),
    3: secondWay(Item.diamonds, 50),
    24: secondWay(Item.diamonds, 20),
    25: secondWay(Item.diamonds, 50),
    41: secondWay(Item.diamonds, 50),
    45: secondWay(Item.diamonds, 50),
    49: secondWay(Item.diamonds, 50),
    50: secondWay(Item.diamonds, 50),
    68: secondWay(Item.diamonds, 30),
    160: secondWay(Item.ore, 100),
    205: secondWay(Item.diamonds, 30),
    206: secondWay(Item.diamonds, 50),
  } as Readonly<Record<number, readonly (RefreshCost | undefined)[] | undefined>>,
  GetShopMaxFreeRefresh: lookup({ 24: 3, 41: 3, 45: 3, 49: 3 }, 0),
  /** The item type that a shop takes as payment. */
  GetShopCostItemtype: lookup(SHOP_CURRENCIES, 0),
  /** Prices of goods that are not in the shop table. 63002 is a bundle of ten 63001. */
  GetTmpShopGoodsPrice: lookup({ 63001: 100, 63002: 900 }, 0),
  /** The arena shop changes its goods at the end of this weekday (1 is Monday). */
  PK_SHOP_END_TIME: 7,

  MAX_VIP_LEV: 15,
  /** The value from which servers count a player's recharged diamonds. */
  DEF_EMONEY_TOTAL: 0,
  /** The highest VIP level that is listed, by the player's own level. */
  GetVipShowMax: shown([
    [0, 9],
    [7, 12],
    [10, 15],
  ]),
  ADDRMB_MAX_VIP_LEV: 15,
  GetSvipShopLev: shown([
    [0, 5],
    [4, 9],
    [8, 15],
  ]),

  // Where payment may be hidden, texts say "Refill" for "Recharge". The first letter and the ending stay: "recharged" becomes "refilled".
  CZ_REPLACE_ORG: 'echarg(?:e(?!d))?',
  CZ_REPLACE: 'efill',
  /** Where payment is hidden from beginners, passing this main map reveals it. */
  IOS_PAY_OPEN_MAP: 100011,

  /** Whether prices in money are converted from diamonds, at the rate below. */
  IS_NEED_UNIT_CONVERSION: false,
  DIAMOND_TO_RMB_RATE: 0.1,
  GetUnitByCurrencyForEn: (currency: string): string => (currency && currency !== 'CNY' ? '$' : ' CNY'),

  /** The payment from which the rewards for a first payment are earned. */
  FIRST_PAY_NEED_RMB: 6,
  /** The hero among those rewards, and the skin in their higher tiers. */
  FIRST_PAY_HERO: { card: 100402, skin: 310040201 },
  FUND_NEED_MONEY: 980,
  /** The packages of the four-fold recharge. The last one is marked as recommended. */
  FOUR_RECHARGE_LEV: [1, 2, 3, 4] as readonly number[],
  /** The diamonds to recharge and those that the player gets back, by his VIP level. */
  ReturnGiftByVip: {
    0: { vip: 0, NeedEmoney: 1000, AwardEmoney: 300 },
    5: { vip: 5, NeedEmoney: 5000, AwardEmoney: 1500 },
    10: { vip: 10, NeedEmoney: 20000, AwardEmoney: 6000 },
  } as Readonly<Record<number, { vip: number; NeedEmoney: number; AwardEmoney: number }>>,
  AllDailySinglePay: [20011, 20012, 20013, 20014, 20015, 20081, 20056, 20057] as readonly number[],
  /** The daily packages of a distribution channel. */
  GetDailyBuyGiftBySdk: (_sdkType: number): readonly number[] => [20011, 20012, 20013, 20014, 20015],
  /** The price of opening the diamond box for the n-th time in a day. */
  GetEmoneyBoxCost: lookup(
    {
      1: { type: Item.diamonds, num: 10 },
      2: { type: Item.diamonds, num: 20 },
      3: { type: Item.diamonds, num: 50 },
      4: { type: Item.diamonds, num: 100 },
      5: { type: Item.diamonds, num: 200 },
    },
    undefined,
  ),
};
