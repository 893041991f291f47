/** Times as a road writes them, on the servers' wall clock. */

import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { DAY_MS, HOUR_MS, MINUTE_MS } from '#platform/time/durations';

const ZONE_MS = ZX_GLOBAL.TIME_ZONE * HOUR_MS;
const WEEKDAYS = ['Sun', 'Mon', 'Tue', 'Wed', 'Thu', 'Fri', 'Sat'] as const;

export interface Span {
  readonly days?: number;
  readonly hours?: number;
  readonly minutes?: number;
  readonly seconds?: number;
}

/** The next time at which the clock shows "20:00" or "Sat 20:00", or a date such as "2026-02-01 08:00". */
export type Moment = `${'' | `${(typeof WEEKDAYS)[number]} ` | `${number}-${number}-${number} `}${number}:${number}`;

/** The time of a moment. Both times are milliseconds since 1970. */
export function timeOf(moment: Moment, now: number): number {
  const [clock, day] = moment.split(' ').reverse();
  if (day?.includes('-')) return Date.parse(`${day}T${clock.padStart(5, '0')}Z`) - ZONE_MS;
  const [hours, minutes] = clock.split(':').map(Number);
  let time = midnightBefore(now) + hours * HOUR_MS + minutes * MINUTE_MS;
  while (time < now || (day && WEEKDAYS[new Date(time + ZONE_MS).getUTCDay()] !== day)) time += DAY_MS;
  return time;
}

const midnightBefore = (time: number) => time - ((time + ZONE_MS) % DAY_MS);

const lengthOf = ({ days = 0, hours = 0, minutes = 0, seconds = 0 }: Span) =>
  days * DAY_MS + hours * HOUR_MS + minutes * MINUTE_MS + seconds * 1000;

/** The times at which the clock has to stop on its way: once in each day, and at the end. */
export function stopsUntil(time: Span | Moment, now: number): number[] {
  const end = typeof time === 'string' ? timeOf(time, now) : now + lengthOf(time);
  if (!(end >= now)) throw new Error(`${JSON.stringify(time)} does not lie ahead`);
  const stops = [];
  for (let day = midnightBefore(now) + DAY_MS; day < midnightBefore(end); day += DAY_MS) stops.push(day + HOUR_MS);
  return [...stops, end];
}
