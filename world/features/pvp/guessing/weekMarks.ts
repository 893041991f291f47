import { DAY_S } from '#platform/time/durations';
import { startOfWeek } from '#world/game/calendar';
import type { Appointment } from '#world/game/schedule';

/** Seconds since the beginning of the week, of a weekday from Monday 1 and the seconds since its midnight. */
export const intoWeek = (day: number, seconds: number): number => (day - 1) * DAY_S + seconds;

/** Happens each week at all of these seconds since its beginning. */
export const atWeekMarks = (marks: readonly number[], run: Appointment['run']): Appointment => ({
  next(after) {
    const times = marks.map((mark) => startOfWeek(after) + mark);
    return Math.min(...times.map((time) => (time > after ? time : time + 7 * DAY_S)));
  },
  run,
});
