/** The tabs in the window of a tournament. */
export enum CupTab {
  standings,
  ownMatch,
  guess,
  bracket,
}
