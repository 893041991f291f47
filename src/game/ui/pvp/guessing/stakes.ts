/** Calculates stakes and payouts. */

const WHOLE = 10_000;

/** The limits of a stake. */
export interface StakeLimits {
  /** The points that the player has. */
  readonly held: number;
  readonly least: number;
  readonly limit: number;
}

/** What a right guess pays, not rounded. `rate` is in ten-thousandths. */
export const exactPayoutOf = (stake: number, rate: number): number => (stake * rate) / WHOLE;

export const payoutOf = (stake: number, rate: number): number => Math.floor(exactPayoutOf(stake, rate));

/** The allowed stake that is nearest to `wish`. `isLimited`: whether the limit has reduced it, and not a lack of points. */
export function allowedStake(wish: number, { held, least, limit }: StakeLimits): { stake: number; isLimited: boolean } {
  return { stake: Math.max(least, Math.min(wish, held, limit)), isLimited: wish > limit && held >= limit };
}

/** The percentage of the bets that are on the first side; 50 if there are no bets. */
export const shareOf = (first: number, second: number): number => (first + second ? Math.round((100 * first) / (first + second)) : 50);
