/** What the map still has to show of the last victory. */
export enum WorldMapRunState {
  nothing = 0,
  /** The line to the next map. */
  link = 1,
  /** A new chapter, which the player has to open himself. */
  chapter = 2,
}
