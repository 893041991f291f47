import { secondsOfDay } from '#game/data/timeOfDay';
import { DAY_MS, HOUR_MS, HOUR_S, MINUTE_S, SECOND_MS } from '#platform/time/durations';

/** What a wall clock shows. */
export interface WallClock {
  readonly year: number;
  /** From 1 for January. */
  readonly month: number;
  readonly day: number;
  /** From 1 for Monday to 7. */
  readonly weekday: number;
  readonly hour: number;
  readonly minute: number;
  readonly second: number;
  /** Since midnight. */
  readonly secondOfDay: number;
}

/**
 * The calendar of a server's time zone. `TimeSeviceGet.Ins.calendar` is that of the chosen server.
 *
 * Times are milliseconds since 1970 UTC, like `TimeSeviceGet.Ins.now`. The device's zone plays no part, so every device gets the same
 * answers. Only `shownTime` is for the device's calendar.
 *
 * ```ts
 * const { now, calendar } = TimeSeviceGet.Ins;
 * calendar.clockAt(now).weekday;   // 1 on a Monday
 * calendar.midnight(now, 1) - now; // until tomorrow
 * ```
 */
export class Calendar {
  private readonly offset: number;

  /** `zone`: how many hours the wall clock is ahead of UTC. The server's clock is never changed, so all its days have 24 hours. */
  constructor(zone: number) {
    this.offset = zone * HOUR_MS;
  }

  clockAt(time: number): WallClock {
    const wall = new Date(time + this.offset);
    const [hour, minute, second] = [wall.getUTCHours(), wall.getUTCMinutes(), wall.getUTCSeconds()];
    return {
      year: wall.getUTCFullYear(),
      month: wall.getUTCMonth() + 1,
      day: wall.getUTCDate(),
      weekday: wall.getUTCDay() || 7,
      hour,
      minute,
      second,
      secondOfDay: hour * HOUR_S + minute * MINUTE_S + second,
    };
  }

  /** The time at which the clock shows this. The day may lie outside the month: 32 January is 1 February. */
  timeOf(year: number, month: number, day: number, hour = 0, minute = 0, second = 0): number {
    return Date.UTC(year, month - 1, day, hour, minute, second) - this.offset;
  }

  /** The midnight at which the day of `time` began, or that of the day `days` later. */
  midnight(time: number, days = 0): number {
    const { year, month, day } = this.clockAt(time);
    return this.timeOf(year, month, day + days);
  }

  /** The Monday, 00:00, at which the week of `time` began. */
  monday(time: number): number {
    return this.midnight(time, 1 - this.clockAt(time).weekday);
  }

  /** The number of midnights from one time to another. */
  daysBetween(from: number, to: number): number {
    return (this.midnight(to) - this.midnight(from)) / DAY_MS;
  }

  /**
   * A time at which the device's calendar shows what the server's clock shows at `time`. It is only for showing a date: where the device
   * changes to summer time, its calendar leaves out an hour, so nothing may be counted with it.
   */
  shownTime(time: number): number {
    const { year, month, day, hour, minute, second } = this.clockAt(time);
    return new Date(year, month - 1, day, hour, minute, second).getTime() + (time % 1000);
  }
}

/** Milliseconds from what a clock shows until HHMM of the same day; negative when it has passed. 2400 is the coming midnight. */
export const msToHHMM = (hhmm: number, clock: WallClock): number => (secondsOfDay(hhmm) - clock.secondOfDay) * SECOND_MS;
