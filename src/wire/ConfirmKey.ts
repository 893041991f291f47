/** Questions that a player can switch off for the day. */
export const ConfirmKey = {
  paidPurchase: 12, // Start a paid purchase
  fourFoldRecharge: 13, // Four-fold recharge: buy a package that is not recommended
  payWithDiamonds: 25, // Pay bound diamonds and diamonds for the rest
  heroDraw: 29, // Hero draw paid with the cost item
  guildBossTicket: 30, // Guild boss fight with a ticket
  attackGuildMate: 32, // Attack a fort held by a guild mate
  refreshOreShop: 33, // Paid refresh of the ore (talent) shop
  reSignDay: 35, // Re-sign a login day
  voyageForDiamonds: 38, // Voyage: finish for diamonds
  voyageSpeedUp: 39, // Voyage: finish with a speed-up item
  leaveBattle: 40, // Leave a trial-tower or biography battle
  talentSkillDrop: 41, // Talent swap: drop a rolled master skill
  talentRoll: 42, // Talent swap: pay for a roll
  ratedRuneAsMaterial: 44, // Use a rated rune as material
  lotteryForDiamonds: 45, // Activity lottery draw for diamonds
  surprisedGift: 46, // Buy a surprised gift
  dragonAttackItem: 47, // Evil dragon: attack with an item
  puzzlePiece: 48, // Puzzle gift: open a further piece
  lowFrameRate: 49, // Switch to the low frame rate
  stoneFreeSpin: 50, // Stone lottery: free spin
  stoneBundle: 51, // Stone lottery: buy a bundle
  contributionWithoutGuild: 55, // Claim guild contribution without a guild
  guildBattle: 56, // Guild battle: the question of string 320000483
  swallowAwakened: 57, // Swallow an awakened eudemon
  fuseAwakened: 58, // Fuse an awakened eudemon
  diceWithoutPack: 59, // Dice game: throw without the pack
  serverBattleRevival: 61, // Server battle: buy the items for a revival
  voidTowerOverflow: 62, // Void tower: information points would overflow
  freeTimeLimitedPiece: 63, // Take a time-limited piece for free
  skinLotteryReset: 64, // Skin lottery: reset the candidates
  refreshArenaShop: 65, // Paid refresh of the arena shop
  refreshShopTab1: 66, // Paid refresh, first tab of the shop window (shop 68)
  refreshShopTab2: 67, // Paid refresh, second tab of the shop window
  refreshShopTab3: 68, // Paid refresh, third tab of the shop window (shop 3)
  refreshShopTab4: 69, // Paid refresh, fourth tab of the shop window
  specialPriceEudemon: 70, // Buy the special-price eudemon pack
  absentPartner: 71, // Private chat line to a partner who is offline
} as const;
