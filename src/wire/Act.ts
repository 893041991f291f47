/** Activities that several features of the client name. One that only its own pages name is a constant there. */
export const Act = {
  firstRechargeBonus: 158, // Packages are worth more until the first recharge
  rapidPassPaid: 167, // The paid track of the pass for quick fights
  firstPay: 272, // The first tier of the first recharge
  firstPayTier2: 273,
  treasureRaffle: 627,
  guildCompetition: 628, // Stands for all seven activities of the competition
  onlineTime: 641,
  festivalLogin: 642,
  runeWeek: 655, // Runes are merged at a discount
  voyageWeek: 656, // The heroes find twice as many Sea Charts, and voyages are finished early for less
  investPlan: 687,
  openingPay: 689, // A goal for each day after the server's opening
  loginGift: 690, // Belongs to the creation days
  stoneLottery: 698, // Its prizes are decorations
  magicCall: 699,
  godWeaponPacks: 1082,
  welcomeGift: 2550,
  rebate: 2551,
  artifactOrder: 2554,
  eudemonArena: 2555, // One eudemon of each player competes
  fourFoldRecharge: 2556,
  weekendOrder: 2573,
  paysAfterwards: 2610, // A recharge reward that counts until its end, and is claimed afterwards
  dailyWishes: 2642, // A login gift for each day. Missed days can be bought back
  backGift: 2668,
  awakenedBoss: 2704, // The second boss of the year. It keeps the best damage
  firstPayTier3: 2827,
  openBoss: 4432, // Its progress is the player's best damage, as in the ranking
  heroChallenge: 4434,
  pkOrder: 5006, // It sells tickets of the cross-server arena
  fortuneCat: 5007,
  timeBox: 10519,
} as const;
