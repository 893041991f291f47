/** Groups of gains that belong to one certain place, and how they are shown. All other groups have no name here. */
export const GainGroup = {
  godKingContract: 6, // God-king contract claim: popup; else sweep list; else flying notices
  itemUse: 23, // Item use, purchases and most others: flying notices, or the popup while several items are in use
  firstRecharge: 43, // Recharge window: the rewards of the first recharge
  mail: 44, // Mail attachments in the mail window
  offlineIncome: 66, // Offline income window, show type 1
  campDraw: 63, // Cached; the camp temple shows it
  unshown: 78, // Nothing: a result of its own shows it, such as that of a draw
  popup: 128, // Reward popup: recovery, temples, packs and all activities
  luckBoxPick: 76, // Luck box window when picking; always flying notices
  itemCompose: 117, // Added to the reward popup, opened
  redEnvelope: 135, // Red-envelope window, first entry
  luckBox: 137, // Luck box window
  offlineBox: 140, // Opened box: offline income window, show type 2, 3 or 0
  soldEquipment: 144, // Bag window: returns of sold equipment
  monthSign: 154, // Month sign-in page
  equipCompound: 178, // Reward popup after a delay (equipment compound)
  cached: 180, // Cached until a result shows it, such as that of hatching
  oreVein: 187, // Ore-vein income: offline income window, type 5, own list
  expeditionBox: 189, // Expedition box animation
  talentMelting: 190, // Reward popup (guild talent melting)
  randomGift: 191, // Random gift animation
  criticalCompound: 196, // Cached; equipment compound window marks a critical result
  stoneLottery: 206, // Stone lottery wheel
  guildRedPackage: 211, // Not shown: the opened package lets the share fly
  fortuneCat: 213, // Fortune cat: told by `Evt.fortuneCatItemsArrived`
  diceSteps: 217, // Dice game: step rewards
  diceEvents: 218, // Dice game: event rewards
  superFlop: 222, // Weekend poker cards, and flying notices
  newServerLottery: 224, // Open-service carnival animation
  roguelikeResult: 250, // Roguelike result window
  roguelikeBag: 252, // Roguelike: gains of the temporary bag count here; then flying notices
  roguelikeBattle: 254, // Roguelike: kept for the battle result
  talentVow: 100000001, // Reward popup
} as const;
