/** Calculations for the HUD. */

/** A rise by this many levels is not animated: another player has logged in, or this one was away. */
const NO_CLIMB = 8;

/** The team's level and experience as the bar shows them. */
export interface TeamExp {
  readonly lev: number;
  readonly exp: number;
}

/** The value of the experience bar, in percent. Each level gained since `lastLev` adds 100. */
export function expBar({ lev, exp }: TeamExp, lastLev: number, need: number): { value: number; gained: number } {
  const climbed = lastLev ? lev - lastLev : 0;
  const gained = climbed < 0 || climbed >= NO_CLIMB ? 0 : climbed;
  return { value: Math.floor(100 * (gained + exp / need)), gained };
}

/** The progress towards the reward of a chapter, counted in maps from `firstMap`. */
export function chapterProgress(passed: number, goal: number, firstMap: number): { done: number; total: number; percent: number } {
  const done = passed ? Math.max(0, passed - firstMap + 1) : 0;
  const total = goal - firstMap + 1;
  return { done, total, percent: Math.min(100, Math.floor((done / total) * 100)) };
}
