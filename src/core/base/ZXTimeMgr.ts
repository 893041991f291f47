import { wallTime } from '#platform/time/clock';

/** The clock of the device. The server's time can differ from it. */
export const ZXTimeMgr = {
  /** Milliseconds since 1970. */
  get now(): number {
    return wallTime();
  },
  get DateNow(): Date {
    return new Date(wallTime());
  },
};
