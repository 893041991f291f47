/**
 * What a player had paid for, and neither accepted nor replaced when he left: by the id of the hero or talent that it would change, and what
 * that was then.
 */
export interface WaitingOffers {
  readonly waiting: Record<number, number>;
  readonly kinds: Record<number, string>;
}

export const noOffers = (): WaitingOffers => ({ waiting: {}, kinds: {} });

export function keepOffer({ waiting, kinds }: WaitingOffers, id: number, kind: string, offer: number): void {
  if (!id) return;
  waiting[id] = offer;
  kinds[id] = kind;
}

/** For an offer that is accepted. */
export function dropOffer({ waiting, kinds }: WaitingOffers, id: number): void {
  delete waiting[id];
  delete kinds[id];
}

/** Takes the offer for this id. If the one that it was made for has been used up, the next one of its kind gets it. */
export function takeOffer(offers: WaitingOffers, id: number, kind: string, isThere: (id: number) => boolean): number | undefined {
  const { waiting, kinds } = offers;
  const ids = Object.keys(waiting).map(Number);
  const from = id in waiting ? id : (ids.find((other) => kinds[other] === kind && !isThere(other)) ?? 0);
  const offer = waiting[from];
  dropOffer(offers, from);
  return offer;
}
