/** The functions that open with the player's progress, and the ways to their windows. */
export const Func = {
  arena: 10000,
  recruitment: 10001, // Hero recruitment (city `WndLotteryPreview2`)
  recharge: 10003, // Recharge (gates the right list of the city)
  quickFight: 10004,
  vipJumpWindow1: 10009, // Jump target of VIP rows
  biographySkip: 10010, // Skip from round 2 on in biography battles
  heroRecovery: 10012, // Hero recovery building
  achievements: 10017, // Achievements window, tab achievements
  dailyTasks: 10018, // Achievements window, tab daily tasks
  leagueBattle: 10049, // League battle, window 579
  leagueBoss: 10050, // League boss, window 577
  leagueBattlefield2: 10051, // League battlefield entry 2
  guildStorage: 10052,
  guildSkills: 10054, // Guild skills, window 618
  chat: 10058, // Chat button; replay return from chat
  privateChat: 10059,
  activityHub: 10073, // Activity hub, group 0
  dailyBattles: 10076, // Adventure hub, daily battles (bottom tab 2)
  city: 10078, // City screen (bottom tab 3), window 837
  heroList: 10079, // Hero list (bottom tab 1), window 659
  fusionTemple: 10080, // Fusion temple, tab 0
  voyages: 10081, // Voyage list
  equipCompound: 10082, // Compound hub, equipment tab
  campTemple: 10083, // Camp temple, default tab
  crystalSlots: 10084,
  chapterRewards: 10085, // Chapter clearance rewards
  friends: 10086, // Friends window
  mainLineBattle: 10088, // Main-line battle, go-to of the fight orders
  heroTalents: 10089, // Talents of a hero
  league: 10090, // Family (league) home
  heroStarUp: 10091, // Star-up of a hero
  growthVip: 10092, // Growth VIP privileges, window 789
  luckyRoulette: 10093,
  vip: 10094, // VIP group of the map HUD
  mainQuestRewards: 10095, // Main-quest reward page
  sevenDayGift: 10096, // Seven-day gift (activity 2), window 498
  seekHelp: 10097, // Seek help, tab 0
  rechargeCentre: 10098,
  rechargeGifts: 10099, // Recharge centre: gift packages, window 247
  rechargePrivileges: 10100, // Recharge centre: privilege cards
  rechargeVip: 10101, // Recharge centre: VIP tab
  timeLimitedPacks: 10102, // Time-limited pack entrance
  giftCode: 10103, // The page for gift codes
  offlineIncome: 10104, // Offline income (cap notice)
  rankings: 10105, // All-rankings window
  cityShop: 10106, // Shop button of the city's bottom group
  mail: 10107,
  masterServer: 10108, // Master tournament, in-server edition
  masterCrossServer: 10109, // Master tournament, cross-server edition
  talentVows: 10110, // Talent vows, window 484
  onlineGift: 10111, // Online-time gift
  runeSlot1: 10113, // Rune slot 1 of a hero
  runeSlot2: 10114, // Rune slot 2 of a hero
  talentSlot1: 10115, // Talent slot 1 of a hero
  talentSlot2: 10116, // Talent slot 2 of a hero
  redEnvelopes: 10118,
  activity300: 10120, // Page of activity 300, window 793
  breachOffers: 10121, // Breach offers entrance
  runeTab: 10122, // Compound hub, rune tab
  campSwap: 10123, // Camp temple, swap tab
  talentSlot3: 10124, // Talent slot 3 of a hero
  talentSlot4: 10125, // Talent slot 4 of a hero
  leagueAuction: 10126,
  familyOffers: 10127, // Family offer reward
  cityAuctionTips: 10128, // City with its auction tips; gates the countdown banner
  guildAuction: 10129,
  talentHighQuality: 10132, // Talent quality-up above quality 5
  seekHelpTab1: 10133,
  cityActivityFold: 10136, // Fold row of the city's activity entrances
  guildActiveRewards: 10137, // Guild active rewards (reward order)
  contestLineUps: 10138, // 3v3 contest line-ups
  sharedReports: 10139, // Shared battle video list
  contestReplayReturn: 10140, // Return target of contest replays
  mainChatButton: 10141, // Chat button of the main screens
  bagTalentSale: 10143, // Jump target of talent sale in the bag window
  talentTab: 10144, // Compound hub, talent tab
  talentPlunder: 10145,
  wishList: 10150, // Draw wish list
  contestReports: 10151, // Video list, tab 3v3 contest
  decorations: 10152,
  guildBattle: 10154,
  fusionSwap: 10155, // Fusion temple: swap tab entrance
  guildHelpRequest: 10156, // Guild help request from a chat link
  worldAuction: 10157, // Failed-lots (world) auction
  godKingTemple: 10158, // God-king temple, default tab
  fusionTempleTab1: 10159,
  mainLineOrder: 10160, // Main-line fight order (HUD)
  trialTowerOrder: 10161, // Trial tower fight order
  runeMergeTab: 10162, // Compound hub, rune tab
  redRuneMerge: 10163, // Compound hub: red rune essence
  eudemonListTab1: 10164,
  activityGroup30: 10165, // Activity tab group 30
  autoStarUp: 10166, // Automatic star-up in the fusion temple
  festival: 10168, // Festival activity, tab group 18
  fastHatch: 10169, // Eudemon fast hatch
  travelChannel: 10170, // Channel entrance (SDK 473, "ostravel")
  followAccount: 10171, // Follow-account entrance (activity 310)
  battleSpeed: 10172, // Battle speed control
  fennixChannel: 10173, // Channel entrance (SDK 473, "fennix")
  eudemons: 10174, // Eudemon list (bottom tab 4), window 644
  subscriptionGift: 10176, // Subscription gift (activity 317)
  shortcutGift: 10177, // Desktop shortcut gift (activity 318)
  miniGameRanking: 10178, // Mini-game ranking button of the city
  reportPlayer: 10181, // Report a player
  eudemonDetails: 10182,
  totems: 10183, // Hero list, totem tab
  saints: 10184, // Hero list, saint tab
  godKingTempleTab2: 10185,
  decorationLottery: 10187, // Way to activity 698 (decorations)
  ancientTemple: 10188,
  guildFightOrder: 10189,
  heroDotChoice: 10190, // Hero red-dot choice button
  godWeapons: 10191, // God weapons (hero list)
  phoneBinding1: 10192, // Phone binding, platform 1 code
  csChat: 10193, // Cross-server chat
  neverShown: 10194,
  appShortcutGift: 10195,
  phoneBinding: 10196, // Phone binding, other platforms
  autoCompose: 10200, // Automatic compose in the fusion temple
  serverPk: 10202,
  giftNpc: 10203,
  skyDrop: 10204, // Sky-drop red packets
  voidTower: 10208,
  wickedEquipMaking: 10209, // Wicked equipment making, tab 0
  godKingContract: 10210,
  godKingAuction: 10211, // Auction jump of the god-king contract
  roguelike: 10212,
  inscriptionCompose: 10213, // Wicked equipment making, tab 1 (inscription compose)
  inscriptionSale: 10214, // Wicked equipment making, tab 2 (inscription sale)
  levelPackages: 10230, // Level packages, window 162
  vipGiftOffer: 10231, // The next VIP gift, window 128
  trialTower: 20023,
  dailyDungeons: 20024,
  dailyDungeon1: 20025, // Daily dungeon, map type 2
  dailyDungeon2: 20026, // Daily dungeon, map type 3
  dailyDungeon3: 20027, // Daily dungeon, map type 18
  dailyDungeon4: 20028, // Daily dungeon, map type 24
  dailyDungeon5: 20029, // Daily dungeon, map type 28
  dailyDungeon6: 20031, // Daily dungeon, map type 29
  familyKing: 20033,
  heroicBiography: 20034,
  elementTowers: 20035,
  destinyTower: 20037, // Destiny tower ranking
  guild: 20038,
  guildBoss: 20039,
  guildBossPack: 20040, // Guild boss pay pack, window 95
  bag: 20041, // Bag (bottom tab 5)
  trialBattles: 20042, // Adventure hub, trial battles (bottom tab 6)
  guildHall: 20043,
  guildRedPackages: 20044,
  holyLand: 20045, // League holy land
  mine: 20046,
  dailyDungeon7: 20047, // Daily dungeon, map type 19
  easyExpedition: 20048, // Expedition, easy
  hardExpedition: 20049, // Expedition, hard
  talentMelting: 20050, // Guild talent melting
  guildMissions: 20051, // Guild missions, window 596
  csArena: 20054, // Cross-server arena
  eudemonListTab3: 20055,
  mistIllusion: 20056,
  vipLevelGift: 20057, // VIP level gift (HUD icon)
  serverBattle: 20058,
  guildGoal2701: 20062, // Goal of guild achievements
  arenaShop: 30009, // Arena shop (shop 25)
  shop24: 30010,
  talentShop: 30011, // Shops 3 and 160 (talent shop)
  campShops: 30012, // Shop window: camp group
  ingotShops: 30013, // Shop window: ingot group
  shop: 30019,
  helpShop: 30020, // Shop 159 (weekly help shop)
  vipShop: 30021, // VIP page: shop shortcut
  leagueShop: 30023, // Shop 161 (league shop, family king)
  eudemonShop: 30024, // Shop 162 (eudemon shop)
  voidShop: 30025, // Shop 164 (wicked equipment shop)
  rechargeShop: 30026, // Recharge centre: shop, tab 4
  heroSouls: 30027, // Hero soul building (new mark)
  heroChallenge: 30028,
  renaming: 30031, // The player's own name
  loginStageOrder: 30032, // Login stage order (reward order tab 3)
  carnival4200: 60002, // Open-service carnival, activity 4200
  firstPay: 60003, // First-pay window 160
  activityBosses: 60004, // Activity boss maps 70 to 79
  firstPayTip: 60011, // First-pay icon and tip
  monthCard: 60012, // Month card entry of the city's right list
  growthFund255: 60013,
  activityHubGroup2: 60014,
  dailyCashPacks: 60015, // Activity group of daily cash packs
  growthFund307: 60016,
  growthFund308: 60017,
  growthFund309: 60018,
  nationalTreasure: 60019, // National treasure raffle
  sixtyDayLogin: 60020, // Sixty-day login (activity 56), window 679
  followPage: 60021, // Follow-account or my-mini-game page
  growthFund311: 60022,
  growthFund312: 60023,
  miniGameGuide: 60024, // Mini-game guide page (activity 313)
  authorisationGift: 60025, // Authorisation gift page (activity 314)
  giftPackagesTab1: 60026, // Gift packages, sub-tab 1
  guildCompetition: 60027, // Open-server guild competition
  giftPackagesTab2: 60028, // Gift packages, sub-tab 2
  giftPackagesTab0: 60029, // Gift packages, sub-tab 0
  invites: 60030, // Invites and sharing
  carnival4000: 60031, // Open-service carnival, activity 4000
  carnival4100: 60032, // Open-service carnival, activity 4100
  treasureHunt: 60033, // Heaven treasure hunt
  growthFund315: 60034,
  growthFund316: 60035,
  growthFunds2100: 60036, // Growth funds 2100 to 2199
  timeBox: 60037, // Time box (activity 10519)
  onlineTimeGifts: 60038, // Online-time gifts (activities 641, 642)
  carnival4300: 60039, // Open-service carnival, activity 4300
  activity2200: 60040, // Activity 2200 entrance
  activity2201: 60041, // Activity 2201 entrance
  activity2202: 60044, // Activity 2202 entrance
  giftPackagesTab3: 60045, // Gift packages, sub-tab 3
  activityHubGroup12: 60046,
  activityHubGroup13: 60047,
  activityHubGroup14: 60048,
  activityHubGroup15: 60049,
  activityHubGroup16: 60050,
  redEnvelopeRewards: 60051, // Red-envelope reward page
  investPlan: 60052,
  activityHubGroup17: 60058,
  rechargeGoals686: 60059, // Recharge goals (activity 686), window 157
  plainEntrance: 60060, // An entrance without red dot
  monthFund: 60061,
  blessingRaffle: 60063,
  channelFollowPage: 60064, // Follow-account page of a channel (platform 14, 18)
  rechargeGoal2626: 60065, // Recharge goal (activity 2626), window 157
  creationDayRecharge: 60066, // Creation-day recharge tasks, window 200
  eudemonArena: 60071, // Eudemon arena, tab group 24
  eudemonShopActivity: 60072, // Eudemon shop activity, tab group 25
  monthFundVariants: 60073, // Activity hub, group 26 (month fund variants)
  liveTasks: 60074, // Live-stream tasks (activity 2570)
  rechargeDays: 60082, // Recharge centre: accumulated recharge days, window 246
  guildGoal2700: 60085, // Goal of guild achievements
  dailyRechargeOpens: 60089, // Daily recharge: gate of the automatic opening
  dailyRecharge: 60090, // Daily recharge page
  puzzleGiftWays: 60091, // Ways to the puzzle gift's cost item
  activityQuickFight: 201000045, // Activity quick fight (card of 101000045)
  goldTouch: 201000006,
  eudemonWeekCards: 201000046,
  weekCard3: 201000063,
  weekCard4: 201000064,
} as const;
