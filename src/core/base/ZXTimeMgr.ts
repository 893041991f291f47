import { wallTime } from '#platform/time/clock';

/** The device's calendar clock. What the server counts by is the server's own time. */
export const ZXTimeMgr = {
  /** Milliseconds since 1970. */
  get now(): number {
    return wallTime();
  },
  get DateNow(): Date {
    return new Date(wallTime());
  },
};
