/** The numbers of `Observer`'s events. `src/game/msg/EventData.ts` says what they carry. Some have listeners, but the client never raises them. */
export const Evt = {
  payStateAnswered: -999999999, // Channel answered whether payment is closed (pay state changed)
  preBattleRunFinished: 1, // A role's pre-battle run finished
  rechargeOrderCreated: 2, // A recharge order was created, payment opens
  nineStarCardParsed: 3, // A parsed hero card has star 9
  sevenStarCardParsed: 4, // A parsed hero card has star 7
  firstRechargePaid: 5, // The player's first recharge was paid
  payVisibilityChanged: 6, // The pay visibility changed
  recordingStarted: 7, // Screen recording started
  recordingFinished: 8, // Screen recording finished, a clip is available
  recordingPaused: 9, // Screen recording paused
  recordingResumed: 10, // Screen recording resumed
  shareTasksReloaded: 17, // A share-task list was reloaded
  inviteeCountChanged: 19, // The number of invitees changed
  inviterFound: 20, // Inviter found by invite code
  battleAwardHandled: 21, // A battle's award answer was handled
  battleShowCleanedUp: 25, // The shown battle's show was cleaned up
  battleResultComing: 26, // A battle result is about to be shown
  battleEndedWithoutResult: 27, // A battle ended without a result window
  fightPhaseChanged: 28, // A battle's fight phase changed
  battlePrepared: 29, // The shown battle is prepared, the event player starts
  battleRolesCreated: 30, // The shown battle's roles were created
  battleNextUnit: 31, // The shown battle moved to its next unit
  battleShowStarts: 32, // A battle show starts
  cardRevealLeft: 33, // The single card reveal was returned from
  battleBannerOver: 34, // The battle-start banner is over
  backOnRunningMap: 35, // The scene is back on the running map
  battleResultClosed: 36, // The battle result window closed
  postBattlePopupsDone: 37, // The post-battle popups are done
  trialTowerProgress: 38, // Trial-tower progress for the guide
  surpriseGiftsArrived: 41, // The surprise gift offers arrived
  surpriseGiftChanged: 42, // One surprise gift offer changed
  mineOccupantFiled: 44, // A mine occupant record was filed
  myMineChanged: 45, // My mine state changed
  guildMinePositionsArrived: 46, // My guild's mine positions arrived
  mineDataChanged: 47, // Mine data changed, area window refreshes
  mineCooldownCleared: 48, // The mine attack cooldown was cleared
  mineStoneKnown: 49, // A player's waiting mine stone is known
  mineStoneCollected: 50, // My mine stone was collected
  soulsChanged: 51, // The player's hero souls changed
  soulTypeAdded: 52, // A hero soul of a new type was added
  otherRoleLoggedIn: 53, // A role other than the run's first logged in
  relogin: 55, // Relogin: every manager clears its state
  linkLost: 56, // Link lost, the battle queue was emptied
  reconnecting: 57, // Reconnecting to the game server
  serverClosedSession: 58, // The server closed the session
  newDay: 59, // A new server day began
  newWeek: 60, // A new server week began (Monday)
  newHour: 61, // A new server hour began
  diamondsShort: 70, // Diamonds were short in a buy dialog
  paymentDone: 72, // A payment is completed
  rechargeLogArrived: 73, // The recharge log arrived
  quickFightExpiryChanged: 74, // The expiry of quick-fight card 1 changed
  pkRecordsArrived: 75, // A PK record list was received completely
  arenaStateChanged: 76, // Arena state or own ranking position changed
  arenaOpponentsArrived: 77, // An arena opponent list was received completely
  serverError: 78, // A server error code arrived
  pkResultArrived: 79, // A PK result answer arrived
  csArenaRecordArrived: 80, // Cross-server arena: own record arrived
  csArenaSeasonArrived: 81, // Cross-server arena: season record arrived
  csArenaOpponentStored: 82, // Cross-server arena: an opponent record was stored
  csArenaGiftChanged: 83, // Cross-server arena: claiming the rank's gifts was answered
  csArenaPrivilegeChanged: 84, // Cross-server arena: buying the privilege was answered
  shopRefreshInfoArrived: 85, // Refresh counters of a shop arrived
  shopGoodsChanged: 86, // Shop goods or bought counts changed
  shopListEnded: 88, // The shop list ended
  shopPurchaseDone: 89, // A shop purchase succeeded
  shopRefreshAnswered: 90, // A shop refresh was answered
  shopGoodsEnded: 91, // A shop's goods list ended
  rankingArrived: 93, // A ranking list was received completely
  rankingValuesArrived: 94, // A ranking value list was received
  roleAttrChanged: 95, // Role attributes changed
  rechargedTotalChanged: 98, // The recharged total (VIP progress) changed
  cardAttrChanged: 102, // A hero card attribute changed
  bagRecordChanged: 104, // A bag record changed
  equipmentChanged: 105, // Equipment was added to or left the bag
  diamondBuyAnswered: 107, // A buy with diamonds (sacrifice) was answered
  talentResetAnswered: 112, // A talent reset was answered
  mapProgressChanged: 113, // Activity-map progress changed
  mapBossesArrived: 120, // The activity-map boss records arrived
  globalLogChanged: 123, // A global log list changed
  actOperationAnswered: 124, // An activity operation (`CreateOperateAct`) was answered
  shortcutStepReported: 125, // The desktop shortcut step was reported
  subscriptionGiftClaimed: 126, // The subscription gift was claimed
  newbieGiftClaimed: 127, // The newbie gift (achievement 120059) was claimed
  guildStorageLogArrived: 128, // The guild storage log arrived
  guildStorageArrived: 129, // The guild storage items arrived
  achievementsChanged: 133, // Achievement values changed
  achievementClaimed: 134, // An achievement reward was claimed
  achievementsClaimedAll: 135, // A claim-all of achievements was answered
  playerFlagsChanged: 136, // Player flag bits changed (100000065 or 100000080)
  firstRechargeRewards: 137, // The first-recharge rewards are at hand
  mailListChanged: 138, // The mail list changed
  mailRead: 139, // A mail was read or its attachments taken
  rechargePackagesRedraw: 140, // Never raised
  luckyCatChanged: 141, // The lucky-cat state changed
  campBondBuyAnswered: 142, // The camp-bond buy was answered
  offlineIncomeRedraw: 143, // Never raised
  shareStateChanged: 144, // The share state changed
  followStepDone: 145, // The channel's follow step is done
  gainsOfGroup94: 146, // Gains of gain group 94 arrived
  renameAnswered: 147, // The own rename was answered
  roleNameChanged: 148, // The own role name changed
  onlineSignAnswered: 149, // A sign-in for online time was answered
  battlePowerReported: 150, // The battle power was reported
  firstGuildRecord: 152, // The first guild record after start arrived
  guildLevelChanged: 153, // The guild level changed
  guildRecordChanged: 154, // The player's guild record changed
  guildCreationAnswered: 155, // Guild creation was answered
  guildDismissalAnswered: 156, // Dismissing the guild was answered
  guildMembersArrived: 157, // The guild member list arrived
  guildListArrived: 158, // The guild list arrived
  guildSearchAnswered: 159, // The guild search by name was answered
  guildJoinListChanged: 160, // The guild's join list arrived or changed
  guildLogArrived: 161, // The guild log arrived
  guildBuildAnswered: 162, // The guild prayer (build) was answered
  guildJoinApproved: 164, // Approving a join request was answered
  guildJoinRefused: 165, // Refusing a join request was answered
  guildJobAnswered: 166, // Setting a guild member's job was answered
  guildRemovalAnswered: 167, // Removing a guild member was answered
  guildHallRedraw: 168, // Never raised
  guildAnnouncementAnswered: 169, // Setting the guild announcement was answered
  guildRenameAnswered: 170, // Renaming the guild was answered
  guildLevelUpAnswered: 179, // The guild level-up was answered
  guildSkillUpAnswered: 181, // A guild skill level-up was answered
  guildSkillResetAnswered: 182, // A guild skill reset was answered
  guildHomeRedraw: 187, // Never raised
  guildHomeDots1: 189, // Never raised
  guildHomeDots2: 190, // Never raised
  guildMapGiftArrived: 191, // A guild map gift record arrived
  guildMapRecordArrived: 192, // The guild map user record arrived
  guildDotsRedraw: 193, // Never raised
  guildBossArrived: 194, // The guild boss record arrived
  guildBossLogArrived: 195, // The guild boss attack log arrived
  guildBossGiftAnswered: 196, // The guild boss gift was answered
  guildBossMoved: 197, // The guild boss moved to another map
  loginDone: 204, // The login record was read, login complete
  gameEntered: 208, // The game was entered, the main screens are open
  headPanelRedraw: 209, // Never raised
  actLotteryDrawn: 210, // An activity-lottery draw result arrived
  actLotteryAllDrawn: 211, // An activity-lottery draw-all result arrived
  actLotteryInfoReplaced: 212, // An activity lottery's info was replaced
  actLotteryTimesArrived: 213, // The activity-lottery times arrived
  rouletteRecordsArrived: 214, // The roulette records arrived
  enterKeyReleased: 215, // The Enter key was released
  phoneBindingClosed: 216, // A phone-binding window closed after binding
  activityChanged: 217, // An activity record changed
  activityLineClaimed: 218, // An activity reward line was claimed
  teamLevelChanged: 219, // The team level changed
  onlineGiftChanged: 220, // An online-gift value changed (100000198, 100000199)
  treasureRunnerMoved: 221, // A purchase moved the treasure hunt's runner
  serverTimeApplied: 232, // A server time answer was applied
  vipLevelChanged: 235, // The VIP level changed
  sweepAwardArrived: 238, // One sweep's award record arrived
  eliteTriesAnswered: 239, // Buying tries of an elite map was answered
  freeRefreshesChanged: 240, // Free refresh counts of shop 24 or 41 changed
  shop24GoodsEnded: 241, // The goods list of shop 24 ended
  levelGiftGoodsEnded: 242, // The goods list of a level-gift shop ended
  itemUsed: 249, // An item was used
  monthCardExpiryChanged: 251, // The month card expiry changed (100000087)
  permanentCardChanged: 252, // The permanent card state changed (100000094)
  inviteDataChanged: 254, // Never raised
  inviteTaskArrived: 255, // An invite task's progress arrived
  invitedPlayerArrived: 256, // An invited player's record arrived
  shareCooldownOver: 257, // The share cooldown ran out
  itemSwapAnswered: 272, // An item swap was answered
  saleAnswered: 273, // A sale was answered, the sell window rebuilds
  battleGroundCreated: 279, // The battle ground was created
  runningGroundCreated: 280, // The running ground was created
  runningGroundShown: 281, // The running ground was shown or hidden
  heroBagPlacesChanged: 287, // Bought hero bag places changed (100000121)
  equipBagPlacesChanged: 288, // Bought equipment bag places changed (100000122)
  eudemonBagPlacesChanged: 289, // Bought eudemon bag places changed (100000129)
  mainQuestUpdated: 290, // The main quest was updated
  fundRecordArrived: 291, // A fund record arrived
  talkLinesArrived: 293, // New talk lines arrived
  activityLineParsed: 299, // A reward line of an activity was parsed
  eudemonPositionsChanged: 320, // The eudemons' battle positions changed
  attr34Changed: 321, // Attribute 100000034 changed
  sweepAnswered: 323, // A map sweep was answered
  playerDetailsArrived: 325, // Another player's (or a map's) details arrived
  muteListChanged: 326, // The mute list changed
  destinyTowerRecordArrived: 327, // Destiny tower: own record arrived
  prayerDrawn: 334, // A prayer draw result arrived
  prayerPoolArrived: 335, // The prayer prize pool arrived
  talentOpponentChanged: 337, // Talent plunder: opponent data changed
  redEnvelopeOpened: 340, // Opening a red envelope was answered
  redEnvelopeTakersArrived: 341, // An envelope's take list arrived
  redEnvelopeTaken: 342, // A red envelope was recorded as taken
  takenEnvelopesArrived: 343, // The list of taken envelopes arrived
  redEnvelopeChanged: 344, // A red envelope arrived or its counts changed
  sweepNotice: 354, // Never raised
  oreBoughtOut: 357, // The ore buy-out succeeded
  auctionBidAnswered: 367, // An auction bid was answered
  auctionListEnded: 368, // An auction list ended or expired auctions left
  auctionChanged: 369, // One auction or the player's record on it changed
  auctionExtended: 370, // An auction was extended
  auctionDeleted: 371, // An auction was deleted by the server
  auctionRecordsChanged: 373, // The player's auction records changed
  auctionLogsArrived: 374, // The auction deal logs arrived
  auctionSharePointsChanged: 375, // The guild's auction-share points changed
  mapClearRecordArrived: 385, // A map's clear record arrived
  replaySkipped: 386, // A report replay was skipped in the background
  replayEnded: 387, // A report replay ended normally
  sharedReportsArrived: 389, // The shared battle report list arrived
  sharedReportChanged: 390, // One shared battle report changed
  likedReportsArrived: 391, // The liked battle reports arrived
  chatEntered: 392, // The chat server entry succeeded
  chatLinkLost: 393, // The chat link was lost (no reply in 5000 ms)
  friendListChanged: 394, // The friend or recommendation list changed
  friendOperationDone: 395, // A friend operation succeeded
  friendGiftsChanged: 396, // The gifts received from friends today changed
  onlineStateChanged: 397, // A player's online state changed
  runeChanged: 415, // A rune changed
  runeWornAnswered: 416, // Wearing or taking off a rune was answered
  runeMergeAnswered: 417, // A rune merge was answered
  runeSaleAnswered: 418, // Selling runes was answered
  runeCountChanged: 419, // The rune count changed
  runeResetAnswered: 420, // A rune reset was answered
  runeStarUpAnswered: 421, // A rune star-up was answered
  runeSmeltGiftAnswered: 422, // The rune smelt gift was answered
  runeWashAnswered: 423, // A rune wash was answered
  runeInheritAnswered: 424, // A rune inherit was answered
  runeCampAnswered: 425, // A rune camp change was answered
  runeRecastArrived: 426, // A recast rune arrived
  runeRecastSaved: 427, // Keeping a recast rune's camp was answered
  runeQualityUpAnswered: 428, // A rune quality-up was answered
  redRuneMergeAnswered: 429, // A red rune essence merge was answered
  runeAutoMergeAnswered: 430, // An automatic rune merge was answered
  serverPkQualificationArrived: 431,
  serverPkMatchesArrived: 432, // Server PK: match list arrived
  serverPkGuessLogArrived: 433, // Server PK: guess log list arrived
  serverPkGuessArrived: 434, // Server PK: own guess state arrived
  serverPkGuessCountsArrived: 436,
  serverPkLatestGuess: 437, // Server PK: latest guess arrived
  serverPkStepChanged: 438, // Server PK: the step changed
  serverPkGuessResult: 439, // Server PK: the guess result is to be shown
  runeAwakeningAnswered: 440, // A rune awakening was answered
  runeSoulAnswered: 441, // Setting a soul into a rune was answered
  saintItemChosen: 442, // The hero bag's saint item was chosen to open
  itemComposeAnswered: 443, // An item compose was answered
  lookFaceAnswered: 453, // A look-face change was answered
  cardComposeAnswered: 454, // Never raised
  cardStarUpAnswered: 455, // A card star-up was answered
  cardLevelUpAnswered: 456, // A card level-up was answered
  cardRankUpAnswered: 457, // A hero's rank-up was answered
  formationRead: 459, // A formation was read from the server
  cardAdded: 464, // A hero card was added
  multiFormationAnswered: 468, // Saving multi-field formations was answered
  inviterAnswered: 476, // Registering the inviting role was answered
  inviteeStateChanged: 477, // The invitee state changed
  inviteRegisterAnswered: 478, // The invite register status was answered
  soundsPause: 485, // Sound effects pause
  soundsResume: 486, // Sound effects resume
  pageHidden: 487, // The page went to the background
  pageShown: 488, // The page came back to the foreground
  recordLogChanged: 489, // A public record log changed
  mainMapChanged: 494, // The main-map progress changed (100000007)
  openVoidVoyage: 495, // Never raised
  voyageEventsChanged: 496, // Voyage: the event offer changed
  voidVoyageEventsReplaced: 497, // Void voyage: event slots and counts replaced
  voyageMissionsChanged: 498,
  voidVoyageMissionsAdded: 499,
  voyageRefreshAnswered: 500, // Voyage: the refresh was answered
  voidVoyageRefreshAnswered: 501, // Void voyage: the refresh was answered
  voyageDispatchAnswered: 502, // Voyage: a dispatch was answered
  voidVoyageDispatchAnswered: 503, // Void voyage: a dispatch was answered
  voyageCollectAnswered: 504, // Voyage: a collection was answered
  voidVoyageCompletionAnswered: 505, // Void voyage: a completion was answered
  voidVoyageMissionRemoved: 506, // Void voyage: a mission was removed
  equipAnswered: 507, // Putting on or taking off equipment was answered
  equipCompoundAnswered: 508, // An equipment compound was answered
  autoCompoundLogArrived: 509, // The automatic compound log arrived
  autoCompoundAnswered: 510, // An automatic equipment compound was answered
  equipRefiningAnswered: 511, // An equipment essence refining was answered
  equipCampAnswered: 512, // An equipment camp switch was answered
  godEquipStarUpAnswered: 513, // A god equipment star-up was answered
  likeCountChanged: 516, // A ranked player's like count changed
  ownLikesChanged: 517, // The own likes of a ranking changed
  drawResultArrived: 518, // A draw result arrived
  drawCountsChanged: 519, // Draw counts of a lottery type changed
  drawResultClosed: 520, // The draw result window closed
  wishListAnswered: 521, // Saving the draw wish list was answered
  luckBoxAnswered: 522, // The luck box gift was answered
  cardResetAnswered: 523, // A card reset or decompose was answered
  cardRollBackAnswered: 524, // A card roll-back was answered
  godKingComposeAnswered: 525, // A god-king compose was answered
  rechargeProgressRedraw: 526, // Never raised
  clergyLevelUpAnswered: 527, // A clergy level-up was answered
  crystalSlotChanged: 528, // A crystal slot was filled or emptied
  crystalSlotSpedUp: 529, // A crystal slot's speed-up succeeded
  crystalLevelArrived: 530, // The crystal level arrived
  heroDotChoiceSaved: 531, // The hero red-dot choice was saved
  crystalLevelUpAnswered: 532, // A crystal level-up was answered
  crystalActivated: 533, // The crystal was activated
  talentPutOnAnswered: 534, // Putting on a talent was answered
  talentTakenOffAnswered: 535, // Taking off a talent was answered
  talentRaiseAnswered: 536, // A talent quality-up or star-up was answered
  cardTalentsChanged: 537, // A card's talents changed
  talentSaleAnswered: 538, // A talent sale was answered
  talentsChanged: 539, // Talent records changed
  talentLeftCard: 540, // A talent left a card
  talentFettersArrived: 541, // The talent fetter statistics arrived
  levelPackageChanged: 542, // The level-package state changed
  expeditionRecordsArrived: 543, // Expedition: the difficulty records arrived
  expeditionRecordArrived: 544, // Expedition: one difficulty or card record arrived
  expeditionSkillAnswered: 545, // Expedition: the skill choice was answered
  expeditionCardsAnswered: 546, // Expedition: the card choice was answered
  expeditionBoxAnswered: 548, // Expedition: claiming the fifth box was answered
  expeditionLoanArrived: 550, // Expedition: hired or lent card details arrived
  expeditionHiresArrived: 551, // Expedition: the cards for hire arrived
  expeditionLendingAnswered: 552, // Expedition: lending a card was answered
  skinActivationAnswered: 559, // A hero skin's activation was answered
  skinWornAnswered: 560, // Wearing a hero skin was answered
  leagueMapPassesChanged: 561, // League map pass records changed
  leagueBattleArrived: 562, // League battle: the attempts record or the current map arrived
  leagueDepotChanged: 564, // The items of the league warehouse arrived
  leagueDepotTakenChanged: 565, // The item types that the player has taken from the league warehouse arrived
  leagueDepotOtherChanged: 566, // Never raised
  serverGoodsArrived: 567, // The server-wide goods list arrived
  serverGoodsChanged: 568, // One server-wide goods record arrived
  leagueChanged: 569, // The league record changed
  leagueMembersChanged: 570, // The league member list changed
  leagueOwnRecordChanged: 571, // The player's league record changed
  leaguePrayBoxClaimed: 572, // The claim of a league pray progress box was answered
  leagueRenameAnswered: 574, // A league rename was answered
  leagueAnnouncementChanged: 575, // The league announcement changed
  leagueBossChanged: 576, // The league boss state changed
  leagueGloryAnswered: 577, // A league glory upgrade was answered
  leagueSkillUpAnswered: 578, // A league skill raise was answered
  leagueSkillResetAnswered: 579, // A league skill reset was answered
  leagueActPointsChanged: 580, // League activity points per stage changed
  leagueBoxCountdown: 581, // Never raised
  leagueBoxPointsChanged: 582, // League stage points or box claims changed
  leagueFundRedraw: 583, // Never raised
  seekHelpAnswered: 585, // A seek-help request was answered
  helpRequestsChanged: 586, // One seek-help request arrived
  ownHelpRequestsChanged: 587, // A list of seek-help requests arrived
  helpCountersChanged: 588, // The seek-help counters changed
  helpRequestTimedOut: 589, // A seek-help request reached its time-out
  decorationsArrived: 590, // The decoration list arrived
  decorationAnswered: 591, // A decoration arrived or changed
  wornDecorationAnswered: 592, // Never raised
  monthCardsChanged: 595, // Month-card data changed
  monthCardGiftsChanged: 596, // Never raised
  growthVipLevelUpAnswered: 597, // A growth-VIP level-up was answered
  growthVipChanged: 598, // Never raised
  growthVipGiftChanged: 599, // The growth-VIP gift record changed
  chatLineStored: 600, // A chat line was handed to the chat store
  entrancesRebuild: 601, // Activity entrance lists are to be rebuilt at once
  heldAchievementTips: 602, // Held-back achievement notices may show
  towerMonstersArrived: 603, // Monster records of tower maps arrived
  mapMonstersArrived: 604, // Monster records of another map type arrived
  masterBracketStored: 605, // Master tournament: the bracket list was stored
  masterBattlesStored: 606, // Master tournament: the battle list was stored
  masterGuessesStored: 607, // Master tournament: guesses were stored
  masterGuessLogStored: 608, // Master tournament: guess log entries were stored
  masterStandingsStored: 609, // Master tournament: the final standings were stored
  masterGuessFiguresStored: 610, // Master tournament: own guess figures were stored
  masterSystemStored: 611, // Master tournament: the system record was stored
  masterBetAnswered: 612, // Master tournament: a bet was answered
  talentVowAnswered: 613, // A talent vow operation was answered
  talentVowArrived: 614, // The talent vow record arrived
  guideStepStarts: 615, // A guide step starts
  destinyTowerSignUpAnswered: 616, // Destiny tower: the sign-up was answered
  destinyTowerStartArrived: 617, // Destiny tower: the start time arrived
  guildTalentMeltAnswered: 618, // A guild talent melting was answered
  guildRedPackagePutAnswered: 620, // Putting a guild red package was answered
  guildRedPackageTakeAnswered: 621, // Taking a guild red package was answered
  guildRedPackagesChanged: 622, // Guild red packages changed
  guildRedPackageLogsChanged: 623, // Guild red package take logs changed
  guildRedPackagesOpening: 624, // The guild red package list is opening
  guildBattlePairingChanged: 625, // Guild battle: the pairing changed
  guildFortsArrived: 626, // Guild battle: the fort list arrived
  guildFortChanged: 627, // Guild battle: one fort changed
  guildFortLogArrived: 628, // Guild battle: the fort fight log arrived
  guildBattleScoreArrived: 629, // Guild battle: the player's score arrived
  guildBattleCooldownAnswered: 630, // Guild battle: clearing the cooldown was answered
  guildBattleJoinAnswered: 632, // Guild battle: the registration was answered
  evilDragonsChanged: 633, // Guild battle: evil dragons changed
  dragonTriesArrived: 634, // Guild battle: the player's attack allowances arrived
  dragonDead: 635, // Guild battle: a dragon's hit points are 0
  guildBattleGroupLogArrived: 636, // Guild battle: the group log arrived
  guildHelpSeekAnswered: 637, // Opening a guild help request was answered
  guildHelpAnswered: 638, // Helping a guild member was answered
  guildHelpClaimAnswered: 639, // Claiming a guild help request was answered
  guildHelpRequestsChanged: 640, // Guild help: members' requests changed
  guildHelpLogChanged: 641, // Guild help: the members' log changed
  ownGuildHelpChanged: 642, // Guild help: own requests changed
  ownGuildHelpLogChanged: 643, // Guild help: the own log changed
  guildLeft: 644, // The player is no longer in a guild
  guildJoinAnswered: 645, // A guild join request was answered
  guildJobsAnswered: 646, // Setting several guild jobs was answered
  guildOrderAnswered: 647, // Activating or buying the guild order was answered
  fightOrderChanged: 649, // Fight-order data changed
  fightOrderRewardAnswered: 651, // A fight-order reward was received
  activePassAnswered: 652, // An active-pass task claim was answered
  eudemonListArrived: 653, // The own eudemon list arrived
  eudemonUpdated: 654, // One own eudemon was updated
  eudemonRemoved: 655, // An own eudemon was removed
  hatchSlotsChanged: 656, // The eudemon hatch slots changed
  hatchListArrived: 657, // The hatch list or a eudemon broadcast arrived
  hatchSlotEmptied: 658, // A hatch slot was emptied
  eudemonHatchAnswered: 659, // A eudemon hatch (or picker) operation was answered
  eudemonCollectAnswered: 660, // Collecting a hatched eudemon was answered
  eudemonFuseAnswered: 661, // A eudemon fuse or swallow was answered
  eudemonAttrChanged: 662, // A eudemon's attributes changed
  eudemonSaleAnswered: 663, // A eudemon sale or placing was answered
  otherEudemonArrived: 664, // Another player's eudemon arrived
  queriedEudemonGone: 665, // The queried eudemon no longer exists
  eudemonRenameAnswered: 666, // A eudemon rename was answered
  eudemonSkillTransferAnswered: 667, // A eudemon active-skill transfer was answered
  weekCardsChanged: 669, // Week-card records changed
  playerReportAnswered: 670, // A player report was answered
  talkBanArrived: 671, // The own report and talk-ban record arrived
  treasureJoinArrived: 674, // National treasure: the player's join word arrived
  treasureRoundArrived: 675, // National treasure: the round record arrived
  holyLandChanged: 676, // Holy-land chapters changed
  otherCardArrived: 677, // Another player's card details arrived
  rewardIconsLanded: 678, // The last flying reward icon landed 500 ms ago
  autoStarUpAnswered: 679, // The one-key card star-up was answered
  totemLevelUpAnswered: 680, // A totem level-up was answered
  totemRankUpAnswered: 681, // A totem rank-up was answered
  totemsArrived: 682, // The totem list arrived
  serverTasksChanged: 683, // Server-wide active task values or logs changed
  serverTaskFlagsArrived: 684, // The own claimed flags of active tasks arrived
  serverTaskStateChanged: 685, // Server active task state changed
  blessingJoined: 686, // Blessing raffle: the player has joined
  blessingJoinEnded: 687, // Blessing raffle: the player has not joined the new round
  blessingJoinersArrived: 688, // Blessing raffle: a round's joiners arrived
  blessingWinnersChanged: 689, // Blessing raffle: the winners changed
  blessingRoundChanged: 690, // Blessing raffle: round data changed
  blessingCurrentRoundChanged: 691, // Blessing raffle: the current round changed
  blessingGiftsChanged: 692, // Blessing raffle: the gift list changed
  withdrawalTasksArrived: 693, // Task withdrawal: the task list arrived
  withdrawalsArrived: 694, // Task withdrawal: the withdrawal list arrived
  redPackCountArrived: 695, // Task withdrawal: the red-pack count arrived
  withdrawalBalanceArrived: 696, // Task withdrawal: the balance arrived
  saintsChanged: 697, // Saint records changed
  saintsOpened: 698, // The saint feature was opened
  saintActivationAnswered: 699, // A saint activation was answered
  saintStarUpAnswered: 700, // A saint star-up was answered
  saintWornAnswered: 701, // Wearing a saint was answered
  godWeaponsRead: 702, // A god weapon list was read
  gemStarUpAnswered: 703, // A gem star-up was answered
  gemSetAnswered: 704, // Setting a gem was answered
  diyGiftStored: 705, // A DIY gift choice was stored
  userRecordArrived: 706, // A typed user-data record arrived
  privilegeCardsRedraw: 707, // The privilege-card page is to be redrawn
  puzzleRewardAnswered: 708, // Puzzle gift: a new final reward was answered
  puzzlePieceAnswered: 709, // Puzzle gift: opening a piece was answered
  kataCardsChanged: 710, // Kata card records changed
  kataPositionAnswered: 711, // Opening a kata position was answered
  kataStarUpAnswered: 712, // A kata star-up or compound was answered
  kataSaleAnswered: 713, // Returning a kata card was answered
  kataMoveAnswered: 714, // Moving a kata card was answered
  kataOpenAnswered: 715, // A kata request answered in the main window
  kataBoxAnswered: 716, // A kata box choice was answered
  itemPurchaseAnswered: 717, // Buying items with their cost item was answered
  stoneSpinArrived: 718, // Stone lottery: the spin result arrived
  stoneRewardAnswered: 719, // Stone lottery: a reward claim was answered
  stoneBundleAnswered: 720, // Stone lottery: buying a bundle was answered
  saintDots1: 721, // Never raised
  saintDots2: 722, // Never raised
  itemSaleAnswered: 723, // Selling items was answered
  mapModeOpenAnswered: 724, // Opening an activity-map mode was answered
  magicCallWishChanged: 726, // Magic call: the wish changed
  magicCallAnswered: 727, // Never raised
  lowFrameChanged: 728, // The low-frame mode changed
  eudemonArenaAnswered: 729, // Entering the eudemon arena was answered
  diceThrown: 730, // Dice game: a throw result arrived
  dicePoolArrived: 731, // Dice game: the prize pool arrived
  powerPopupResumes: 732, // Never raised
  activity2552Updated: 733, // Activity 2552 was updated
  activity2553Updated: 734, // Activity 2553 was updated
  fortuneCatSpinAnswered: 735, // Fortune cat: a spin was answered
  fortuneCatMultiplierArrived: 736, // Fortune cat: the multiplier arrived
  fortuneCatItemsArrived: 737, // Fortune cat: the reward items arrived
  conversionAnswered: 738, // A fusion-temple conversion was answered
  eudemonAwakeningAnswered: 739, // A eudemon awakening was answered
  eudemonHeartAnswered: 740, // A eudemon heart star-up was answered
  eudemonSwallowAnswered: 741, // A eudemon one-key swallow was answered
  eudemonDisplayChanged: 742, // The eudemon display changed
  eudemonEvolutionAnswered: 743, // A eudemon power-skill evolution was answered
  weaponHeartSetAnswered: 744, // Setting a god-weapon heart was answered
  weaponHeartComposeAnswered: 745, // A god-weapon heart compose was answered
  weaponHeartsChanged: 746, // The god-weapon heart store changed
  superFlopRecordArrived: 747, // Super flop: the award record arrived
  superFlopFlipped: 748, // Super flop: a flip result arrived
  serverBattleRegistered: 749, // Server battle: the registration was answered
  serverBattleCardsAnswered: 750, // Server battle: the card setting was answered
  serverBattleGroupsRead: 751, // Server battle: the group list was read
  serverBattleOwnRecordRead: 752, // Server battle: the own record was read
  serverBattlePlayerCardsArrived: 754, // Server battle: a participant's card list arrived
  serverBattlePositionsArrived: 755, // Server battle: a group's position holders arrived
  serverBattleFightsArrived: 756, // Server battle: a position's fights arrived
  serverBattleSkillsChanged: 757, // Server battle: the skill record changed
  serverBattleRankingArrived: 758, // Server battle: the server ranking arrived
  serverBattleGuessItemsChanged: 759, // Server battle: the guess-item count changed
  serverBattleGuessesChanged: 760, // Server battle: the own guesses changed
  serverBattleGuessCountsArrived: 761, // Server battle: guess counts arrived
  serverBattleBetAnswered: 762, // Server battle: a bet was answered
  wishLotteryChanged: 763, // The wish-lottery record changed
  specialPriceAnswered: 764, // Buying the special-price pack was answered
  actDiyGiftAnswered: 765, // An activity DIY gift choice was answered
  actDiyGiftsChanged: 766, // Activity DIY gift choices changed
  handbookEntryChanged: 767, // A hero handbook entry changed
  npcGiftChanged: 768, // The gift NPC record changed
  skyDropAnswered: 770, // Opening a sky-drop red packet was answered
  skyDropRoundChanged: 771, // The sky-drop round record changed
  skyDropOwnRecordChanged: 772, // The player's sky-drop record changed
  wishLotteryResultsArrived: 773, // Wish lottery: draw results arrived
  skinLotteryChanged: 775, // The skin-lottery record changed
  limitedGiftChanged: 776, // A limited-time gift offer changed or expired
  limitedGiftNewOffer: 777, // A limited-time gift offer has a new offer id
  skinCandidatesChanged1: 778, // Skin lottery: candidates changed
  skinCandidatesChanged2: 779, // Never raised
  skinLotteryResultsRead: 781, // Skin lottery: the result list was read
  activityPushClosed: 782, // The activity push window closed
  activityDots: 783, // Never raised
  wickedEquipChanged: 784, // Wicked equipment pieces changed
  makeSlotsChanged: 785, // Wicked equipment make slots changed
  recipesChanged: 786, // Wicked equipment recipe progress changed
  makeStartAnswered: 787, // Starting a wicked equipment make was answered
  madePiecesAnswered: 788, // Collecting made pieces was answered
  recipeGiftAnswered: 789, // Claiming a recipe gift was answered
  wickedEquipWornAnswered: 790, // Wearing or taking off wicked equipment was answered
  wickedEquipDecomposed: 791, // Decomposing wicked equipment was answered
  timeLimitedPieceAnswered: 792, // Taking a time-limited piece was answered
  marketRedraw1: 793, // Void market: the goods on sale arrived, or one of them changed
  marketOperationAnswered: 794, // A market operation was answered, the tip closes
  marketPurchaseAnswered: 795, // Void market: a purchase was answered
  marketRedraw2: 797, // Void market: a page of the goods on sale arrived
  marketRedraw3: 798, // Void market: the auctions arrived
  equipmentSaleAnswered: 799, // A sale of equipment was answered
  marketAndWarehouseRedraw: 800, // Void market: the player's own auctions arrived
  warehouseRedraw: 801, // Never raised
  marketQueryAgain: 802, // Void market: a bid was refused
  wickedBidAccepted: 803, // A bid on wicked equipment was accepted
  wickedAuctionChanged: 804, // An auction entry of the void market changed
  roguelikeBagArrived: 805, // Roguelike: the temporary bag arrived
  roguelikeProgressArrived: 806, // Roguelike: the progress record arrived
  roguelikeCardsArrived: 807, // Roguelike: the run cards arrived
  roguelikeGridChanged: 808, // Roguelike: one grid changed
  roguelikeGridsArrived: 809, // Roguelike: the grid list arrived
  roguelikeCardsAnswered: 810, // Roguelike: the run-card choice was answered
  inscriptionComposeAnswered: 811, // An inscription compose was answered
  inscriptionSetAnswered: 812, // Setting an inscription was answered
  godKingOpenAnswered: 813, // God-king contract: opening was answered
  godKingChoiceAnswered: 814, // God-king contract: the card choice was answered
  godKingTaskAnswered: 815, // God-king contract: a task submission was answered
  godKingReceiveAnswered: 816, // God-king contract: receiving was answered
  reuseGiftArrived: 817, // A reusable gift item record arrived
  reuseGiftRemoved: 818, // A reusable gift item was removed
  heroNpcChanged: 819, // The hero NPC record changed
  mailAnnounced: 820, // The server has a new mail, and sends it when it is asked
  missedMessagesArrived: 821, // After a reconnection: what has no answer by now will get none
} as const;

export type Evt = (typeof Evt)[keyof typeof Evt];
