/*
 * Pins the device's clock to chosen dates and checks the day and week counters, the packed times
 * and the texts built from them. The counters read their stamps from attributes in seconds and
 * keep results in `SVR_DATA`, so a test that moves the clock must also clear that cache, which
 * `at` does in one step. Texts of durations depend on no clock and are checked as a table.
 */
import { beforeEach, describe, expect, it, test, vi } from 'vitest';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { TestPlayer } from '#game/msg/testing/TestPlayer';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { s_serverIp } from '#loader/account/s_serverIp';
import { ZXAccMgr } from '#loader/account/ZXAccMgr';
import { testHost } from '#platform/host/testing/TestHost';
import { DAY_MS, HOUR_MS, MINUTE_MS, SECOND_MS } from '#platform/time/durations';
import { Attr } from '#wire/Attr';
import { getTimeServer_DDHHMMSS, getTimeServer_YYMMDDHHMM, getTimeYYMMDDHHMMSS2Date } from './packedTimes';
import { TimeStrParam, tmpTimeParam } from './TimeStrParam';
import { setClockTo, timeOn } from './testing/serverClock';
import {
  ClearSvrData,
  daysSinceStamp,
  GetMergeDay,
  GetOpenDayIndex,
  GetSrvOpenDay,
  GetSrvWeek,
  GetWeekBegTime,
  IsMineOpenTime,
  SVR_DATA,
} from './time';
import {
  ActOpenTime,
  checkTime,
  FrmTimeToStr,
  FrmTimeToStr2,
  FrmTimeToStr3,
  GetOfflineTime,
  getNextWeekDayTime,
  getTimeHHMMSS2Str_Cur2End,
  getTimeLeft2Str,
  getTimeStamp2Str,
  RobTimeStr,
} from './timeTexts';
import { ZXComAttrMgr } from './ZXComAttrMgr';

/** Sets the clock. */
const at = (...date: Parameters<typeof setClockTo>) => {
  setClockTo(...date);
  // A counter that is not 0 is returned as it stands, so without this the day of the previous date
  // would come back.
  ClearSvrData();
};
const secondsAt = (...date: Parameters<typeof timeOn>) => timeOn(...date) / 1000;

beforeEach(() => ZXAccMgr.Ins.SetSelSvr(new s_serverIp()));

describe('days of the server', () => {
  // The server opens at 23:30, so day 2 begins only half an hour later. From 28 March to 1
  // November there are 218 midnights, which makes day 219.
  it('counts them from midnight, the opening day being 1', () => {
    ZXComAttrMgr.Ins.QueryDataSet(1).set(Attr.serverOpenTime, secondsAt(2026, 3, 28, 23, 30));
    for (const [when, day] of [
      [[2026, 3, 28, 23, 59], 1],
      [[2026, 3, 29], 2],
      // After the device has changed to summer and to winter time, if its zone has them.
      [[2026, 3, 30, 0, 1], 3],
      [[2026, 11, 1, 0, 1], 219],
    ] as const) {
      at(...(when as unknown as [number, number, number]));
      expect(GetSrvOpenDay()).toBe(day);
    }
    // A result of 0 is not kept as computed, so the merge stamp set next takes effect without
    // clearing the cache.
    expect(GetMergeDay()).toBe(0);
    ZXComAttrMgr.Ins.QueryDataSet(1).set(Attr.serverMergeTime, secondsAt(2026, 10, 31, 12));
    // The call has to come first, as it fills `MERGE_DAY`. One midnight has passed since noon on
    // 31 October, hence 2.
    expect([GetMergeDay(), SVR_DATA.MERGE_DAY]).toEqual([2, 2]);
  });

  it("counts them on the server's clock and in its zone, whatever the device says", () => {
    ZXComAttrMgr.Ins.QueryDataSet(1).set(Attr.serverOpenTime, secondsAt(2026, 5, 1, 12));
    at(2026, 5, 20, 12);
    // The device stays on 20 May while the server's time becomes 3 May, 22:00; the count must
    // follow the latter.
    TimeSeviceGet.Ins.SetTimeDifValve(secondsAt(2026, 5, 3, 22));
    expect(GetSrvOpenDay()).toBe(3);
    ClearSvrData();
    // In this zone the same instant is already 4 May, while the opening still falls on 1 May.
    vi.spyOn(TimeSeviceGet.Ins, 'ServerTimeZone', 'get').mockReturnValue(11);
    expect(GetSrvOpenDay()).toBe(4);
  });

  it('counts the midnights since a stamp', () => {
    at(2026, 6, 3, 0, 1);
    const stamps = [secondsAt(2026, 6, 3), secondsAt(2026, 6, 2, 23, 59), secondsAt(2026, 5, 3, 12)];
    // Midnights count, not spans of 24 hours: the stamp at 23:59 is two minutes old and gives 1,
    // the one at this day's midnight gives 0.
    expect(stamps.map(daysSinceStamp)).toEqual([0, 1, 31]);
  });

  it('begins weeks on Monday', () => {
    at(2026, 5, 10, 23);
    const sunday = GetSrvWeek();
    // The start of the week is a time for showing, so it is compared with a date in the device's
    // zone, where months count from 0.
    expect(new Date(GetWeekBegTime())).toEqual(new Date(2026, 4, 4));
    at(2026, 5, 11);
    expect([GetSrvWeek(), new Date(GetWeekBegTime())]).toEqual([sunday + 1, new Date(2026, 4, 11)]);
    // The result runs to the end of the weekday: from Monday, 00:00, until Sunday is over are 7
    // days.
    expect(getNextWeekDayTime(7)).toBe(7 * DAY_MS);
    at(2026, 5, 10, 23);
    expect(getNextWeekDayTime(7)).toBe(HOUR_MS);
    at(2026, 5, 12);
    // On Tuesday this week's Monday is past, so the end of the next one counts: (1 - 2 + 8) days.
    expect(getNextWeekDayTime(1)).toBe(7 * DAY_MS);
  });

  it('knows when mines are open, and which day of an activity it is', () => {
    const open = [
      [9, 21, 59, 59],
      [9, 22],
      [10, 12],
      [11, 0],
    ].map(([day, hour, minute = 0, second = 0]) => {
      at(2026, 5, day, hour, minute, second);
      // The activity starts on the 10th at noon. The 9th would give day 0, and the 11th is day 2
      // from midnight on, not from noon.
      return [IsMineOpenTime(), GetOpenDayIndex(2605101200)];
    });
    expect(open).toEqual([
      [true, 0],
      [false, 0],
      [false, 1],
      [true, 2],
    ]);
  });
});

test('packed times', () => {
  at(2026, 5, 10, 13, 5, 9);
  // The leading 7 is the weekday, Sunday, and not the day of the month, which is 10.
  expect([getTimeServer_YYMMDDHHMM(), getTimeServer_DDHHMMSS()]).toEqual([2605101305, 7130509]);
  expect(getTimeYYMMDDHHMMSS2Date(260510130509)).toEqual(new Date(2026, 4, 10, 13, 5, 9));
});

describe('texts', () => {
  const left = DAY_MS + 2 * HOUR_MS + 3 * MINUTE_MS + 4 * SECOND_MS;
  const { TIAN, XIAOSHI, FEN, FENZHONG, MIAO } = ZX_GLOBAL;

  beforeEach(() => void new TestPlayer());

  // The rows are computed while the tests are collected, before `beforeEach` runs, so they cannot
  // rely on its player.
  test.each([
    ['clock', getTimeLeft2Str(left), '26:03:04'],
    ['words', getTimeLeft2Str(left, true), `26${XIAOSHI}03${FEN}04${MIAO}`],
    ['words with days', getTimeLeft2Str(left, true, true), `1${TIAN}02${XIAOSHI}03${FEN}04${MIAO}`],
    ['compact words', getTimeLeft2Str(left, true, false, true), `26${XIAOSHI}3${FEN}4${MIAO}`],
    ['next to nothing', getTimeLeft2Str(50), '00:00:00'],
    ['a day and next to nothing', getTimeLeft2Str(DAY_MS + 2e-7, true, true, true), `1${TIAN}`],
    ['all parts', FrmTimeToStr(93784, true), `1${TIAN}2${XIAOSHI}3${FENZHONG}4${MIAO}`],
    ['two parts', FrmTimeToStr2(HOUR_MS + MINUTE_MS + SECOND_MS, false, 2), `1${XIAOSHI}`],
    ['four parts', FrmTimeToStr2(HOUR_MS + MINUTE_MS + SECOND_MS), `1${XIAOSHI}1${FENZHONG}1${MIAO}`],
    ['two parts of a short time', FrmTimeToStr2(40, true, 2), ''],
    ['the largest part', FrmTimeToStr3(left), `26${XIAOSHI}`],
    ['the largest part of a short time', FrmTimeToStr3(40, true), `40${MIAO}`],
    ['a date', getTimeStamp2Str(new Date(2026, 4, 10, 13, 5, 9).getTime()), '2026-05-10 13:05:09'],
    ['two digits', [7, 12, -3].map(checkTime).join(), '07,12,-3'],
  ])('%s', (_, text, expected) => expect(text).toBe(expected));

  // Four minutes lie below the smallest threshold and still read as 5. An hour short of 30 days is
  // cut to 29 full days.
  test('how long ago, roughly', () => {
    expect([4 * MINUTE_MS, 5 * HOUR_MS, 30 * DAY_MS - HOUR_MS, 30 * DAY_MS].map(RobTimeStr)).toEqual([
      '#21001591 5',
      '#21001593 5',
      '#21001594 29',
      '#21001595',
    ]);
    // Minutes are rounded up, so 59 minutes and 1 second become 60 and reach the step for one
    // hour.
    const offline = [0, 59 * MINUTE_MS + SECOND_MS, 2 * DAY_MS].map((t) => GetOfflineTime(t));
    expect([...offline, GetOfflineTime(0, true)]).toEqual(['#21002210', '#21002212 1', '#21002213 2', '#21002214']);
    expect(ActOpenTime(2605031305, 2612312359)).toBe('#10400004 05 03 13 05 12 31 23 59');
  });

  test('the time until an hour of today', () => {
    // The function takes today's date from the device's zone, so the clock is set with a local
    // date and not with `setClockTo`. Hour 24 rolls over to the next midnight, 2:30 hours away.
    testHost.wallStart = new Date(2026, 4, 10, 21, 30).getTime() - testHost.time;
    expect([getTimeHHMMSS2Str_Cur2End(240000), getTimeHHMMSS2Str_Cur2End(220000)]).toEqual(['02:30:00', '00:30:00']);
  });

  test('the builder shows the parts that are wanted', () => {
    const date = new Date(2026, 4, 20, 13, 5, 9).getTime();
    // Each case needs its own builder, since the setters change the one they are called on.
    const duration = () => new TimeStrParam().SetTimeLeft(left);
    expect([
      duration().Str,
      duration().SetDay(false).Str,
      duration().SetHour(false).SetDay(false).Str,
      duration().SetShowChinese(true).SetSecond(false).Str,
      new TimeStrParam().SetTimeStamp(date).Str,
      new TimeStrParam().SetTimeYMDHM(2605201305).SetDay(false).Str,
      new TimeStrParam().SetTimeLeft(-1).Str,
    ]).toEqual(['26:03:04', '26:03:04', '1563:04', `1${TIAN}02${XIAOSHI}03${FEN}`, '-20 13:05:09', ' 13:05:00', 'time error']);
    // Hidden minutes pass into the seconds: 26 hours, then 3 * 60 + 4 = 184.
    expect(duration().SetMinute(false).Str).toBe('26184');
    tmpTimeParam.get().SetTimeStamp(date).SetYear(true);
    // Getting the shared builder again drops the date and the year flag set just before.
    expect(tmpTimeParam.get().Str).toBe('00:00:00');
  });
});
