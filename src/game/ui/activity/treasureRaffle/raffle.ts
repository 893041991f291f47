import { secondsOfDay } from '#game/data/timeOfDay';

/** For this many seconds after a draw the names of the joiners roll by. */
export const DRAWING_S = 30;

export enum RaffleState {
  joining = 0,
  drawing = 1,
  finished = 2,
}

/** Seconds until the next draw. `first` and `second` are the draw times of a day (HHMM); a `second` of 0 is midnight. */
export function secondsToDraw(secondOfDay: number, first: number, second: number): number {
  const [early, late] = [first, second || 2400].map(secondsOfDay);
  return (secondOfDay < early ? early : late) - secondOfDay;
}
