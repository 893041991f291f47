/** The arithmetic of guesses. */

const WHOLE = 10_000;

/** What limits a stake. */
export interface StakeLimits {
  /** The points that the player has. */
  readonly held: number;
  readonly least: number;
  readonly limit: number;
}

/** What a right guess pays, with its fraction. `rate` is in ten-thousandths. */
export const exactPayoutOf = (stake: number, rate: number): number => (stake * rate) / WHOLE;

export const payoutOf = (stake: number, rate: number): number => Math.floor(exactPayoutOf(stake, rate));

/** The stake nearest to a wish, and whether it was the limit that stood in the way, not the points. */
export function allowedStake(wish: number, { held, least, limit }: StakeLimits): { stake: number; isLimited: boolean } {
  return { stake: Math.max(least, Math.min(wish, held, limit)), isLimited: wish > limit && held >= limit };
}

/** The per cent of all backers that the first side has; 50 while there are none. */
export const shareOf = (first: number, second: number): number => (first + second ? Math.round((100 * first) / (first + second)) : 50);
