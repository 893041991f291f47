/** The shops that the client knows by name. The id of an article is its shop type × 10000 plus its number in the shop. */
export const ShopType = {
  talents: 3,
  serverPK: 4,
  serverBattle: 5,
  vipGifts: 23,
  treasure: 24,
  arena: 25,
  boughtLast: 26, // Articles that were bought move to the end
  guild: 50,
  ingots: 60,
  tempItems: 63,
  heroes: 68,
  contract: 70,
  camps: 152,
  helpTotal: 158,
  helpWeekly: 159,
  ore: 160,
  league: 161,
  eudemons: 162,
  vip: 163,
  wickedEquip: 164,
  firstLevelGift: 100,
} as const;

export const GOODS_A_SHOP = 10_000;

/** Shops whose goods are valid for one day only. */
export const DAILY_SHOPS: readonly number[] = [200, 201, 202, 204];

/** In these shops each request is a single purchase. The count in it is ignored. */
export const SINGLE_PURCHASE_SHOPS: readonly number[] = [ShopType.treasure, ShopType.arena, ShopType.guild, ShopType.contract];

/** The ways to pay for a refresh. */
export const RefreshKind = { paid: 2, free: 3 } as const;
