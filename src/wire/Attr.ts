/** The attributes of the player. Attributes that no code uses are not listed. */
export const Attr = {
  teamExp: 3, // Team experience toward the next level
  diamonds: 100,
  gold: 101,
  boundDiamonds: 102,
  guildShopPoints: 110, // Guild shop refresh points
  goldBefore: 100000003, // Mirror of gold: the gold before the next change
  serverOpenTime: 100000004, // Server opening time (server seconds)
  rechargedEMoney: 100000005, // Recharged e-money total (VIP progress)
  highestMap: 100000007, // Highest main map passed
  mapProgress: 100000008, // Sub-progress on the main map
  vipLevel: 100000009,
  roleCreateTime: 100000010, // Role creation time (server seconds)
  teamLevel: 100000011,
  offlineStart: 100000018, // Start of the offline-income accumulation (server seconds)
  battlePower: 100000019, // Battle power of formation 0
  mineAttacks: 100000020, // Mine attack count
  mineAttackRecovery: 100000021, // Time of the last mine attack recovery (server seconds)
  freeDraws1: 100000022, // Free draws left, hero draw type 1
  nextFreeDraw1: 100000023, // Next free draw time, hero draw type 1
  freeDrawNextDay: 100000024, // When set: the next free draw of kind 1 comes with the next day
  nextFreeDraw2: 100000025, // Next free draw time, hero draw type 2
  nextFreeDraw10: 100000027, // Next free draw time, draw type 10
  freeDraws10: 100000028, // Free draws left, draw type 10
  highGuildBuilds: 100000029, // The player's high guild build count
  crystalLevel: 100000030,
  extraCrystalSlots: 100000031, // Extra crystal slots bought
  dungeonGatePower: 100000032, // Battle power that the daily dungeon gates test
  halfPriceTenDraws: 100000036, // Hero ten-draws bought at half price
  arenaRecovery: 100000037, // Arena: time of the last count recovery
  arenaBestRank: 100000038, // Arena: best rank ever, counted from 0
  arenaResets: 100000039, // Arena: resets bought
  arenaFights: 100000040, // Arena: fights made
  arenaLastFight: 100000041, // Arena: time of the last fight
  inviterFound: 100000049, // 1 when the inviter query found an inviter
  inviteRegistered: 100000051, // Invite service: `is_register`
  inviteMainRole: 100000052, // Invite service: role registered as the account's main role
  inviteBound: 100000053, // Invite service: `is_bind`
  goldTouches: 100000055, // Gold touches (money exchanges) made today
  luckyCat: 100000059, // Lucky-cat value
  flags: 100000065, // Bits of `PlayerFlag`
  loginTimeMs: 100000079, // Server time at login, milliseconds
  flags64: 100000080, // More flag bits
  boughtTries14: 100000084, // Purchases of buy type 14
  monthSign1: 100000085, // Month sign-in
  monthSign2: 100000086, // Month sign-in
  monthCardExpiry: 100000087, // Month card expiry (server seconds)
  lastGuildLeave: 100000092, // Time of the last guild leave (server seconds)
  guildLeaves: 100000093, // Number of guild leaves
  permanentCard: 100000094, // Permanent card held (1)
  loginTime: 100000097, // Server time at login, seconds
  diamondBoxUses: 100000104, // Diamond-box uses today
  platformAvatar: 100000105, // Non-zero: the head shows the platform avatar
  invitedPlayers: 100000106, // Number of invited players (shop unlock)
  luckBoxesBought: 100000109,
  quickFights: 100000111, // Quick fights done today
  quickFightCard1Expiry: 100000112, // Quick-fight privilege card 1: expiry (server seconds)
  quickFightCard2Expiry: 100000113, // Quick-fight privilege card 2: expiry (server seconds)
  worldChatLines: 100000114, // World chat lines sent today
  talentPlunderRecovery: 100000115, // Talent plunder: time of the last free-try recovery
  rechargedToday: 100000116, // Recharge of today, in tenths of the shown unit
  rechargeTotal: 100000117,
  heroBagExpansions: 100000121, // Hero bag expansions bought
  equipBagExpansions: 100000122, // Equipment bag expansions bought
  arenaFreeFights: 100000123, // Arena: free fights left
  arenaFightsBought: 100000124,
  arenaFreeFightRecovery: 100000125, // Arena: time of the last free-fight recovery
  nextFreeDraw13: 100000127, // Next free draw time, draw type 13
  freeDraws13: 100000128, // Free draws left, draw type 13
  eudemonBagExpansions: 100000129, // Eudemon bag expansions bought
  nextFreeDraw14: 100000130, // Next free draw time, draw type 14
  freeDraws14: 100000131, // Free draws left, draw type 14
  nextFreeDraw15: 100000132, // Next free draw time, draw type 15
  freeDraws15: 100000133, // Free draws left, draw type 15
  eudemonWeekCard1End: 100000134, // Eudemon week card 1: end time
  eudemonWeekCard1Claimed: 100000135, // Eudemon week card 1: claimed today
  eudemonWeekCard2End: 100000136, // Eudemon week card 2: end time
  eudemonWeekCard2Claimed: 100000137, // Eudemon week card 2: claimed today
  nextFreeDraw16: 100000138, // Next free draw time, draw type 16
  freeDraws16: 100000139, // Free draws left, draw type 16
  serverMergeTime: 100000140, // Server merge time (server seconds, 0 = never)
  quickFightsBought: 100000141, // Quick fights bought today
  shop24Refreshes: 100000142, // Refreshes used, shop 24
  talentPlunderValue: 100000143, // Talent plunder value (shop unlock)
  guildShopPurchases: 100000144,
  guildHelpsGiven: 100000145, // Guild helps given today
  joinedGuildBattle: 100000146, // Joined the guild battle
  shop24FreeRefreshes: 100000147, // Free refresh count, shop 24
  shop41Refreshes: 100000148, // Refreshes used, shop 41
  shop41FreeRefreshes: 100000149, // Free refresh count, shop 41
  shop45Refreshes: 100000150, // Refreshes used, shop 45
  shop45FreeRefreshes: 100000151, // Free refresh count, shop 45
  shop49Refreshes: 100000152, // Refreshes used, shop 49
  shop49FreeRefreshes: 100000153, // Free refresh count, shop 49
  activityMapValue1: 100000154, // Activity-map value
  guildChatLines: 100000159, // Guild chat lines sent today
  privateChatLines: 100000160, // Private chat lines sent today
  guildSkill1: 100000161, // Guild skill attribute 1
  guildSkill2: 100000162, // Guild skill attribute 2
  guildSkill3: 100000163, // Guild skill attribute 3
  guildSkill4: 100000164, // Guild skill attribute 4
  boughtTries5: 100000168, // Purchases of buy type 5
  activityMapValue2: 100000169, // Activity-map value
  boughtTries7: 100000171, // Purchases of buy type 7
  vipGiftState: 100000175, // VIP gift state: redraws the VIP progress and gift mark
  treasureMergedRound: 100000188, // National treasure: non-zero on a merged round
  boughtTries23: 100000197, // Purchases of buy type 23
  onlineGiftTime: 100000198, // Online time counted for the online gift (seconds)
  onlineGiftValue: 100000199, // Second online-gift value
  onlineGiftSetAt: 100000200, // When the online time was last set (server seconds)
  guildContribution: 100000223, // Guild contribution of the player
  guildContributionTotal: 100000224,
  godWeaponsOpen: 100000234, // Non-zero: god weapons unlocked
  serverPkBestPlace: 100000235, // Server PK: best placing ever (1, 2, 4, 8, 16)
  npcGiftsTaken: 100000237, // Gifts taken from the gift NPC today
  growthVipLevel: 100000238,
  redEnvelopeOpensLeft: 100000240, // Red-envelope opens left today
  guildRedPackagesTaken: 100000241, // Guild red packages taken today
  battleReportsLiked: 100000244, // Shared battle reports liked today
  talentPlunderFreeTries: 100000245, // Talent plunder: free tries left
  boughtTries51: 100000246, // Purchases of buy type 51 (holy land)
  levelPackageLevel: 100000247, // Current level-package level
  saintsOpen: 100000248, // Non-zero: saints opened
  kataBoxesClaimed: 100000249,
  saintLightOpen: 100000250, // Non-zero: saint light opened
  saintLightRank: 100000251,
  guildOrderPoints: 100000252, // Guild activity points (guild order)
  luckyCatDrawsBought: 100000253,
  godKingEntranceHidden: 100000256, // 0: the god-king temple activity entrance shows
  weekendBossBatch: 100000257, // Weekend boss: current boss batch
  weekendBossMap: 100000258, // Weekend boss: map id of this week's stage
  roleId: 200000002, // Own role id (64-bit)
  roleName: 200000003,
  lookFace: 200000004, // Look face (head image id)
} as const;
