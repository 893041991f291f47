/** Times that repeat each week. All results are in milliseconds like `now`. */
import { secondsOfDay } from '#game/data/timeOfDay';
import { thisWeekAt } from '#game/model/time';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { SECOND_MS } from '#platform/time/durations';

/** Splits a number of the form DHHMM: 51230 is Friday, 12:30. Day 8 is the next Monday. */
export const splitWeekTime = (dhhmm: number): [day: number, seconds: number] => [Math.floor(dhhmm / 10_000), secondsOfDay(dhhmm % 10_000)];

/** A time in this week, from a number of the form DHHMM. */
export const atWeekTime = (dhhmm: number): number => thisWeekAt(...splitWeekTime(dhhmm));

/** The server's time for processes with steps. When the clock is corrected, they must not return to an earlier step. */
export class ForwardClock {
  private mPreTime = 0;

  /** If the clock has been set back, returns one second more than the latest time that was read. */
  read(): number {
    const { now } = TimeSeviceGet.Ins;
    if (now < this.mPreTime) return this.mPreTime + SECOND_MS;
    this.mPreTime = now;
    return now;
  }
}
