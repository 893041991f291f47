import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { onReset } from '#platform/reset';
import { DAY_MS } from '#platform/time/durations';
import { Attr } from '#wire/Attr';
import { getTimeServer_HHMMSS, getTimeYYMMDDHHMMSS2Date, weekday } from './packedTimes';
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

export function GetSrvOpenTime(): number {
  return (SVR_DATA.OPEN_TIME ||= dayOfStamp(secondsIn(Attr.serverOpenTime)));
}

/** The current day of the server. The first day is 1. */
export function GetSrvOpenDay(): number {
  return SVR_DATA.OPEN_DAY || DoUpdateSrvOpenDay();
}

export function DoUpdateSrvOpenDay(): number {
  return (SVR_DATA.OPEN_DAY = daysSince(GetSrvOpenTime()) + 1);
}

/** 0 if the server was never merged. */
export function GetMergeTime(): number {
  const merged = secondsIn(Attr.serverMergeTime);
  return SVR_DATA.MERGE_TIME || (merged && (SVR_DATA.MERGE_TIME = dayOfStamp(merged)));
}

export function GetMergeDay(): number {
  const merged = GetMergeTime();
  return SVR_DATA.MERGE_DAY || (merged && (SVR_DATA.MERGE_DAY = daysSince(merged) + 1));
}

export function GetRoleCrtTime(): number {
  return (SVR_DATA.ROLE_CREATE_TIME ||= dayOfStamp(secondsIn(Attr.roleCreateTime)));
}

/** Weeks since a Monday long ago. */
export function GetSrvWeek(refresh = false): number {
  if (refresh || !SVR_DATA.WEEK) SVR_DATA.WEEK = Math.floor(daysSince(new Date(1999, 11, 27).getTime()) / 7);
  return SVR_DATA.WEEK;
}

export function GetWeekBegTime(refresh = false): number {
  if (refresh || !SVR_DATA.WEEK_BEG_TIME) {
    const today = new Date(midnight(TimeSeviceGet.Ins.NowRel));
    SVR_DATA.WEEK_BEG_TIME = today.setDate(today.getDate() - weekday(today) + 1);
  }
  return SVR_DATA.WEEK_BEG_TIME;
}

/** The number of days since the date of a packed time (YYMMDDHHMM). That date is day 1; 0 stands for any date before it. */
export function GetOpenDayIndex(yymmddhhmm: number): number {
  const date = getTimeYYMMDDHHMMSS2Date(Math.floor(yymmddhhmm / 10_000) * 1_000_000);
  return Math.max(0, daysSince(date.getTime()) + 1);
}

/** Mines are closed from Saturday, 22:00, until Monday. */
export function IsMineOpenTime(): boolean {
  const today = weekday(TimeSeviceGet.Ins.ServerDate);
  return today < 6 || (today === 6 && getTimeServer_HHMMSS() < 220000);
}

const secondsIn = (attribute: number): number => ZXComAttrMgr.Ins.Query(attribute, 0);

const midnight = (ms: number): number => new Date(ms).setHours(0, 0, 0, 0);

/** The midnight before a time of the server, on the server's calendar. It is shifted like `NowRel`. */
const dayOfStamp = (seconds: number): number => midnight(TimeSeviceGet.Ins.NowRel2Show(seconds * 1000));

/** The number of midnights since a time of the server, which is in seconds. */
export const daysSinceStamp = (seconds: number): number => daysSince(dayOfStamp(seconds));

/** Whole days until today. The result is rounded, because days with a change of clocks have 23 or 25 hours. */
const daysSince = (day: number): number => Math.round((midnight(TimeSeviceGet.Ins.NowRel) - day) / DAY_MS);
