/** The kinds of achievements that the client itself looks at. */
export const AchieveType = {
  goldTouches: 110059, // Gold touch: number of touches
  dailyPoints: 110205, // Points of the daily tasks
  guildHelpBoxes: 110214,
  essenceDayReward: 110300, // Recharge centre: extra reward of the essence day
  newRoleLogin: 110302, // Login gift of a new role's recharge days
  rechargeGoals: 110303, // Recharge goal page
  points: 120047, // Achievement points
  inviteeCount: 120052, // Number of invitees reward
  invites: 120068, // Invite achievements
  arenaWins: 120073, // Arena wins (overlay skip right, arena chest)
  newbieGift: 120059,
  inviteeGift: 120079,
  levelPackages: 120080,
  mineFights: 120254, // Fights for mines (overlay skip right)
  shareFirst: 120500, // 120500 to 120508: share achievements
  shareKey2First: 121000, // Share achievement of share key 2
  shareKey2Second: 121001, // Share achievement of share key 2
  phoneBound: 160003,
  appShortcut: 160004, // App shortcut installed
  reviewNotice: 160005, // App review notice accepted
  chapterRewards: 220001,
  vipGift: 220027,
  trialTowerRewards: 220044, // Trial tower clearance rewards
  onlineGifts: 220046, // Online-time gifts
  familyKingRewards: 220051,
  mainQuestRewards: 220227, // Main-quest reward page
  godKingUnlock: 220305, // God-king temple unlock
  ancientTempleRewards: 220306,
  voidTowerRewards: 220307, // Void tower clearance rewards
  shareSecond: 220500, // 220500 to 220518: share achievements
  autoSignGifts: 220520, // Automatic sign-in gifts
  fusionTempleReward: 220521,
} as const;
