/*
 * Checks that the answers to questions about server days, weeks and deadlines do not depend on the
 * zone of the device. The first test switches the process between a foreign zone and the server's,
 * asks the same questions at the same moment in both, and compares the two sets of answers, so no
 * expected values are written down. The second checks dates made for display against fixed values.
 * The zone and the test clock are global to the process, so both must be set before a question is
 * asked.
 */
import { afterAll, beforeEach, expect, it, vi } from 'vitest';
import { fillTable } from '#game/data/reader/testing/fillTable';
import { s_activity_map } from '#game/data/tables/s_activity_map';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { GetNowDay } from '#game/ui/activity/carnival/carnivalDays';
import { dayByEnd } from '#game/ui/activity/dayTasks/dayTasks';
import { currentFundDay, endOfSale } from '#game/ui/activity/funds/fundDays';
import { ZXGuildOrderMgr } from '#game/ui/activity/orders/ZXGuildOrderMgr';
import { weekdayText } from '#game/ui/guild/battle/ranks/WndGuildBattleRank_WeekTbl_Result';
import { endOfUse } from '#game/ui/hub/tips/itemFacts';
import { ZXPVPMgr } from '#game/ui/pvp/arena/ZXPVPMgr';
import { thisWeeksRounds } from '#game/ui/pvp/tournament/schedule';
import { s_serverIp } from '#loader/account/s_serverIp';
import { ZXAccMgr } from '#loader/account/ZXAccMgr';
import { testHost } from '#platform/host/testing/TestHost';
import { DAY_MS, HOUR_MS } from '#platform/time/durations';
import { Attr } from '#wire/Attr';
import { ActInfo } from './ActInfo';
import { ActInfoMgr } from './ActInfoMgr';
import type { ActItem } from './ActItem';
import { getTimeServer_DDHHMMSS, getTimeServer_YYMMDDHHMM, msUntil } from './packedTimes';
import { timeOn } from './testing/serverClock';
import * as days from './time';
import { getNextWeekDayTime } from './timeTexts';
import { ZXComAttrMgr } from './ZXComAttrMgr';

/** A device in the server's zone, which has no summer time, gives the answers for all. */
const HOME = 'Asia/Shanghai';
const ABROAD = ['Europe/Berlin', 'America/New_York', 'Asia/Kolkata', 'Pacific/Auckland', 'America/Sao_Paulo'];

/** When the clocks change in Auckland, New York and Berlin, in 2026. */
const CHANGES = [
  [Date.UTC(2026, 2, 8, 7), Date.UTC(2026, 2, 29, 1), Date.UTC(2026, 3, 4, 14)],
  [Date.UTC(2026, 8, 26, 14), Date.UTC(2026, 9, 25, 1), Date.UTC(2026, 10, 1, 6)],
].flat();
/**
 * Half-hour steps from 24 hours before the change to 24 hours after it: n = 0 is the day before, n
 * = 48 the change itself, n = 96 the day after. They also hit midnight in Kolkata, which is at
 * 18:30 UTC.
 */
const aroundChange = (change: number) => Array.from({ length: 97 }, (_, n) => change - DAY_MS + (n * HOUR_MS) / 2);

const MAP = 92;
/**
 * Runs from 1 March to 5 November, 10:00, so all moments tried lie within it. The array has a
 * length but no elements: reading a line from it gives undefined.
 */
const activity = Object.assign(new ActInfo(4200), {
  startTime: 2603011000,
  endTime: 2611051000,
  u32Param4: 240,
  ArrActItem: Array<ActItem>(250),
});

/**
 * Holds functions, not results, because each must be asked again after the zone or the moment has
 * changed.
 */
const questions = {
  date: getTimeServer_YYMMDDHHMM,
  weekday: getTimeServer_DDHHMMSS,
  openDay: days.GetSrvOpenDay,
  mergeDay: days.GetMergeDay,
  week: days.GetSrvWeek,
  // The moments around 8 March lie before this date and the others after it, so both directions
  // are counted.
  midnights: () => days.daysSince(timeOn(2026, 3, 20, 0, 30)),
  carnivalDay: () => GetNowDay(0),
  fundDay: () => currentFundDay(activity),
  endOfSale: () => endOfSale(activity),
  dayByEnd: () => dayByEnd(activity),
  msToEnd: () => msUntil(activity.endTime),
  msToTomorrow: () => TimeSeviceGet.Ins.GetCurToNextDayTm(),
  msToMonday: () => TimeSeviceGet.Ins.GetCurToNextWeekTm(),
  msToWednesdaysEnd: () => getNextWeekDayTime(3),
  msToServerDay: () => days.msUntilSrvDay(300),
  msToClosing: () => s_activity_map.Ins.GetNextEndMillisSeconds(MAP),
  rounds: () => thisWeeksRounds().at(-1)?.extra,
  arenaReward: () => ZXPVPMgr.Ins.GetLeftTime(),
  guildOrder: () => ZXGuildOrderMgr.Ins.GetActiveEndTime(),
  endOfItem: () => endOfUse(TimeSeviceGet.Ins.NowSec + 1),
  guildBattle: () => weekdayText(TimeSeviceGet.Ins.NowSec),
};
type Question = keyof typeof questions;

/**
 * Subtracting the host's elapsed time makes its clock read `moment` now. The stores are cleared
 * before asking, so that nothing kept from the previous call can hide a difference between zones.
 */
function answersIn(zone: string, moment: number): Record<Question, unknown> {
  process.env.TZ = zone;
  testHost.wallStart = moment - testHost.time;
  days.ClearSvrData();
  ZXGuildOrderMgr.Ins.ReloginClearData();
  return Object.fromEntries(Object.entries(questions).map(([name, ask]) => [name, ask()])) as Record<Question, unknown>;
}

const { TZ } = process.env;
afterAll(() => {
  process.env.TZ = TZ;
});

beforeEach(() => {
  ZXAccMgr.Ins.SetSelSvr(new s_serverIp());
  const attributes = ZXComAttrMgr.Ins.QueryDataSet(1);
  // Half an hour before midnight, and for the merge half an hour after it: an error of one hour in
  // the wrong direction would move either to another date.
  attributes.set(Attr.serverOpenTime, timeOn(2026, 1, 14, 23, 30) / 1000);
  attributes.set(Attr.serverMergeTime, timeOn(2026, 2, 20, 0, 30) / 1000);
  fillTable(s_activity_map.Ins, [{ sk_id: MAP, sk_open_date: 1111111, sk_begin_time: 30, sk_end_time: 2330 }]);
  vi.spyOn(ActInfoMgr.Ins, 'QueryActInfo').mockReturnValue(activity);
});

it.each(ABROAD)('a device in %s counts days and hours like one at home, also when clocks change', (zone) => {
  for (const moment of CHANGES.flatMap(aroundChange))
    expect(answersIn(zone, moment), new Date(moment).toISOString()).toEqual(answersIn(HOME, moment));
});

it('shows the date of the server in any season', () => {
  const summerOffsets = ABROAD.map((zone) => {
    process.env.TZ = zone;
    for (const month of [1, 7]) {
      const shown = new Date(TimeSeviceGet.Ins.NowRel2Show(timeOn(2026, month, 3, 4, 5, 6)));
      expect(shown, zone).toEqual(new Date(2026, month - 1, 3, 4, 5, 6));
    }
    // Minutes from local time to UTC, negative east of it: Berlin in July is two hours ahead,
    // which gives -120.
    return new Date(2026, 6, 1).getTimezoneOffset();
  });
  // These tests are worth nothing where the process cannot change its zone.
  expect(summerOffsets).toEqual([-120, 240, -330, -720, 180]);
});
