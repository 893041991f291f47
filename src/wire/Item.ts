/**
 * The types of items, named after what the game calls them. Diamonds, gold and the like are also attributes of the player (`Attr`) with the
 * same number. Not listed are items that are many of a kind (heroes, equipment, runes, talents, gems), and those that only the feature
 * names that gives them.
 */
export const Item = {
  teamExperience: 3,
  summoningCharm: 6,
  royalSummons: 7,
  templeOrb: 9,
  swapStone: 10,
  arenaTicket: 11,
  runePick: 12,
  skinVoucher: 13,
  contractSeal: 14,
  touchTicket: 15,
  friendshipPoints: 17,
  voucher: 19, // Pays in the family's warehouse
  information: 24, // Voyages cost it
  harbourTicket: 25, // Brings new voyages
  crystalKey: 26,
  envelopeKey: 27,
  wishingCoin: 28, // Pays for a vow
  smeltPoints: 29,
  merit: 36,
  twilightOrb: 37,
  luckyPoints: 38, // Of the lucky turntable
  grandPoints: 39, // Of the grand turntable
  luckPoints: 47, // Left by recruitment, for luck boxes
  bossTicket: 50, // For the guild boss
  raffleTicket: 53,
  talentDust: 54,
  plunderToken: 55,
  siegePoints: 58, // Score of the guild battle
  ore: 59,
  talentCodex: 61,
  talentTome: 62,
  talentBook: 63,
  talentScroll: 64,
  talentNote: 65,
  ancientEmber: 70,
  luckyClaw: 74,
  fairToken: 75,
  bottledWind: 78, // Ends a voyage at once
  talentKey: 79,
  incense: 83,
  holySeal: 84,
  warHorn: 86, // One more attack in the guild battle
  miningWarrant: 87, // One more attack in the mine
  miningPoints: 88,
  guildOre: 89,
  compassNeedle: 90,
  phoenixFeather: 93, // Revives heroes in the expedition
  blessingTicket: 94,
  duelTicket: 95, // For the cross-server arena
  richerVictories: 96, // This and the next three are what guilds win with their mines
  richerForts: 97,
  richerHoards: 98,
  richerAuctions: 99,
  diamonds: 100,
  gold: 101,
  boundDiamonds: 102,
  heroSoul: 103,
  breakthroughStone: 104,
  arenaLaurel: 105,
  contribution: 107, // To the guild; its shop takes it
  guildHonour: 108,
  spiritDust: 112,
  wheelToken: 113,
  kataPoints: 114,
  ancientTablet: 115,
  callingStone: 117, // For magic calls
  wishingStar: 119, // For the wish lottery
  talentEssence: 120,
  meltingFlame: 121,
  voidCharts: 129, // Pay for void voyages
  voidShard: 131,
  voidEnergy: 132,
  voidCoins: 134,
  silkThread: 136, // For the skin shop
  beastFang: 161, // For the year boss's shop
  luckyChip: 166,
  grandChip: 167,
  guessPoints: 168,
  realmGuessPoints: 169,
  totemDust: 170,
  waterFeather: 171,
  serverWarFeather: 220, // Revives heroes in the server war
  warChips: 221,
  smithsHammer: 230, // The four hammers open the four eggs
  frostHammer: 231,
  groveHammer: 232,
  stormHammer: 233,
  whisperingMarshPass: 240,
  mirrorLakePass: 241,
  phantomCourtPass: 242,
  mistDew: 250,
  glowingMoss: 251,
  fogPearl: 252,
  wispLantern: 253,
  phantomCrown: 254,
  greaterSeal: 298,
  lesserSeal: 299,
  heroExperience: 300,
  recruitmentScroll: 301,
  friendshipMedal: 302,
  springBlossom: 336,
  summerShell: 337,
  autumnLeaf: 338,
  winterFlake: 339,
  inscriptionChip: 486,
  twoHoursOfGold: 500,
  sixHoursOfGold: 501,
  aDayOfGold: 502,
  twoHoursOfLearning: 510,
  sixHoursOfLearning: 511,
  renameCard: 514,
  chestOfTheRoad: 540,
  flopCoin: 553,
  threeDayGift: 851,
  travellersBag: 876,
  twilightSSR: 4010,
  ssrHero: 4011,
  srHero: 4012,
  hurHero: 4013,
  anyOrange: 7503, // Stands for any orange talent
  knightOfTheDawn: 18001, // These three are skins
  queenOfTheThaw: 18002,
  moonlitFox: 18003,
  heroChest: 50001,
  smithsCrate: 51001,
  lesserTalentBox: 55001,
  greaterTalentBox: 55006,
  grandTalentBox: 55011,
  chestOfChoice: 57001,
  emberEgg: 80001,
  frostEgg: 80002,
  groveEgg: 80003,
  stormEgg: 80004,
  bagOfWonders: 90001,
  cutRuby: 600103,
  cutSapphire: 601103,
  cutEmerald: 602103,
  wish: 900101, // Becomes what the player has chosen
  championsChoice: 901700,
  mineScrip: 1_066_001, // For the rune mine's shop
  scholarCoin: 1_066_002, // For the talent box's shop
  doubloon: 1_066_003, // For the compass's shop
  goldenMallet: 1_066_004, // Cracks a lucky egg
  luckyKey: 1_066_005, // Opens a lucky box
  wardrobeTicket: 1_066_006, // For the skin lottery
  puzzleBrush: 1_066_007,
  altarPoints: 1_067_201,
  firecracker: 1_068_101, // One more fight against the year boss
  familyCrest: 1_071_001,
  championsCoin: 1_071_002,
  warToken: 1_071_003, // For the server battle's shop
  templeOffering: 1_071_004,
  thankYouNote: 1_071_005,
  runeDust: 1_120_001,
  washingSand: 1_120_002,
  prism: 1_120_003,
  recastStone: 1_120_004,
  fineRecastStone: 1_120_005,
  runeCampSeal: 1_120_006,
} as const;
