/** The schedules of activities. Days count from 1 and are whole days of the servers' calendar. */
import { DAY_S, HOUR_S } from '#platform/time/durations';
import { startOfDay, startOfWeek } from '#world/game/calendar';

/** One run of an activity, from `start` to just before `end`. */
export interface Edition {
  readonly start: number;
  readonly end: number;
}

/** The times from which a schedule can count. 0 means that it has not happened. */
export interface Clocks {
  readonly now: number;
  readonly openedAt: number;
  readonly mergedAt: number;
  readonly roleCreatedAt: number;
  readonly setOffAt: number;
}

/** Returns the edition that began last, or else one that will begin later. */
export type Schedule = (clocks: Clocks) => Edition | undefined;

/** Packed times must not go beyond the year 2042. */
const ALWAYS_DAYS = 3650;
const WEEK_S = 7 * DAY_S;

const daysFrom = (since: number, first: number, last: number): Edition | undefined =>
  since ? { start: startOfDay(since) + (first - 1) * DAY_S, end: startOfDay(since) + last * DAY_S } : undefined;

export const serverDays =
  (first: number, last: number): Schedule =>
  ({ openedAt }) =>
    daysFrom(openedAt, first, last);

export const mergeDays =
  (first: number, last: number): Schedule =>
  ({ mergedAt }) =>
    daysFrom(mergedAt, first, last);

export const roleDays =
  (first: number, last: number): Schedule =>
  ({ roleCreatedAt }) =>
    daysFrom(roleCreatedAt, first, last);

/** One edition that practically never ends, for pages without a countdown. */
export const always: Schedule = serverDays(1, ALWAYS_DAYS);

/** A new edition each week from one weekday to another. Monday is 1 and Sunday 7. `last` may be 8 or more for days of the next week. */
export const weekdays =
  (first: number, last: number): Schedule =>
  ({ now }) => {
    const thisWeek = startOfWeek(now) + (first - 1) * DAY_S;
    const start = thisWeek <= now ? thisWeek : thisWeek - WEEK_S;
    return { start, end: start + (last - first + 1) * DAY_S };
  };

/**
 * A new edition every `period` days, from day `firstDay` of the server on. When the local world is created, servers 1 and 6 are on the
 * first day of periods of 7 and 14 days.
 */
export const everyDays =
  (period: number, lasts = period, firstDay = 1): Schedule =>
  ({ now, openedAt }) => {
    const first = startOfDay(openedAt) + (firstDay - 1) * DAY_S;
    const start = first + Math.max(0, Math.floor((now - first) / (period * DAY_S))) * period * DAY_S;
    return { start, end: start + lasts * DAY_S };
  };

/** Runs for a single player, for this many days from the day on which a rule calls `setOff`. */
export const daysFromSetOff =
  (days: number): Schedule =>
  ({ setOffAt }) =>
    daysFrom(setOffAt, 1, days);

/** Runs for a single player, for this many hours from the moment at which a rule calls `setOff`. */
export const whenSetOff =
  (hours: number): Schedule =>
  ({ setOffAt }) =>
    setOffAt ? { start: setOffAt, end: setOffAt + hours * HOUR_S } : undefined;
