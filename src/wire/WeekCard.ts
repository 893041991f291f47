import { Attr } from './Attr';

/** The types of week cards: keys of `s_week_card`. */
export const WeekCard = { eudemon: 1, silver: 2, third: 3, fourth: 4, void: 5 } as const;

/** The cards whose state is in attributes. The others have records of `WeekCardInfo`. */
export const WEEK_CARD_ATTRIBUTES: Readonly<Record<number, { readonly end: number; readonly claimed: number } | undefined>> = {
  [WeekCard.eudemon]: { end: Attr.eudemonWeekCard1End, claimed: Attr.eudemonWeekCard1Claimed },
  [WeekCard.silver]: { end: Attr.eudemonWeekCard2End, claimed: Attr.eudemonWeekCard2Claimed },
};

/** The recharge package that buys the first two cards at once. */
export const WEEK_CARD_BUNDLE = 89;
/** The VIP privilege that the player needs for the third and the fourth card. */
export const MAY_HAVE_WEEK_CARD = 88;
