/** Activities that the server only announces to give a page a tab. They have no reward lines and no progress. */
export const SpareAct = {
  giftCode: 7100,
  strategy: 7101,
  privacyPolicy: 7102,
  /** Unlike the others, this activity has a task for each day. */
  heroTasks: 7120,
  doubleEarnings: 7130,
  springAuction: 7131,
  /** The page of the login order. */
  loginOrder: 7200,
  /** The tabs of packs whose real activities have other pages. */
  soulTreeRecharge: 7215,
  soulTreeBuy: 7216,
  arcaneRecharge: 7217,
  talentBoxGift: 7218,
  magicRecharge: 7219,
  magicLotteryGift: 7220,
  weekendPackage: 7221,
  /** Only its table row is used, for the look of the surprise offers' tabs. */
  surpriseGifts: 7222,
  /** The daily packs of the cyclic activities. */
  smallDailyPack: 7223,
  largeDailyPack: 7224,
  grandDailyPack: 7225,
  /** Tabs of packs that are sold in tiers, each for a range of activities. */
  eudemonTiers: 7235,
  firstElementTiers: 7236,
  lastElementTiers: 7239,
  firstHeroTiers: 7240,
  lastHeroTiers: 7241,
  /** The goals for a whole cycle, and those for a single day. */
  cyclicRecharge: 7242,
  dailyRecharge: 7243,
  dailySpending: 7244,
} as const;
