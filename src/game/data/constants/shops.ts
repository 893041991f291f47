import { byStep, lookup } from './lookup';

/** A way to pay for a refresh. */
export interface RefreshCost {
  item: number;
  num: number;
}

const DIAMONDS = 100;

/** Only the second way is there for most shops. */
const secondWay = (item: number, num: number): readonly (RefreshCost | undefined)[] => [undefined, undefined, { item, num }];

/** Item types, by shop. */
const SHOP_CURRENCIES = {
  3: 101,
  4: 1071002,
  5: 1071003,
  23: DIAMONDS,
  24: DIAMONDS,
  25: 105,
  50: 107,
  60: DIAMONDS,
  68: 103,
  70: 14,
  152: 1071004,
  158: 1071005,
  159: 1071005,
  160: 59,
  161: 1071001,
  162: 112,
  163: DIAMONDS,
  164: 131,
  203: 1066001,
  207: 1066002,
  210: 1066003,
};

const shown = (levels: readonly (readonly [number, number])[]) => byStep(levels, 0);

/** Shops, recharge and VIP. */
export const shopConstants = {
  /** The ways to pay for a refresh, by shop; the second one is the usual. */
  SHOP_REFRESH_COST: {
    1: secondWay(DIAMONDS, 20),
    3: secondWay(DIAMONDS, 50),
    24: secondWay(DIAMONDS, 20),
    25: secondWay(DIAMONDS, 50),
    41: secondWay(DIAMONDS, 50),
    45: secondWay(DIAMONDS, 50),
    49: secondWay(DIAMONDS, 50),
    50: secondWay(DIAMONDS, 50),
    68: secondWay(DIAMONDS, 30),
    160: [undefined, { item: DIAMONDS, num: 50 }, { item: 59, num: 100 }],
    205: secondWay(DIAMONDS, 30),
    206: secondWay(DIAMONDS, 50),
  } as Readonly<Record<number, readonly (RefreshCost | undefined)[] | undefined>>,
  GetShopMaxFreeRefresh: lookup({ 24: 3, 41: 3, 45: 3, 49: 3 }, 0),
  /** What a shop takes. */
  GetShopCostItemtype: lookup(SHOP_CURRENCIES, 0),
  /** 63002 is ten of 63001. */
  GetTmpShopGoodsPrice: lookup({ 63001: 100, 63002: 900 }, 0),
  /** The weekday, from Monday 1 to Sunday 7, at whose end the arena shop changes its goods. */
  PK_SHOP_END_TIME: 7,

  MAX_VIP_LEV: 15,
  /** Servers begin to count recharged diamonds here. */
  DEF_EMONEY_TOTAL: 0,
  /** How far ahead a VIP level sees. */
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

  // Words that speak of paying, and what stands there while nobody can pay.
  CZ_REPLACE_ORG: '[Rr]echarg(?:ed|ing|es|e)|[Tt]op[ -]?up',
  CZ_REPLACE: 'collect',
  /** The main map from which paying opens where it is hidden at first. */
  IOS_PAY_OPEN_MAP: 100011,

  /** Prices in the player's money are worked out from diamonds. */
  IS_NEED_UNIT_CONVERSION: false,
  DIAMOND_TO_RMB_RATE: 0.1,
  GetUnitByCurrencyForEn: (currency: string): string => (currency && currency !== 'CNY' ? '$' : ' CNY'),

  /** From which the first-pay rewards count as paid. */
  FIRST_PAY_NEED_RMB: 6,
  /** The hero that the first tier brings, and the skin that the higher ones add. */
  FIRST_PAY_HERO: { card: 100402, skin: 310040201 },
  FUND_NEED_MONEY: 980,
  /** Offers of the four-fold recharge; the recommended one stands last. */
  FOUR_RECHARGE_LEV: [1, 2, 3, 4] as readonly number[],
  /** Diamonds to buy and to get back, by the VIP level from which they are offered. */
  ReturnGiftByVip: {
    0: { vip: 0, NeedEmoney: 1000, AwardEmoney: 300 },
    5: { vip: 5, NeedEmoney: 5000, AwardEmoney: 1500 },
    10: { vip: 10, NeedEmoney: 20000, AwardEmoney: 6000 },
  } as Readonly<Record<number, { vip: number; NeedEmoney: number; AwardEmoney: number }>>,
  AllDailySinglePay: [20011, 20012, 20013, 20014, 20015, 20081, 20056, 20057] as readonly number[],
  /** The same for one channel, in place of the table's. */
  GetDailyBuyGiftBySdk: (_sdkType: number): readonly number[] => [20011, 20012, 20013, 20014, 20015],
  /** What the n-th use of the diamond box costs on one day. */
  GetEmoneyBoxCost: lookup(
    {
      1: { type: DIAMONDS, num: 10 },
      2: { type: DIAMONDS, num: 20 },
      3: { type: DIAMONDS, num: 50 },
      4: { type: DIAMONDS, num: 100 },
      5: { type: DIAMONDS, num: 200 },
    },
    undefined,
  ),
};
