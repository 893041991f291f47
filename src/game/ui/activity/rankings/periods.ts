import { msOfDay } from '#game/data/timeOfDay';
import { timeOfYYMMDDHHMM } from '#game/model/packedTimes';
import { getTimeStamp2Str } from '#game/model/timeTexts';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { DAY_MS, HOUR_MS } from '#platform/time/durations';

const END_OF_DAY = 240_000;
const CLOSING_HOUR = 23;

/** The number, from 1, of the period that runs `elapsedMs` after the start of the first day. */
export function periodAt(elapsedMs: number, firstEnd: number, hours: number): number {
  const [first, length] = [msOfDay(firstEnd), hours * HOUR_MS || DAY_MS];
  const periodsADay = 1 + Math.ceil((DAY_MS - first) / length);
  return periodsADay * Math.floor(elapsedMs / DAY_MS) + 1 + Math.max(0, Math.ceil(((elapsedMs % DAY_MS) - first) / length));
}

/** The end of the period that is running at `now`. Both are times of day as HHMMSS, but `firstEnd` is HHMM. */
export function endOfPeriod(now: number, firstEnd: number, hours: number): number {
  let end = firstEnd * 100;
  while (now >= end && end < END_OF_DAY) end += hours * 10_000 || END_OF_DAY;
  return Math.min(end, END_OF_DAY);
}

/** The moment of a time of day (HHMM) on the date of a packed time. 2400 is the end of that date. */
export const onDayOf = (packed: number, hhmm = CLOSING_HOUR * 100): number => timeOfYYMMDDHHMM(Math.floor(packed / 10_000) * 10_000 + hhmm);

/** Rewards are paid at the midnight with which the activity ends. Its end is often written as hour 24 of its last date. */
export const payTimeOf = (endTime: number): number => TimeSeviceGet.Ins.calendar.midnight(timeOfYYMMDDHHMM(endTime));

/** Month, day, hour and minute: "01-12 00:00". */
export const dateText = (time: number): string => getTimeStamp2Str(TimeSeviceGet.Ins.NowRel2Show(time), false, false, true, true, false);
