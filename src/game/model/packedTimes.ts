/**
 * Times as decimal numbers with two digits for each part: 260503130509 is 3 May 2026, 13:05:09. They use the server's wall clock. For times
 * called "Rel", the device's calendar shows that clock.
 */
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';

export function getTimeServer_HHMM(): number {
  const now = serverDate();
  return 100 * now.getHours() + now.getMinutes();
}

export function getTimeServer_HHMMSS(): number {
  return 100 * getTimeServer_HHMM() + serverDate().getSeconds();
}

/** The time with the weekday in front, from 1 (Monday) to 7. */
export function getTimeServer_DDHHMMSS(): number {
  return 1_000_000 * getTimeServer_DD() + getTimeServer_HHMMSS();
}

export function getTimeServer_YYMMDDHHMM(): number {
  const now = serverDate();
  const date = 10_000 * (now.getFullYear() - 2000) + 100 * (now.getMonth() + 1) + now.getDate();
  return 10_000 * date + getTimeServer_HHMM();
}

/** The weekday, from 1 (Monday) to 7. */
export function getTimeServer_DD(): number {
  return weekday(serverDate());
}

/** The weekday, from 1 (Monday) to 7. */
export const weekday = (date: Date): number => date.getDay() || 7;

export function getTimeYYMMDDHHMMSS2Date(yymmddhhmmss: number): Date {
  const part = (unit: number) => Math.floor(yymmddhhmmss / unit) % 100;
  return new Date(2000 + part(1e10), part(1e8) - 1, part(1e6), part(1e4), part(1e2), part(1));
}

/** The start or end of an activity (YYMMDDHHMM), in milliseconds. */
export function timeOfYYMMDDHHMM(yymmddhhmm: number): number {
  return getTimeYYMMDDHHMMSS2Date(yymmddhhmm * 100).getTime();
}

/** Milliseconds until the start or end of an activity (YYMMDDHHMM); 0 or less when it has passed. */
export const msUntil = (yymmddhhmm: number): number => timeOfYYMMDDHHMM(yymmddhhmm) - TimeSeviceGet.Ins.NowRel;

const serverDate = (): Date => new Date(TimeSeviceGet.Ins.NowRelShow);
