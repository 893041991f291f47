/** The keys of settings and marks that the server stores for the client. Each value is a number. */
export const UserData = {
  csChatLines: 6, // Cross-server chat lines sent today
  firstPayTipStart: 7, // First-pay tip: start time (seconds)
  heroLevelledUpDirectly: 8, // 1 after the first direct hero level-up
  voyageRefreshQuality: 9, // Voyage: event quality from which a refresh asks, default 4
  voidVoyageStopQuality: 10, // Void voyage: chosen stop quality, 0 = none
  shortcutReported: 49, // 1: the desktop shortcut step was reported
  musicOff: 66, // Music: 1 = off
  soundsOff: 67, // Sound effects: 1 = off
  newFunctionMarks1: 70, // New-function marks, table indexes 0 to 28 (bits 1 to 29)
  newFunctionMarks2: 71, // New-function marks, table index 29 (bit 1)
  battleSpeed: 73, // Chosen battle speed index
  reviewNoticeAnswered: 80, // 1: the app review notice was answered
  profileAsked: 81, // 1: the profile authorisation was asked for
  platformAvatarTaken: 82, // 1: the platform avatar was taken as look face
  newChapterWaits: 84, // 1: a new chapter waits to be opened
  arenaLastLookMillions: 85, // Arena records: last look, millions of the second
  arenaLastLookThousands: 86, // Arena records: last look, thousands
  arenaLastLookRest: 87, // Arena records: last look, rest
  heroDotChoice1: 88, // Hero red-dot choice, entries 0 to 31 (bits)
  heroDotChoice2: 89, // Hero red-dot choice, entries from 32 on (bits)
  dailyBitsResetTime: 90, // Daily first-login bits: time of the last reset (seconds)
  dailyBits1: 91, // Daily first-login bits, types 0 to 29
  dailyBits2: 92, // Daily first-login bits, reserved second word
  worldChatRead: 95, // Last read time of world chat
  guildChatRead: 96, // Last read time of guild chat
  privateChatRead: 97, // Last read time of private chat
  csChatRead: 98, // Last read time of cross-server chat
  bossDamageShown: 109, // Boss-damage activity already popped up
  offerShownFirst: 110, // 110 to 116: 1 once an offer of a kind has popped up, one kind each
  gift1049Seen: 117, // Gift pack 1049 was seen
  gift1082Seen: 118, // Gift pack 1082 was seen
  gift1058Seen: 119, // Gift pack 1058 was seen
  gift1050Seen: 120, // Gift pack 1050 was seen
  wickedEquipCheck1: 124, // Wicked equipment check time, modulo 10000
  wickedEquipCheck2: 125, // Wicked equipment check time, second digit
  wickedEquipCheck3: 126, // Wicked equipment check time, third digit
  voidRealmEntered: 127, // 1: the void realm was entered once
  firstPayReported: 130, // 1: the first opening of the first-pay window was reported
  helpNoticeFirst: 200, // 200 to 249: seek-help notices: highest map id shown, one map type each
  breachOfferFirst: 250, // 250 to 299: breach offers: activity last shown, one breach type each
  vowAnimationSkipped: 300, // 1: the talent vow animation is skipped
  lastShare: 301, // Time of the player's last share (seconds)
  talentLastLookMillions: 304, // Talent plunder records: last look, millions of the second
  talentLastLookThousands: 305, // Talent plunder records: last look, thousands
  talentLastLookRest: 306, // Talent plunder records: last look, rest
  mineLastLookMillions: 307, // Mine records: last look, millions of the second
  mineLastLookThousands: 308, // Mine records: last look, thousands
  mineLastLookRest: 309, // Mine records: last look, rest
  guildShopSerialSeen: 310, // Serial number `SN` of the guild shop goods last seen
  guildBossFights: 313, // Guild boss fights made, opens the skip button
  talentPlunderFights: 315, // Talent plunder fights made, opens the skip button
  eudemonRevealShown: 316, // New eudemons: 0 = skip the reveal, 1 = show
  dragonFightsDay: 318, // Guild battle boss fights: day of counter 319
  dragonFightsToday: 319, // Guild battle boss fights today
  searchEntryDay: 320, // Server open day on which the search entry was last used
  autoNextOff: 321, // Non-zero: automatic next battles are off
  csArenaFights: 323, // Cross-server arena fights made, opens the skip button
  weekendBossFights: 325, // Weekend boss fights made, opens the skip button
  accountFollowed: 350, // 1: the official account was followed
  voyageLevelSeen: 354, // Voyage level last seen
  voyageLevel10Seen: 355, // 1: the mark of voyage level 10 was seen
  phoneCodeRequests: 356, // Phone binding: count of code requests
  phoneCodeTime: 357, // Phone binding: time of the last code request
  noticeOfflineFull: 358, // Native notice: offline income full (1 on, default on)
  noticeLeagueAuction: 359, // Native notice: league auction
  noticeGuildAuction: 360, // Native notice: guild auction
  noticeWorldAuction: 361, // Native notice: world auction of failed lots
  noticeGuildBattle: 362, // Native notice: guild battle
  springPromotionMode: 363, // 2: arrived through the spring promotion's mode 2
  platformSubscribed: 401, // Non-zero: the platform subscription was made
  activityPushFirst: 402, // 402 to 421: activity push pages: edition ticked not to be shown again
  serverBattleNotices: 422, // Server battle notices already shown (bit n = state n)
  serverBattleNoticeWeek: 423, // Week number the bits of 422 belong to
  lotteryStepReported: 501, // 1: the lottery step report was made
  roleActivityFirst: 2733, // 2733 to 2743: progress of the role-creation activities
  cardTypesOwnedFirst: 11000, // 11000 to 14333: card types obtained at least once, 30 bits a word
  guideLevelTrack: 20000, // Last guide begun on track 0 (team level)
  guideMapTrack: 20001, // Last guide begun on track 1 (main map)
  guideTowerTrack: 20002, // Last guide begun on track 2 (trial tower)
  chatShowsSystem: 20003, // Chat button shows world system lines
  chatShowsWorld: 20004, // Chat button shows world player lines
  chatShowsGuild: 20005, // Chat button shows guild lines
  chatShowsPrivate: 20006, // Chat button shows private lines
  chatShowsCs: 20007, // Chat button shows cross-server lines
  dailyRechargeOpenedDay: 20014, // Day of the month the daily-recharge page opened by itself
  noticeReadDay: 20015, // Server day on which the announcement was last opened
  preNoticeReadDay: 20016, // The same for the notice of the coming update
} as const;
