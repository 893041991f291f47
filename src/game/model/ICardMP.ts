/** What is needed to draw somebody's hero: own cards, other players and rows of rankings all have it. */
export interface ICardMP {
  readonly idCardType: number;
  /** 0 for the hero's own looks. */
  readonly nSkinId: number;
}
