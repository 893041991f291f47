/**
 * Times as decimal numbers with two digits for each part, on the server's wall clock: 260503130509 is 3 May 2026, 13:05:09.
 */
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';

export function getTimeServer_HHMM(): number {
  const { hour, minute } = TimeSeviceGet.Ins.clock;
  return 100 * hour + minute;
}

export function getTimeServer_HHMMSS(): number {
  const { hour, minute, second } = TimeSeviceGet.Ins.clock;
  return 10_000 * hour + 100 * minute + second;
}

/** The time with the weekday in front, from 1 (Monday) to 7. */
export function getTimeServer_DDHHMMSS(): number {
  const { weekday, hour, minute, second } = TimeSeviceGet.Ins.clock;
  return 1_000_000 * weekday + 10_000 * hour + 100 * minute + second;
}

export function getTimeServer_YYMMDDHHMM(): number {
  const { year, month, day, hour, minute } = TimeSeviceGet.Ins.clock;
  return 10_000 * (10_000 * (year - 2000) + 100 * month + day) + 100 * hour + minute;
}

/** The weekday, from 1 (Monday) to 7. */
export function getTimeServer_DD(): number {
  return TimeSeviceGet.Ins.clock.weekday;
}

type DateFields = [year: number, month: number, day: number, hour: number, minute: number, second: number];

const fieldsOf = (yymmddhhmmss: number): DateFields => {
  const part = (unit: number) => Math.floor(yymmddhhmmss / unit) % 100;
  return [2000 + part(1e10), part(1e8), part(1e6), part(1e4), part(1e2), part(1)];
};

/** For showing the date: the device's calendar shows these numbers. To compute with it, use `timeOfYYMMDDHHMM`. */
export function getTimeYYMMDDHHMMSS2Date(yymmddhhmmss: number): Date {
  const [year, month, ...rest] = fieldsOf(yymmddhhmmss);
  return new Date(year, month - 1, ...rest);
}

/** The start or end of an activity (YYMMDDHHMM), in milliseconds. It can be compared with `now`. */
export function timeOfYYMMDDHHMM(yymmddhhmm: number): number {
  return TimeSeviceGet.Ins.calendar.timeOf(...fieldsOf(yymmddhhmm * 100));
}

/** Milliseconds until the start or end of an activity (YYMMDDHHMM); 0 or less when it has passed. */
export const msUntil = (yymmddhhmm: number): number => timeOfYYMMDDHHMM(yymmddhhmm) - TimeSeviceGet.Ins.now;
