/** Texts for durations and dates. Durations are in milliseconds, unless a function says seconds. */
import { strFormat, strGet } from '#core/base/strings';
import { TenBit2 } from '#game/data/text/numberTexts';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { DAY_MS, HOUR_MS, MINUTE_MS, SECOND_MS } from '#platform/time/durations';

const FROM_TO = 10400004;
const DAYS_AGO = 21001594;
const ONLINE = 21002214;

/** Pads to two digits: 5 gives "05". */
export function checkTime(n: number): string {
  return n >= 0 && n < 10 ? `0${n}` : `${n}`;
}

/** Splits a duration into its parts. Those of a negative duration are negative or 0. */
function parts(t: number): { days: number; hours: number; minutes: number; seconds: number } {
  return {
    days: Math.trunc(t / DAY_MS),
    hours: Math.trunc(t / HOUR_MS) % 24,
    minutes: Math.trunc(t / MINUTE_MS) % 60,
    seconds: Math.trunc(t / SECOND_MS) % 60,
  };
}

/** A number and its unit: "5m". Empty for 0. */
const some = (n: number, unit: string): string => (n ? n + unit : '');

// ---- durations

export function getTimeday(t: number): number {
  return parts(t).days;
}

/**
 * 26 hours, 3 minutes and 4 seconds give "26:03:04". With `wordForm` "26h 03m 04s", with `showDays` too "1d 02h 03m 04s".
 * `compact` leaves out the parts that are 0, and padding.
 */
export function getTimeLeft2Str(t: number, wordForm = false, showDays = false, compact = false): string {
  const { days, hours, minutes, seconds } = parts(t);
  const allHours = hours + 24 * days;
  if (!wordForm) return `${checkTime(allHours)}:${checkTime(minutes)}:${checkTime(seconds)}`;
  const { TIAN, XIAOSHI, FEN, MIAO } = ZX_GLOBAL;
  const before = showDays ? some(days, TIAN) : '';
  const shown = showDays ? hours : allHours;
  if (compact) return before + some(shown, XIAOSHI) + some(minutes, FEN) + some(seconds, MIAO);
  return before + checkTime(shown) + XIAOSHI + checkTime(minutes) + FEN + checkTime(seconds) + MIAO;
}

/** The text of a countdown in seconds: 93784 gives "26:03:04", and a negative number "00:00:00". */
export function countdownText(seconds: number): string {
  return getTimeLeft2Str(Math.max(0, seconds) * SECOND_MS);
}

/** Hours without the full days: 26 hours give "2h". */
export function getTimeLeftH2Str(t: number): string {
  return some(parts(t).hours, ZX_GLOBAL.XIAOSHI);
}

export function getTimeLeftMM2Str(t: number): string {
  const { days, hours, minutes } = parts(t);
  return checkTime(hours + 24 * days) + ZX_GLOBAL.SHI + checkTime(minutes) + ZX_GLOBAL.FEN;
}

/** Leaves out the parts that are 0: "1d 3m". */
export function FrmTimeToStr(t: number, inSeconds = false): string {
  const { days, hours, minutes, seconds } = parts(inSeconds ? t * SECOND_MS : t);
  const { TIAN, XIAOSHI, FENZHONG, MIAO } = ZX_GLOBAL;
  return some(days, TIAN) + some(hours, XIAOSHI) + some(minutes, FENZHONG) + some(seconds, MIAO);
}

/**
 * Leaves out the smaller parts. `count` 1 shows days, 2 also hours, 3 minutes, 4 seconds. Less than a day always has hours, and less than
 * an hour minutes: with `count` 1, "3d", "5h" or "20m".
 */
export function FrmTimeToStr2(t: number, inSeconds = false, count = 4, showNumbers = true): string {
  const { days, hours, minutes, seconds } = parts(inSeconds ? t * SECOND_MS : t);
  const { TIAN, XIAOSHI, FENZHONG, MIAO } = ZX_GLOBAL;
  const part = (n: number, unit: string, shown: boolean) => {
    if (!n || !shown) return '';
    return n > 0 || showNumbers ? n + unit : unit;
  };
  return (
    part(days, TIAN, true) +
    part(hours, XIAOSHI, count >= 2 || !days) +
    part(minutes, FENZHONG, count >= 3 || (!days && !hours)) +
    part(seconds, MIAO, count >= 4)
  );
}

/** The largest part only, up to hours: "26h", "3m", "4s". */
export function FrmTimeToStr3(t: number, inSeconds = false): string {
  const { days, hours, minutes, seconds } = parts(inSeconds ? t * SECOND_MS : t);
  return some(hours + 24 * days, ZX_GLOBAL.XIAOSHI) || some(minutes, ZX_GLOBAL.FENZHONG) || some(seconds, ZX_GLOBAL.MIAO);
}

/** The time left until HHMMSS today, on the device's clock; 240000 is midnight. The flags are those of `getTimeLeft2Str`. */
export function getTimeHHMMSS2Str_Cur2End(hhmmss: number, wordForm = false, showDays = false, compact = false): string {
  const { now } = TimeSeviceGet.Ins;
  const end = new Date(now).setHours(TenBit2(hhmmss, 10_000), TenBit2(hhmmss, 100), TenBit2(hhmmss, 1));
  return getTimeLeft2Str(end - now, wordForm, showDays, compact);
}

/** Milliseconds until the end of the next such weekday on the server's clock; 1 is Monday. Today can be that day. */
export function getNextWeekDayTime(day: number): number {
  const { weekday, secondOfDay } = TimeSeviceGet.Ins.clock;
  return (day - weekday + (day >= weekday ? 1 : 8)) * DAY_MS - secondOfDay * SECOND_MS;
}

// ---- dates

/** "2026-05-03 13:05:09", or in words. */
export function getTimeStamp2Str(ms: number, wordForm = false, year = true, date = true, time = true, seconds = true): string {
  const at = new Date(ms);
  const [month, day, hour, minute, second] = [at.getMonth() + 1, at.getDate(), at.getHours(), at.getMinutes(), at.getSeconds()].map(
    checkTime,
  );
  if (!wordForm) {
    return (
      (year ? `${at.getFullYear()}-` : '') +
      (date ? `${month}-${day} ` : '') +
      (time ? `${hour}:${minute}` : '') +
      (seconds ? `:${second}` : '')
    );
  }
  const { NIAN, YUE, RI, SHI, FEN, MIAO } = ZX_GLOBAL;
  return (
    (year ? at.getFullYear() + NIAN : '') +
    (date ? month + YUE + day + RI : '') +
    (time ? hour + SHI + minute + FEN : '') +
    (seconds ? second + MIAO : '')
  );
}

/** Month, day, hour and minute. */
export function getTimeStamp2NStr(ms: number): string {
  const at = new Date(ms);
  const { YUE, RI } = ZX_GLOBAL;
  return `${checkTime(at.getMonth() + 1)}${YUE}${checkTime(at.getDate())}${RI}  ${checkTime(at.getHours())}:${checkTime(at.getMinutes())}`;
}

/** The text for the start and end of an activity, from packed times (YYMMDDHHMM). */
export function ActOpenTime(start: number, end: number): string {
  const groups = [start, end].flatMap((time) => [1e6, 1e4, 1e2, 1].map((unit) => checkTime(TenBit2(time, unit))));
  return strFormat(FROM_TO, ...groups);
}

// ---- how long ago, roughly

/** Thresholds, the largest first. The first one that the duration reaches decides the text: 90 s gives "1 min". */
type Steps = readonly (readonly [from: number, text: number, n?: number])[];

function step(value: number, steps: Steps): string {
  const [, text, n] = steps.find(([from]) => value >= from) ?? steps[steps.length - 1];
  return n === undefined ? strGet(text) : strFormat(text, n);
}

const ROBBED: Steps = [
  [30 * DAY_MS, 21001595],
  [5 * HOUR_MS, 21001593, 5],
  [HOUR_MS, 21001593, 1],
  [30 * MINUTE_MS, 21001592, 30],
  [5 * MINUTE_MS, 21001592, 5],
  [Number.NEGATIVE_INFINITY, 21001591, 5],
];

export function RobTimeStr(t: number): string {
  return t >= DAY_MS && t < 30 * DAY_MS ? strFormat(DAYS_AGO, getTimeday(t)) : step(t, ROBBED);
}

/** Thresholds in minutes. */
const OFFLINE: Steps = [
  [7200, 21002213, 5],
  [2880, 21002213, 2],
  [1440, 21002213, 1],
  [720, 21002212, 12],
  [300, 21002212, 5],
  [180, 21002212, 3],
  [60, 21002212, 1],
  [30, 21002211, 30],
  [Number.NEGATIVE_INFINITY, 21002210],
];

export function GetOfflineTime(t: number, online = false): string {
  return online ? strGet(ONLINE) : step(Math.ceil(t / MINUTE_MS), OFFLINE);
}
