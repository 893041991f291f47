/** Time tables that repeat each week. All times are milliseconds on the scale of `NowRel`. */
import { secondsOfDay } from '#game/data/timeOfDay';
import { GetWeekBegTime } from '#game/model/time';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { DAY_MS, SECOND_MS } from '#platform/time/durations';

/** This week's moment of a weekday, from Monday 1, and the seconds since its midnight. */
export const thisWeekAt = (day: number, seconds: number): number => GetWeekBegTime(true) + (day - 1) * DAY_MS + seconds * SECOND_MS;

/** The weekday and the seconds of a week time, which is written DHHMM: 51230 is Friday, 12:30. Day 8 is the next Monday. */
export const splitWeekTime = (dhhmm: number): [day: number, seconds: number] => [Math.floor(dhhmm / 10_000), secondsOfDay(dhhmm % 10_000)];

/** This week's moment of a week time. */
export const atWeekTime = (dhhmm: number): number => thisWeekAt(...splitWeekTime(dhhmm));

/** The server's time for those who step through phases: a correction of the clock must not take a step back. */
export class ForwardClock {
  private mPreTime = 0;

  /** While the clock is behind its latest reading, that reading plus a second. */
  read(): number {
    const now = TimeSeviceGet.Ins.NowRel;
    if (now < this.mPreTime) return this.mPreTime + SECOND_MS;
    this.mPreTime = now;
    return now;
  }
}
