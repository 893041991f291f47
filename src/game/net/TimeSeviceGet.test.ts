import { beforeEach, describe, expect, test } from 'vitest';
import { Observer } from '#core/host/Observer';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { GetSrvOpenDay, GetSrvWeek } from '#game/model/time';
import { s_serverIp } from '#loader/account/s_serverIp';
import { ZXAccMgr } from '#loader/account/ZXAccMgr';
import { testHost } from '#platform/host/testing/TestHost';
import { DAY_MS, HOUR_MS } from '#platform/time/durations';
import { Evt } from '#wire/Evt';
import { hearing } from '../msg/testing/hearing';
import { TestLink } from '../msg/testing/TestLink';
import { TimeSeviceGet } from './TimeSeviceGet';

/** Monday, 00:00, on a server in time zone 8. */
const MONDAY = Date.UTC(2026, 0, 4, 16);

/** Sets the device's clock, independently of its time zone. */
const setClock = (wall: number) => {
  testHost.wallStart = wall - testHost.time;
};
const serverAnswers = (time: number) => TimeSeviceGet.Ins.SetTimeDifValve(time / 1000);

beforeEach(() => {
  ZXAccMgr.Ins.SetSelSvr(new s_serverIp());
  setClock(MONDAY);
});

describe('the clock', () => {
  test('shows the server time of day, once a server is chosen', () => {
    const clock = TimeSeviceGet.Ins;
    expect(clock.ServerTimeZone).toBe(ZX_GLOBAL.TIME_ZONE);
    setClock(MONDAY + 9.5 * HOUR_MS);
    expect([clock.ServerDate.getHours(), clock.ServerDate.getMinutes(), clock.ServerDate.getDay()]).toEqual([9, 30, 1]);
    ZXAccMgr.Ins.SetSelSvr(undefined);
    expect(clock.NowRel).toBe(clock.now);
  });

  test('is the device clock while that is about right', () => {
    serverAnswers(MONDAY + 10_000);
    testHost.advance(5000);
    expect(TimeSeviceGet.Ins.now).toBe(MONDAY + 5000);
  });

  test.each([
    ['20 seconds fast', -20_000],
    ['a day slow', DAY_MS],
  ])('follows the server when the device clock is %s', (_, off) => {
    const server = MONDAY + off;
    serverAnswers(server);
    expect(TimeSeviceGet.Ins.now).toBe(server + 1000);
    testHost.advance(5100);
    expect(TimeSeviceGet.Ins.now).toBe(server + 6000);
  });

  test.each([
    ['right', 0],
    ['far behind', -DAY_MS],
  ])('goes on without answers on a device that is %s', (_, off) => {
    setClock(MONDAY + off);
    serverAnswers(MONDAY);
    let before = TimeSeviceGet.Ins.now;
    for (let second = 0; second < 40; second++) {
      testHost.advance(1000);
      const { now } = TimeSeviceGet.Ins;
      expect(now - before).toBe(1000);
      before = now;
    }
  });

  test('stands for a moment when it is corrected by a little, and is set back only by a lot', () => {
    serverAnswers(MONDAY);
    setClock(MONDAY + 14_000);
    expect(TimeSeviceGet.Ins.now).toBe(MONDAY + 14_000);
    serverAnswers(MONDAY - 2000);
    expect(TimeSeviceGet.Ins.now).toBe(MONDAY + 14_000);
    serverAnswers(MONDAY - HOUR_MS);
    expect(TimeSeviceGet.Ins.now).toBe(MONDAY - HOUR_MS + 1000);
  });

  test.each([
    ['at the week start', 0, DAY_MS, 7 * DAY_MS],
    ['in its last hour', 7 * DAY_MS - HOUR_MS, HOUR_MS, HOUR_MS],
    ['in the middle', 2 * DAY_MS + 6 * HOUR_MS, 18 * HOUR_MS, 4 * DAY_MS + 18 * HOUR_MS],
  ])('knows how long day and week still last %s', (_, after, day, week) => {
    setClock(MONDAY + after);
    expect([TimeSeviceGet.Ins.GetCurToNextDayTm(), TimeSeviceGet.Ins.GetCurToNextWeekTm()]).toEqual([day, week]);
  });
});

test.each([
  ['a minute', MONDAY + 5 * HOUR_MS, MONDAY + 5 * HOUR_MS + 60_000, [0, 0, 0]],
  ['an hour', MONDAY + 5 * HOUR_MS - 1000, MONDAY + 5 * HOUR_MS, [0, 0, 1]],
  ['a day', MONDAY + DAY_MS - 1000, MONDAY + DAY_MS, [1, 0, 1]],
  ['a week', MONDAY - 1000, MONDAY, [1, 1, 1]],
  ['a week, unheard on a sleeping phone,', MONDAY - 1000, MONDAY + 2 * DAY_MS, [1, 1, 1]],
  ['no week, but a few days,', MONDAY, MONDAY + 6 * DAY_MS, [1, 0, 1]],
])('tells when %s has begun on the server, also to devices that are slow or fast', (_, before, after, told) => {
  for (const off of [0, -500, -10_000, 10_000, HOUR_MS]) {
    Observer.dispatchEvent(Evt.relogin);
    const heard = [Evt.newDay, Evt.newWeek, Evt.newHour].map((event) => hearing(event));
    for (const time of [before, after]) {
      setClock(time + off);
      serverAnswers(time);
    }
    expect(heard.map((events) => events.length)).toEqual(told);
  }
});

test('whoever hears of a new day on a slow device finds that day', () => {
  const found: unknown[] = [];
  Observer.addEventListener(Evt.newDay, () => {
    const { weekday, secondOfDay } = TimeSeviceGet.Ins.clock;
    found.push([weekday, secondOfDay]);
  });
  setClock(MONDAY - 10_000);
  for (const time of [MONDAY - 1000, MONDAY]) serverAnswers(time);
  expect(found).toEqual([[1, 0]]);
});

test('a player who comes back on another day hears of none', () => {
  const heard = hearing(Evt.newDay);
  serverAnswers(MONDAY);
  Observer.dispatchEvent(Evt.relogin);
  setClock(MONDAY + DAY_MS);
  serverAnswers(MONDAY + DAY_MS);
  expect(heard).toEqual([]);
});

test("whoever hears of a new day finds the server's new day and week", () => {
  const found: [number, number][] = [];
  const look = () => found.push([GetSrvOpenDay(), GetSrvWeek()]);
  Observer.addEventListener(Evt.newDay, look);
  for (const time of [MONDAY - 1000, MONDAY]) {
    setClock(time);
    serverAnswers(time);
    look();
  }
  const [[day, week]] = found;
  expect(found.slice(1)).toEqual([
    [day + 1, week + 1],
    [day + 1, week + 1],
  ]);
});

test('asks the server, but not for ever when nobody answers', () => {
  const link = TestLink.open();
  const clock = TimeSeviceGet.Ins;
  const asked = () => {
    clock.Heartbeat();
    return link.taken().length;
  };
  expect([asked(), asked(), asked(), asked()]).toEqual([1, 1, 0, 1]);
  serverAnswers(MONDAY);
  serverAnswers(MONDAY);
  serverAnswers(MONDAY);
  expect([asked(), asked(), asked()]).toEqual([1, 1, 0]);
});

test('asks from the login to the relogin', () => {
  const link = TestLink.open();
  void TimeSeviceGet.Ins;
  testHost.advance(40_000);
  expect(link.taken()).toEqual([]);
  Observer.dispatchEvent(Evt.loginDone);
  testHost.advance(16_000);
  expect(link.taken()).not.toEqual([]);
  Observer.dispatchEvent(Evt.relogin);
  testHost.advance(40_000);
  expect(link.taken()).toEqual([]);
});
