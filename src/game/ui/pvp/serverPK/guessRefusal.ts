import type { UserServerPkGuessInfo } from './records';
import { Step } from './steps';

const NO_POINTS = 320000117;
const NOBODY_THERE = 30000000329;
const GUESSING_OVER = 30000000294;
const SILENCE = 0;

/** For each step, the text that refuses a second guess. */
const AFTER_A_GUESS: Partial<Record<Step, number>> = {
  [Step.beforeMatching]: 30000000295,
  [Step.matched]: GUESSING_OVER,
  [Step.guessing]: 30000000292,
  [Step.decided]: GUESSING_OVER,
};
const NOT_YET = 30000000324;

/** The text that says why the player cannot bet on a side. Undefined if he can; 0 if he cannot but needs no explanation. */
export function guessRefusal(step: Step, state: UserServerPkGuessInfo, isManned: boolean): number | undefined {
  if (state.u32BetsNum && step in AFTER_A_GUESS) return AFTER_A_GUESS[step];
  if (step !== Step.guessing) return step === Step.preparing ? NOT_YET : SILENCE;
  if (!state.u32PossessNum) return NO_POINTS;
  return isManned ? undefined : NOBODY_THERE;
}
