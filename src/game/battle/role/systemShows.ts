/** Shows that roles play beside their skills. Each number is a skill type as well. */
export enum SystemShow {
  /** On the running map: at whoever comes, from where one runs. */
  strike = 2,
  runBack = 3,
  skipDie = 4,
  die = 5,
  outBattle = 6,
  die2 = 7,
  backUpRun = 11,
  reborn = 12,
  forceDie = 16,
  // The deaths of those who have none of their own.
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
