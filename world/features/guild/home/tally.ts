import { DAY_S } from '#platform/time/durations';
import { dayOf, startOfWeek } from '#world/game/calendar';

/** An amount for the day, for the week and in total. It is updated when it is read. */
export interface Tally {
  today: number;
  week: number;
  lastWeek: number;
  total: number;
  /** When it was last read. */
  at: number;
}

export const newTally = (): Tally => ({ today: 0, week: 0, lastWeek: 0, total: 0, at: 0 });

export function tallyAt(tally: Tally, now: number): Tally {
  const weeksPassed = (startOfWeek(now) - startOfWeek(tally.at)) / (7 * DAY_S);
  if (weeksPassed > 0) Object.assign(tally, { lastWeek: weeksPassed === 1 ? tally.week : 0, week: 0 });
  if (dayOf(now) > dayOf(tally.at)) tally.today = 0;
  tally.at = now;
  return tally;
}

export function addToTally(tally: Tally, now: number, amount = 1): void {
  for (const span of ['today', 'week', 'total'] as const) tallyAt(tally, now)[span] += amount;
}
