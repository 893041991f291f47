/** Calculations for the panel below the running map. */

import { HOUR_S, MINUTE_S } from '#platform/time/durations';

export enum TaskState {
  challenge = 0,
  /** A chapter waits to be opened. */
  newChapter = 1,
  levelTooLow = 2,
  cooldown = 3,
  allPassed = 4,
}

export interface TaskFacts {
  readonly newChapterWaits: boolean;
  readonly levelReached: boolean;
  readonly allPassed: boolean;
  readonly isCoolingDown: boolean;
}

/** What the button to the next boss offers. */
export function taskState({ newChapterWaits, levelReached, allPassed, isCoolingDown }: TaskFacts): TaskState {
  if (newChapterWaits) return TaskState.newChapter;
  if (!levelReached) return TaskState.levelTooLow;
  if (allPassed) return TaskState.allPassed;
  return isCoolingDown ? TaskState.cooldown : TaskState.challenge;
}

/** The animation of the chest, which looks fuller after one minute, five minutes and an hour. */
export function chestAction(seconds: number): string {
  const fill = [MINUTE_S, 5 * MINUTE_S, HOUR_S].filter((limit) => seconds > limit).length;
  return fill ? `d_show_${fill}` : 'd_show';
}

/** Hours and minutes with two digits each. */
export function hoursAndMinutes(seconds: number): [hours: string, minutes: string] {
  const two = (n: number) => String(Math.floor(n)).padStart(2, '0');
  return [two(seconds / HOUR_S), two((seconds % HOUR_S) / MINUTE_S)];
}
