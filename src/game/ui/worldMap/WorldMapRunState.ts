/** What is still to be shown of a map that was passed. */
export enum WorldMapRunState {
  nothing = 0,
  /** The way to the next map. */
  link = 1,
  /** A new chapter: it waits for the player. */
  chapter = 2,
}
