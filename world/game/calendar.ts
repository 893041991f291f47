/** The calendar of the servers. Times are seconds since 1970; days begin at midnight of their zone, and weeks on Monday. */
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { DAY_S, HOUR_S, MINUTE_S } from '#platform/time/durations';

const ZONE_S = ZX_GLOBAL.TIME_ZONE * HOUR_S;
/** The weekday of the first of January 1970. */
const THURSDAY = 4;

/** Days since 1970. */
export const dayOf = (time: number): number => Math.floor((time + ZONE_S) / DAY_S);

export const startOfDay = (time: number): number => dayOf(time) * DAY_S - ZONE_S;

/** The weekday, from 1 for Monday to 7 for Sunday. */
export const weekdayOf = (time: number): number => ((dayOf(time) + THURSDAY - 1) % 7) + 1;

export const startOfWeek = (time: number): number => startOfDay(time) - (weekdayOf(time) - 1) * DAY_S;

/** The number of the day since `since`. It is 1 until the first midnight. */
export const dayNumber = (since: number, time: number): number => dayOf(time) - dayOf(since) + 1;

/** The date of a time. January is 1. */
export function dateOf(time: number): { year: number; month: number; day: number; hour: number; minute: number } {
  const date = new Date((time + ZONE_S) * 1000);
  const [hour, minute] = [date.getUTCHours(), date.getUTCMinutes()];
  return { year: date.getUTCFullYear(), month: date.getUTCMonth() + 1, day: date.getUTCDate(), hour, minute };
}

/** The date as YYMMDD, which tables and records use: 260503 is 3 May 2026. */
export function packedDate(time: number): number {
  const { year, month, day } = dateOf(time);
  return (year % 100) * 10_000 + month * 100 + day;
}

/** The first time after `after` with this time of the day. */
export function nextTimeOfDay(after: number, hour: number, minute = 0): number {
  const today = startOfDay(after) + hour * HOUR_S + minute * MINUTE_S;
  return today > after ? today : today + DAY_S;
}

/** The next time at this hour on a weekday, 1 (Monday) to 7. */
export function nextTimeOfWeek(after: number, weekday: number, hour: number, minute = 0): number {
  const thisWeek = startOfWeek(after) + (weekday - 1) * DAY_S + hour * HOUR_S + minute * MINUTE_S;
  return thisWeek > after ? thisWeek : thisWeek + 7 * DAY_S;
}
