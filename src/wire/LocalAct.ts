/** Activities that the client knows by itself; the server announces none of them. */
export const LocalAct = {
  monthSignSeries: 101000000, // Month sign-in (series id, red dot `MonthSignFlag`)
  growthFund: 101000003, // Growth fund (red dot `GrowthFlag`)
  goldTouch: 101000006,
  share: 101000009,
  publicNotice: 101000010, // Public notice, window 788
  preNotice: 101000011, // Pre-notice, window 787
  levelGiftShop: 101000014, // Level-gift shop (red dot `ActLevGiftFlag`)
  lottery1: 101000015, // Activity lottery
  lottery2: 101000016, // Activity lottery
  lottery205: 101000019, // Activity lottery 205
  lottery206: 101000020, // Activity lottery 206
  quickFightCard1: 101000032, // Quick-fight privilege card 1
  voyageAdvanceCard: 101000033, // Voyage advance privilege card
  monthSign: 101000034, // Month sign-in page, window 784
  monthCard: 101000035, // Month card, window 693
  vipGiftShop: 101000037, // VIP gift shop, window 695
  voyageSuperCard: 101000043, // Voyage super privilege card
  quickFightCard2: 101000045, // Quick-fight privilege card 2
  eudemonWeekCards: 101000046, // Eudemon week cards, window 692
  voyageEpicCard: 101000060, // Voyage epic-refresh privilege card
  voyageLegendCard: 101000061, // Voyage legend-refresh privilege card
  voyageUltimateCard: 101000062, // Voyage ultimate-refresh privilege card
  weekCard3: 101000063, // Week card 3, window 690
  weekCard4: 101000064, // Week card 4, window 690
  searchSign: 101000065, // Search sign-in, window 674
  stoneShop: 101000066, // Stone shop of the stone lottery
  kataCard: 101000067, // Kata privilege card
  superFlop: 101000068, // Weekend super flop (red dot `PokerCardsFlag`)
  welfareGuide: 101000069, // Welfare guide page, window 735
  voidWeekCard: 101000070, // Void week card, window 691
  elementTower: 101000093, // Element tower activity, window 390
  rewardOrders: 102000000, // Reward orders (hub red dot)
  dailyTasks: 102000001, // Daily tasks (achievements window)
} as const;
