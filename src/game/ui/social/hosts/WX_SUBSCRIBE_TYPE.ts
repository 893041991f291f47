/** Messages that the platform can send to a player if he subscribes to them. The templates of each channel have the same order. */
export enum WX_SUBSCRIBE_TYPE {
  eWST_OFFLINE = 1,
  eWST_AUCTION_12 = 2,
  eWST_AUCTION_18 = 3,
  eWST_AUCTION_20 = 4,
  eWST_FIRST_ORDER = 5,
  eWST_GUILD_BATTLE_WEEK3_MAP = 6,
  eWST_GUILD_BATTLE_WEEK3_PK = 7,
  eWST_GUILD_BATTLE_WEEK5_MAP = 8,
  eWST_GUILD_BATTLE_WEEK5_PK = 9,
  eWST_GUILD_BATTLE_WEEK7_MAP = 10,
  eWST_GUILD_BATTLE_WEEK7_PK = 11,
  eWST_ORE_VEIN_CAPTURE_MAP = 12,
  eWST_ORE_VEIN_FIGHT = 13,
  eWST_AUCTION_21 = 14,
}
