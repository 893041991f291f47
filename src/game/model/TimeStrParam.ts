import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { DAY_MS, HOUR_MS, MINUTE_MS, SECOND_MS } from '#platform/time/durations';
import { getTimeYYMMDDHHMMSS2Date } from './packedTimes';
import { checkTime } from './timeTexts';

/**
 * Builds the text of a date or a duration from the parts that are wanted.
 *
 * ```ts
 * tmpTimeParam.get().SetTimeLeft(left).SetShowChinese(true).SetSecond(false).Str // 1d 02h 03m
 * ```
 */
export class TimeStrParam {
  mTimeStamp = 0;
  mTimeEnd = 0;
  mTimeLeft = 0;
  /** Whether the units are shown as words. */
  mShowChinese = false;
  mShowZero = true;
  mYear = false;
  mMonth = false;
  mDay = true;
  mHour = true;
  mMinute = true;
  mSecond = true;

  /** Begins a new text. */
  get(): this {
    return this.Reset();
  }

  Reset(): this {
    return Object.assign(this, new TimeStrParam());
  }

  /** Sets a date, in milliseconds. The device's calendar breaks it down, so a time of the server is passed through `NowRel2Show`. */
  SetTimeStamp(ms: number): this {
    this.mTimeStamp = ms;
    return this;
  }

  /** Sets a date from a packed time (YYMMDDHHMM). */
  SetTimeYMDHM(yymmddhhmm: number): this {
    return this.SetTimeStamp(getTimeYYMMDDHHMMSS2Date(yymmddhhmm * 100).getTime());
  }

  /** Sets a duration, in milliseconds. */
  SetTimeLeft(ms: number): this {
    this.mTimeLeft = ms;
    return this;
  }

  /** The text does not use this. */
  SetTimeEnd(ms: number): this {
    this.mTimeEnd = ms;
    return this;
  }

  SetShowChinese(on: boolean): this {
    this.mShowChinese = on;
    return this;
  }

  /** The text does not use this. */
  SetShowZero(on: boolean): this {
    this.mShowZero = on;
    return this;
  }

  SetYear(on: boolean): this {
    this.mYear = on;
    return this;
  }

  SetMonth(on: boolean): this {
    this.mMonth = on;
    return this;
  }

  SetDay(on: boolean): this {
    this.mDay = on;
    return this;
  }

  SetHour(on: boolean): this {
    this.mHour = on;
    return this;
  }

  SetMinute(on: boolean): this {
    this.mMinute = on;
    return this;
  }

  SetSecond(on: boolean): this {
    this.mSecond = on;
    return this;
  }

  get stamp(): number {
    return this.mTimeStamp;
  }

  get Str(): string {
    if (this.mTimeStamp) return this.date();
    return this.mTimeLeft >= 0 ? this.duration() : 'time error';
  }

  private date(): string {
    const at = new Date(this.mTimeStamp);
    const { NIAN, YUE, RI, SHI, FEN, MIAO } = ZX_GLOBAL;
    // In figures, each part includes the separator before it.
    const parts: readonly [shown: boolean, value: number, unit: string, figures: string][] = [
      [this.mYear, at.getFullYear(), NIAN, `${at.getFullYear()}`],
      [this.mMonth, at.getMonth() + 1, YUE, `-${at.getMonth() + 1}`],
      [this.mDay, at.getDate(), RI, `-${at.getDate()}`],
      [this.mHour, at.getHours(), SHI, ` ${checkTime(at.getHours())}`],
      [this.mMinute, at.getMinutes(), FEN, `:${checkTime(at.getMinutes())}`],
      [this.mSecond, at.getSeconds(), MIAO, `:${checkTime(at.getSeconds())}`],
    ];
    return parts.map(([shown, value, unit, figures]) => (shown ? (this.mShowChinese ? value + unit : figures) : '')).join('');
  }

  /** If a part is not shown, the next smaller one includes it. */
  private duration(): string {
    const { mDay, mHour, mMinute, mSecond } = this;
    const whole = (unit: number) => Math.floor(this.mTimeLeft / unit);
    const days = whole(DAY_MS);
    const hours = (whole(HOUR_MS) % 24) + (mDay ? 0 : 24 * days);
    const minutes = (whole(MINUTE_MS) % 60) + (mHour ? 0 : 60 * hours);
    const seconds = (whole(SECOND_MS) % 60) + (mMinute ? 0 : 60 * minutes);
    if (!this.mShowChinese) {
      const allHours = mDay ? hours + 24 * days : hours;
      // The colons are beside the minutes, so there are none without minutes.
      return [mHour && allHours, mMinute && minutes, mSecond && seconds]
        .filter((n) => n !== false)
        .map(checkTime)
        .join(mMinute ? ':' : '');
    }
    const { TIAN, XIAOSHI, FEN, MIAO } = ZX_GLOBAL;
    return (
      (mDay && days ? days + TIAN : '') +
      (mHour && hours ? checkTime(hours) + XIAOSHI : '') +
      (mMinute && minutes ? checkTime(minutes) + FEN : '') +
      (mSecond && seconds ? checkTime(seconds) + MIAO : '')
    );
  }
}

/** Shared by everybody who builds one text at a time. */
export const tmpTimeParam = new TimeStrParam();
