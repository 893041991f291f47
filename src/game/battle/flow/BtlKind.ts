/** The kinds of battles. */
export enum BtlKind {
  normal = 0,
  pk = 1,
  /** A replay. */
  report = 2,
  talentRob = 3,
  robRevenge = 4,
  mine = 5,
  localReport = 6,
  expedition = 7,
  /** Against a player of another server. */
  pkCS = 8,
  roguelike = 9,
}
