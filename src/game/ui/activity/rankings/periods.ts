import { msOfDay } from '#game/data/timeOfDay';
import { timeOfYYMMDDHHMM } from '#game/model/packedTimes';
import { getTimeStamp2Str } from '#game/model/timeTexts';
import { DAY_MS, HOUR_MS } from '#platform/time/durations';

const END_OF_DAY = 240_000;
const CLOSING_HOUR = 23;

/** The number of the period, from 1, so many milliseconds after the start of the first day. */
export function periodAt(elapsedMs: number, firstEnd: number, hours: number): number {
  const [first, length] = [msOfDay(firstEnd), hours * HOUR_MS || DAY_MS];
  const periodsADay = 1 + Math.ceil((DAY_MS - first) / length);
  return periodsADay * Math.floor(elapsedMs / DAY_MS) + 1 + Math.max(0, Math.ceil(((elapsedMs % DAY_MS) - first) / length));
}

/** When the period of a time of day ends; both as HHMMSS. */
export function endOfPeriod(now: number, firstEnd: number, hours: number): number {
  let end = firstEnd * 100;
  while (now >= end && end < END_OF_DAY) end += hours * 10_000 || END_OF_DAY;
  return Math.min(end, END_OF_DAY);
}

/** A time of day (HHMM) on the day that a packed time names. Hour 24 names its own day. */
export const onDayOf = (packed: number, hhmm = CLOSING_HOUR * 100): number => timeOfYYMMDDHHMM(Math.floor(packed / 10_000) * 10_000 + hhmm);

/** Rewards are paid at 00:00 of the date on which the activity ends. */
export const payTimeOf = (endTime: number): number => new Date(timeOfYYMMDDHHMM(endTime)).setHours(0, 0, 0, 0);

/** Month, day, hour and minute. */
export const dateText = (time: number): string => getTimeStamp2Str(time, true, false, true, true, false);
