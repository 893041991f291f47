import { DAY_S } from '#platform/time/durations';
import { startOfWeek } from '#world/game/calendar';
import type { Appointment } from '#world/game/schedule';

/** Returns the seconds from the beginning of the week to a time of a weekday. Monday is day 1, and `seconds` count from midnight. */
export const intoWeek = (day: number, seconds: number): number => (day - 1) * DAY_S + seconds;

/** An appointment for each week, at all of these seconds after the beginning of the week. */
export const atWeekMarks = (marks: readonly number[], run: Appointment['run']): Appointment => ({
  next(after) {
    const times = marks.map((mark) => startOfWeek(after) + mark);
    return Math.min(...times.map((time) => (time > after ? time : time + 7 * DAY_S)));
  },
  run,
});
