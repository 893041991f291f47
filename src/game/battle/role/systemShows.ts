/** Shows that roles play in addition to their skills. The numbers are also skill types. */
export enum SystemShow {
  /** On the running map: a hit on any enemy that comes near. */
  strike = 2,
  runBack = 3,
  skipDie = 4,
  die = 5,
  outBattle = 6,
  die2 = 7,
  backUpRun = 11,
  reborn = 12,
  forceDie = 16,
  // Deaths of roles without their own death animation.
  skipDieNone = 17,
  dieNone = 18,
  forceDieNone = 19,
  protect = 21,
  runMapDie = 24,
  preBtlRun = 25,
  eudemonEnter = 28,
  eudemonDie = 29,
  eudemonAppear = 30,
}

export const DEATH_SHOWS: readonly number[] = [
  SystemShow.skipDie,
  SystemShow.die,
  SystemShow.die2,
  SystemShow.forceDie,
  SystemShow.skipDieNone,
  SystemShow.dieNone,
  SystemShow.forceDieNone,
  SystemShow.runMapDie,
  SystemShow.eudemonDie,
];
