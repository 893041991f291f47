/** How the privilege cards are sold. */

import { Attr } from '#wire/Attr';
import { BuyType } from '#wire/BuyType';
import { LocalAct } from '#wire/LocalAct';

/**
 * These cards cost diamonds, and must be bought in this order. `sacType` is the buy type, `owned` the property of `ZxVoyageMgr` that
 * tells whether the player has the card. The settings contain its gift and the VIP level that it needs.
 */
export const VOYAGE_CARDS = [
  {
    actID: LocalAct.voyageAdvanceCard,
    sacType: BuyType.voyageAdvanceCard,
    descId: 22000224,
    owned: 'isAdvance',
    giftSetting: 'VOYAGE_ADVANCE_PRIVILEGE_GIFT',
    vipSetting: 'BUY_PRIVILEGE_VIP_LEV',
  },
  {
    actID: LocalAct.voyageSuperCard,
    sacType: BuyType.voyageSuperCard,
    descId: 22000225,
    owned: 'isSuper',
    giftSetting: 'VOYAGE_SUPER_PRIVILEGE_GIFT',
    vipSetting: 'BUY_SUPER_PRIVILEGE_VIP_LEV',
  },
  {
    actID: LocalAct.voyageEpicCard,
    sacType: BuyType.voyageEpicCard,
    descId: 22000250,
    owned: 'isEpicRefreshPrivilege',
    giftSetting: 'VOYAGE_EPIC_PRIVILEGE_GIFT',
    vipSetting: 'BUY_EPIC_PRIVILEGE_VIP_LEV',
  },
  {
    actID: LocalAct.voyageLegendCard,
    sacType: BuyType.voyageLegendCard,
    descId: 22000251,
    owned: 'isLegendRefreshPrivilege',
    giftSetting: 'VOYAGE_LEGEND_PRIVILEGE_GIFT',
    vipSetting: 'BUY_LEGEND_PRIVILEGE_VIP_LEV',
  },
  {
    actID: LocalAct.voyageUltimateCard,
    sacType: BuyType.voyageUltimateCard,
    descId: 22000252,
    owned: 'isUltimateRefreshPrivilege',
    giftSetting: 'VOYAGE_ULTIMATE_PRIVILEGE_GIFT',
    vipSetting: 'BUY_ULTIMATE_PRIVILEGE_VIP_LEV',
  },
] as const;

/** These cards cost money. They are valid until the time in the attribute `endAttr`. */
export const TIMED_CARDS = [
  { actID: LocalAct.quickFightCard1, rmbPackage: 16, descId: 22000226, endAttr: Attr.quickFightCard1Expiry },
  { actID: LocalAct.quickFightCard2, rmbPackage: 65, descId: 22000238, endAttr: Attr.quickFightCard2Expiry },
] as const;

/** The function that must be open before a card can be bought. It also leads to the card. */
export const funcOfCard = (actID: number): number => actID + 100_000_000;

export const CARD_FUNCS = [...[...VOYAGE_CARDS, ...TIMED_CARDS].map(({ actID }) => actID), LocalAct.kataCard].map(funcOfCard);

/** The VIP privilege that allows players to buy the first quick-fight card. */
export const MAY_BUY_QUICK_FIGHT_CARD = 9;
