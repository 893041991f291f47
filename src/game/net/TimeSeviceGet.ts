import { ZXTimer } from '#core/base/ZXTimer';
import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { SVR_DATA } from '#game/model/time';
import { ZXAccMgr } from '#loader/account/ZXAccMgr';
import { Events } from '#platform/events/GameEvent';
import { wallTime } from '#platform/time/clock';
import { DAY_MS, HOUR_MS, SECOND_MS } from '#platform/time/durations';
import { Evt } from '#wire/Evt';
import { MsgTimeSyn } from '../msg/MsgTimeSyn';

/** How often the server's time is requested, and by how much the device's clock may differ before the server's time is used. */
export const TimerHeartbeatGap = 15_000;

/**
 * The game's clock. If the device's clock is about right it is used, otherwise the server's answers.
 *
 * Times called "Rel" are shifted so that the device's calendar shows the wall clock of the game server: `new
 * Date(TimeSeviceGet.Ins.NowRel).getHours()` is the server's hour. Use them only with the calendar. Compare times from the server with
 * `NowSec`.
 */
export class TimeSeviceGet {
  static get Ins(): TimeSeviceGet {
    return singleton(this);
  }

  /** One object for everybody. Each read sets it again. */
  private readonly m_ServerDate = new Date(0);
  /** Counts the seconds since the server's last answer. */
  private readonly mTimer1 = new ZXTimer(SECOND_MS);
  private readonly TimerHeartbeat = new ZXTimer(TimerHeartbeatGap);
  /** The number of requests without an answer. */
  private m_bLsnRet = 0;
  private mLogDate = 0;

  constructor() {
    this.mTimer1.addEventListener(Events.TIMER, this.OnTimer1, this);
    this.TimerHeartbeat.addEventListener(Events.TIMER, this.Heartbeat, this);
    Observer.addEventListener(Evt.loginDone, this.OnLogin, this);
  }

  // ---- the time

  /** The time of the last answer, in milliseconds; 0 before the first one. */
  get logTime(): number {
    return this.mLogDate;
  }

  get now(): number {
    const device = wallTime();
    if (!this.mLogDate) return device;
    const estimate = this.mLogDate + SECOND_MS * (this.mTimer1.currentCount + 1);
    return farApart(estimate, device) ? estimate : device;
  }

  get NowSec(): number {
    return seconds(this.now);
  }

  get NowRel(): number {
    return this.now + this.ZoneOffset;
  }
  get NowRelShow(): number {
    return this.NowRel;
  }
  get NowRelSec(): number {
    return seconds(this.NowRel);
  }

  get NowRel2(): number {
    return this.now;
  }
  get NowRelShow2(): number {
    return this.now;
  }
  get NowRelSec2(): number {
    return this.NowSec;
  }

  get ServerDate(): Date {
    return this.dateOf(this.NowRel);
  }
  get ServerDate2(): Date {
    return this.dateOf(this.NowRel2);
  }

  /** Shifts a time like `NowRel`. */
  NowRel2Show(ms: number): number {
    return ms + this.ZoneOffset;
  }

  /** The difference between the time zones of the device and the server, in milliseconds. */
  get ZoneOffset(): number {
    if (!ZXAccMgr.Ins.GetSelSvr()) return 0;
    const deviceZone = -new Date(wallTime()).getTimezoneOffset() / 60;
    return (this.ServerTimeZone - deviceZone) * HOUR_MS;
  }

  /** In hours. */
  get ServerTimeZone(): number {
    const server = ZXAccMgr.Ins.GetSelSvr();
    return (server && ZX_GLOBAL.GS_SERVER_TIME_ZONE[server.sk_gsgroup]) || ZX_GLOBAL.TIME_ZONE;
  }

  // ---- milliseconds to the next day and week

  GetCurToNextDayTm(): number {
    return toMidnight(this.NowRel);
  }

  GetCurToNextDayTm2(): number {
    return toMidnight(this.NowRel2);
  }

  /** To Monday, 00:00. */
  GetCurToNextWeekTm(): number {
    const now = this.NowRel;
    return toMidnight(now) + (7 - weekday(now)) * DAY_MS;
  }

  // ---- the server's answers

  /** Sets the server's time, in seconds. Raises events if a new day, week or hour has begun on the server's wall clock. */
  SetTimeDifValve(serverSeconds: number): void {
    const server = serverSeconds * SECOND_MS;
    const device = wallTime();
    const time = farApart(server, device) ? server : device;
    const before = this.mLogDate && new Date(this.NowRel2Show(this.mLogDate));
    const after = new Date(this.NowRel2Show(time));

    this.mLogDate = time;
    this.mTimer1.reset();
    this.mTimer1.start();
    this.m_ServerDate.setTime(server);
    // The server also sends its time without a request.
    this.m_bLsnRet = Math.max(0, this.m_bLsnRet - 1);

    if (!before) return;
    const newDay = before.getDay() !== after.getDay();
    const newWeek = newDay && after.getDay() === 1;
    if (newDay) SVR_DATA.OPEN_DAY = SVR_DATA.MERGE_DAY = 0;
    if (newWeek) SVR_DATA.WEEK = SVR_DATA.WEEK_BEG_TIME = 0;
    if (newDay) Observer.dispatchEvent(Evt.newDay);
    if (newWeek) Observer.dispatchEvent(Evt.newWeek);
    if (before.getHours() !== after.getHours()) Observer.dispatchEvent(Evt.newHour);
  }

  OnLogin(): void {
    this.m_bLsnRet = 0;
    this.mTimer1.start();
    this.TimerHeartbeat.start();
  }

  OnLogout(): void {
    this.m_bLsnRet = 0;
    this.mTimer1.stop();
    this.TimerHeartbeat.stop();
  }

  ReloginClearData(): void {
    this.OnLogout();
  }

  OnTimer1(): void {
    if (this.mTimer1.currentCount >= TimerHeartbeatGap / SECOND_MS) restart(this.mTimer1);
    if (this.m_ServerDate.getSeconds() !== 0) return;
    restart(this.TimerHeartbeat);
    this.Heartbeat();
  }

  /** Requests the server's time. If there are no answers, every third request is left out. */
  Heartbeat(): void {
    if (this.m_bLsnRet > 1) {
      this.m_bLsnRet = 0;
      return;
    }
    this.m_bLsnRet++;
    MsgTimeSyn.CreateGetTime().send();
  }

  private dateOf(ms: number): Date {
    this.m_ServerDate.setTime(ms);
    return this.m_ServerDate;
  }
}

const farApart = (a: number, b: number) => Math.abs(a - b) > TimerHeartbeatGap;

const seconds = (ms: number) => Math.floor(ms / SECOND_MS);

/** The weekday, from 1 (Monday) to 7. */
const weekday = (ms: number) => new Date(ms).getDay() || 7;

const toMidnight = (ms: number) => new Date(ms).setHours(0, 0, 0, 0) + DAY_MS - ms;

function restart(timer: ZXTimer): void {
  timer.reset();
  timer.start();
}
