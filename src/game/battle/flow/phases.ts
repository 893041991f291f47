/** How far a battle has come. Its request, fight and result have phases of their own. */
export enum BtlPha {
  created = 0,
  requesting = 1,
  fighting = 2,
  skipping = 3,
  ended = 4,
}

export enum ReqPha {
  idle = 0,
  sent = 1,
  refused = 2,
  answered = 3,
}

export enum FightPha {
  notStarted = 0,
  background = 1,
  front = 2,
  /** Back from the background. */
  frontAgain = 3,
  ended = 4,
}

export enum ResPha {
  none = 0,
  requested = 1,
  deciding = 2,
  /** The result window is open, or waits for another one to close. */
  shown = 3,
  quit = 4,
}

export enum EndType {
  normal = 0,
  /** The player has left the battle. */
  left = 3,
  noAward = 1000,
}

/** Steps of the show of the battle on screen. */
export enum BattleStep {
  none = 0,
  start = 1,
  prepare = 2,
  fighting = 3,
  end = 4,
  cleanUp = 5,
}
