/** The rules of the month sign-in, as functions of plain values. */

export enum SignShowType {
  notComplete = 0,
  canSign = 1,
  /** Signed today; a recharge would bring the reward once more. */
  canGetMore = 2,
  canGet = 3,
  canReSign = 4,
  /** Like `canGetMore` and `canGet`, but for the day that was re-signed. */
  reSignCanGetMore = 5,
  ReSigncanGet = 6,
  hasGet = 7,
}

/** How the sign-in stands today. */
export interface SignStanding {
  /** The signs of this month, and the day of the month. */
  readonly signs: number;
  readonly today: number;
  readonly isSigned: boolean;
  readonly isSignExtraTaken: boolean;
  readonly isReSigned: boolean;
  readonly isReSignExtraTaken: boolean;
  /** Whether today's recharge is enough for the extra reward of the sign, and for that of the re-sign. */
  readonly paidForSign: boolean;
  readonly paidForReSign: boolean;
  readonly isPayClosed: boolean;
}

/** `day` is the number of a sign in the month, from 1. */
export function stateOfSignDay(day: number, standing: SignStanding): SignShowType {
  const { signs, today, isSigned, isSignExtraTaken, isReSigned, isReSignExtraTaken, isPayClosed } = standing;
  const unpaid = (offer: SignShowType) => (isPayClosed ? SignShowType.hasGet : offer);
  const signExtra = standing.paidForSign ? SignShowType.canGet : unpaid(SignShowType.canGetMore);
  const reSignExtra = standing.paidForReSign ? SignShowType.ReSigncanGet : unpaid(SignShowType.reSignCanGetMore);

  if (day === signs + 1 && !isSigned) return SignShowType.canSign;
  if (day === signs && isReSigned) return isReSignExtraTaken ? SignShowType.hasGet : reSignExtra;
  // A re-sign comes after the day's own sign.
  const isTodaysSign = isReSigned ? day === signs - 1 : day === signs && isSigned;
  if (isTodaysSign && !isSignExtraTaken) return signExtra;
  if (day <= signs) return SignShowType.hasGet;
  return day === signs + 1 && day <= today && !isReSigned ? SignShowType.canReSign : SignShowType.notComplete;
}

const FULL_BAR_SIGNS = 28;
const PERCENT_AN_AWARD = 20;

/** The bar in percent. Each award owns a fifth of it, however many signs lie before it. */
export function PrgValue(signs: number, awardCounts: readonly number[]): number {
  if (signs >= FULL_BAR_SIGNS) return 100;
  const next = awardCounts.findIndex((count) => count >= signs);
  if (next < 0) return 0;
  const before = awardCounts[next - 1] ?? 0;
  return PERCENT_AN_AWARD * next + Math.floor((PERCENT_AN_AWARD * (signs - before)) / (awardCounts[next] - before || 1));
}
