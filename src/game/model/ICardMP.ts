/** What is needed to draw a hero. The player's cards, other players and rows of rankings all have it. */
export interface ICardMP {
  readonly idCardType: number;
  /** 0 for the hero's own looks. */
  readonly nSkinId: number;
}
