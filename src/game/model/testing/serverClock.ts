/** Dates on the server's calendar, whatever the device's zone. January is 1. */
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { testHost } from '#platform/host/testing/TestHost';
import type { Calendar, WallClock } from '../Calendar';

type DateFields = Parameters<Calendar['timeOf']>;

/** The time at which the server's wall clock shows a date. */
export const timeOn = (...date: DateFields): number => TimeSeviceGet.Ins.calendar.timeOf(...date);

/** What that clock shows then. */
export const clockOn = (...date: DateFields): WallClock => TimeSeviceGet.Ins.calendar.clockAt(timeOn(...date));

/** Sets the device's clock. */
export function setClockTo(...date: DateFields): void {
  testHost.wallStart = timeOn(...date) - testHost.time;
}
