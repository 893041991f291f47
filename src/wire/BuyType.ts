/**
 * What players buy again and again, mostly for diamonds: the type in `CreateSacrifice`, and in the prices of `s_sacrifice_price`. The types
 * that only `WndTipBuyTimes` sells stand there.
 */
export const BuyType = {
  goldTouch: 1,
  quickFight: 4,
  voyageRefresh: 33,
  heroPlaces: 34, // In the bag
  equipmentPlaces: 35, // In the bag
  dailyDungeon2: 36,
  dailyDungeon3: 37,
  dailyDungeon1: 38,
  crystalSlot: 40, // Paid with crystal keys
  dailyDungeon4: 41,
  dailyDungeon5: 42,
  familyKingLadder: 44,
  leagueBattle: 45,
  leagueBoss: 46,
  rouletteRefresh: 47, // Every paid refresh costs the second price
  voyageAdvanceCard: 48,
  voyageSuperCard: 49,
  dailyDungeon6: 50,
  holyLand: 51,
  guildHelp: 52,
  dailyDungeon7: 53,
  voyageEpicCard: 54,
  voyageLegendCard: 55,
  voyageUltimateCard: 56,
  trialTowerSweep: 57,
  eudemonPlaces: 58, // In the bag
  eudemonName: 59,
  luckBox: 60,
  rapidMining: 61,
  guildBattleInspiration: 62,
  hardExpeditionBox: 63,
  easyExpeditionBox: 64,
  kataPlace: 65, // The n-th purchase opens place n of the bag
  kataBox: 67,
  ancientTempleSweep: 68,
  eudemonArenaOffer: 69,
  roguelikeRevival: 70, // Paid with void coins
  soulTreePack: 74,
  talentBoxPack: 75,
  magicCallPack: 76,
  wishPack: 77,
} as const;
