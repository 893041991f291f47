/** Which heroes are listed for a party, in which order, and which ones the automatic choice selects. */
import type { CardInfo } from '#game/model/CardInfo';

export const MOST_HEROES = 10;

export interface Offer {
  readonly card: CardInfo;
  /** Whether another player has lent him. */
  readonly isLent?: boolean;
}

const lentFirst = (a: Offer, b: Offer): number => Number(!!b.isLent) - Number(!!a.isLent);
const strongFirst = (a: Offer, b: Offer): number => b.card.nBattlePower - a.card.nBattlePower;

/** A lent hero first, then by star, power and camp, the highest first. */
export const inListOrder = (offers: readonly Offer[]): Offer[] =>
  offers.toSorted((a, b) => lentFirst(a, b) || b.card.u32Star - a.card.u32Star || strongFirst(a, b) || b.card.camp - a.card.camp);

/** The ids of all lent heroes, and after them of the strongest others, up to `most`. */
export const automaticChoice = (offers: readonly Offer[], most = MOST_HEROES): number[] =>
  offers
    .toSorted((a, b) => lentFirst(a, b) || strongFirst(a, b))
    .slice(0, most)
    .map(({ card }) => card.idCard);
