/** The tables write times of day as HHMM: 930 is half past nine, and 2400 is the midnight at the end of the day. */
import { HOUR_S, MINUTE_S, SECOND_MS } from '#platform/time/durations';

export const secondsOfDay = (hhmm: number): number => Math.floor(hhmm / 100) * HOUR_S + (hhmm % 100) * MINUTE_S;

export const msOfDay = (hhmm: number): number => secondsOfDay(hhmm) * SECOND_MS;

/** 930 reads "09:30". */
export function clockText(hhmm: number): string {
  const digits = String(hhmm).padStart(4, '0');
  return `${digits.slice(0, 2)}:${digits.slice(2)}`;
}
