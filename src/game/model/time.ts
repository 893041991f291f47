import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { onReset } from '#platform/reset';
import { DAY_MS, SECOND_MS } from '#platform/time/durations';
import { Attr } from '#wire/Attr';
import { timeOfYYMMDDHHMM } from './packedTimes';
import { ZXComAttrMgr } from './ZXComAttrMgr';

const notYet = {
  /** The midnight before the server opened. */
  OPEN_TIME: 0,
  /** The day on which the server opened is day 1. */
  OPEN_DAY: 0,
  /** The time of the server's last merge, and the days since then. */
  MERGE_TIME: 0,
  MERGE_DAY: 0,
  /** The midnight before the role was created. */
  ROLE_CREATE_TIME: 0,
  WEEK: 0,
  /** Monday, 00:00. */
  WEEK_BEG_TIME: 0,
};

/** Days and weeks on the server's calendar. They are computed once; 0 means not yet. */
export const SVR_DATA = { ONE_DAY_MSEC: DAY_MS, ...notYet };

export function ClearSvrData(): void {
  Object.assign(SVR_DATA, notYet);
}

onReset(ClearSvrData);

// ---- counting

/** The current day of the server. The first day is 1. */
export function GetSrvOpenDay(): number {
  return SVR_DATA.OPEN_DAY || DoUpdateSrvOpenDay();
}

export function DoUpdateSrvOpenDay(): number {
  return (SVR_DATA.OPEN_DAY = daysSinceStamp(secondsIn(Attr.serverOpenTime)) + 1);
}

/** The midnight at which a day of the server begins. The server opened on day 1. */
export function beginOfSrvDay(day: number): number {
  return TimeSeviceGet.Ins.calendar.midnight(secondsIn(Attr.serverOpenTime) * SECOND_MS, day - 1);
}

/** Milliseconds until a day of the server begins; 0 or less once it has. */
export const msUntilSrvDay = (day: number): number => beginOfSrvDay(day) - TimeSeviceGet.Ins.now;

/** The day of the merge is 1. 0 if the server was never merged. */
export function GetMergeDay(): number {
  const merged = secondsIn(Attr.serverMergeTime);
  return SVR_DATA.MERGE_DAY || (merged && (SVR_DATA.MERGE_DAY = daysSinceStamp(merged) + 1));
}

/** Weeks since a Monday long ago. */
export function GetSrvWeek(refresh = false): number {
  if (refresh || !SVR_DATA.WEEK) SVR_DATA.WEEK = Math.floor(daysSince(TimeSeviceGet.Ins.calendar.timeOf(1999, 12, 27)) / 7);
  return SVR_DATA.WEEK;
}

/** A time in this week: the weekday, with 1 for Monday, and the seconds since its midnight. Day 8 is the next Monday. */
export function thisWeekAt(weekday: number, seconds = 0): number {
  const { calendar, now } = TimeSeviceGet.Ins;
  return calendar.midnight(calendar.monday(now), weekday - 1) + seconds * SECOND_MS;
}

/** The number of midnights since a time of the server. */
export function daysSince(time: number): number {
  const { calendar, now } = TimeSeviceGet.Ins;
  return calendar.daysBetween(time, now);
}

export const daysSinceStamp = (seconds: number): number => daysSince(seconds * SECOND_MS);

/** The day of an activity by its start (YYMMDDHHMM). The date on which it starts is day 1; 0 stands for any date before. */
export function GetOpenDayIndex(yymmddhhmm: number): number {
  return Math.max(0, daysSince(timeOfYYMMDDHHMM(yymmddhhmm)) + 1);
}

/** Mines are closed from Saturday, 22:00, until Monday. */
export function IsMineOpenTime(): boolean {
  const { weekday, hour } = TimeSeviceGet.Ins.clock;
  return weekday < 6 || (weekday === 6 && hour < 22);
}

// ---- dates to be shown: midnights that are shifted like `NowRel`, so nothing may be counted with them

export function GetSrvOpenTime(): number {
  return (SVR_DATA.OPEN_TIME ||= shownMidnight(secondsIn(Attr.serverOpenTime)));
}

/** 0 if the server was never merged. */
export function GetMergeTime(): number {
  const merged = secondsIn(Attr.serverMergeTime);
  return SVR_DATA.MERGE_TIME || (merged && (SVR_DATA.MERGE_TIME = shownMidnight(merged)));
}

export function GetRoleCrtTime(): number {
  return (SVR_DATA.ROLE_CREATE_TIME ||= shownMidnight(secondsIn(Attr.roleCreateTime)));
}

/** Monday, 00:00. */
export function GetWeekBegTime(refresh = false): number {
  if (refresh || !SVR_DATA.WEEK_BEG_TIME) SVR_DATA.WEEK_BEG_TIME = TimeSeviceGet.Ins.NowRel2Show(thisWeekAt(1));
  return SVR_DATA.WEEK_BEG_TIME;
}

function shownMidnight(seconds: number): number {
  const { calendar } = TimeSeviceGet.Ins;
  return TimeSeviceGet.Ins.NowRel2Show(calendar.midnight(seconds * SECOND_MS));
}

const secondsIn = (attribute: number): number => ZXComAttrMgr.Ins.Query(attribute, 0);
