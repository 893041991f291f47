/** Bits of the user data `dailyBits1`, counted from 0; they are cleared each day. */
export const DailyFlag = {
  growthVipGiftOpened: 0, // Growth-VIP gift window opened
  firstLoginNotice: 2, // First-login achievement notice shown
  heroShopSeen: 7, // Hero shop 68 seen
  guildBattleOpened: 8, // Guild battle window opened
  guildBattleSubscription: 9, // Guild battle subscription asked
  familyKingOpened: 10, // Family king window opened
  leagueShopSeen: 11, // League shop 161 seen
  ancientTempleOpened: 12,
  serviceChatCleared: 13, // Customer-service chat limit cleared
} as const;
