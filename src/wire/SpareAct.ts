/** Activities that the server announces only so that a page has a tab. They have no lines and no progress. */
export const SpareAct = {
  giftCode: 7100,
  strategy: 7101,
  privacyPolicy: 7102,
  /** Unlike the others, it has a task for each day. */
  heroTasks: 7120,
  doubleEarnings: 7130,
  springAuction: 7131,
  /** The login order's own page. */
  loginOrder: 7200,
  /** The tabs of packs whose own activities have another page. */
  soulTreeRecharge: 7215,
  soulTreeBuy: 7216,
  arcaneRecharge: 7217,
  talentBoxGift: 7218,
  magicRecharge: 7219,
  magicLotteryGift: 7220,
  weekendPackage: 7221,
  /** Only a row, which gives the tabs of the surprise offers their look. */
  surpriseGifts: 7222,
  /** The daily packs of the cyclic activities. */
  smallDailyPack: 7223,
  largeDailyPack: 7224,
  grandDailyPack: 7225,
  /** Packs that are sold in tiers, by ranges of activities. */
  eudemonTiers: 7235,
  firstElementTiers: 7236,
  lastElementTiers: 7239,
  firstHeroTiers: 7240,
  lastHeroTiers: 7241,
  /** Goals that add up over a cycle, and over a day. */
  cyclicRecharge: 7242,
  dailyRecharge: 7243,
  dailySpending: 7244,
} as const;
