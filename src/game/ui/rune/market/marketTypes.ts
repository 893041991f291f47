export enum GOODS_SALE_GOODS_TYPE {
  eMGSGT_WICKED_EQUIP = 1,
}

export enum WiCKED_AUCTION_GOODS_TYPE {
  NOEN,
  INSCRIPTION,
}

export enum GOODS_SALE_GOODS_STATE {
  eMGSGS_READY = 1,
  eMGSGS_SELL,
  eMGSGS_RETURN,
  eMGSGS_BUY,
  eMGSGS_EXPIRE,
}

export enum GOODS_SALE_AUCTION_GOODS_STATE {
  CS_AUCTION_INIT,
  CS_AUCTION_AUCTION,
  CS_AUCTION_SELL,
  CS_AUCTION_OVERDUE,
  CS_AUCTION_AWARD,
}

/** The professions that the market filters by. */
export enum WICKED_EQUIP_GOODS_LIMIT_TYPE {
  occ1 = 1,
  occ2,
  occ3,
  occ4,
}

/** The first three lists contain pieces at fixed prices, the others auctions. `sell` and `log` mean the player's own offers and trades. */
export enum WICKED_GOODS_LIST_TYPE {
  goods,
  sell,
  log,
  auction_sell,
  auction_log,
  auction,
}

export const isAuctionList = (list: WICKED_GOODS_LIST_TYPE): boolean => list >= WICKED_GOODS_LIST_TYPE.auction_sell;

/** The tabs of the market. `bg` and `ed` stand for the first and the last one. */
export enum Exchange_EntType {
  BUY = 0,
  SELL = 1,
  LOG = 2,
  AUCTION = 3,
  bg = BUY,
  ed = AUCTION,
}

/** The qualities in the market's filter. `green` stands for dark pieces that belong to a suit. */
export const MarketQuality = { red: 6, gold: 7, green: 8, dark: 9 } as const;
