/** The tabs of a tournament's frame. */
export enum CupTab {
  standings,
  ownMatch,
  guess,
  bracket,
}
