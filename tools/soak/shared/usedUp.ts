import { Attr } from '#wire/Attr';

/** What a player has used up on his evening, so that the new day has something to give back. */
export const USED_UP = {
  ...{ [Attr.quickFights]: 9, [Attr.quickFightsBought]: 9, [Attr.goldTouches]: 9, [Attr.halfPriceTenDraws]: 9, [Attr.arenaFreeFights]: 0 },
  ...{ [Attr.guildHelpsGiven]: 9, [Attr.guildShopPurchases]: 9, [Attr.guildRedPackagesTaken]: 9, [Attr.redEnvelopeOpensLeft]: 0 },
  ...{ [Attr.battleReportsLiked]: 9, [Attr.npcGiftsTaken]: 9, [Attr.freeDraws1]: 0, [Attr.talentPlunderFreeTries]: 0 },
};
