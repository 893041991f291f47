import { ZXTimer } from '#core/base/ZXTimer';
import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { Calendar, type WallClock } from '#game/model/Calendar';
import { SVR_DATA } from '#game/model/time';
import { ZXAccMgr } from '#loader/account/ZXAccMgr';
import { Events } from '#platform/events/GameEvent';
import { GetTime, wallTime } from '#platform/time/clock';
import { HOUR_S, MINUTE_MS, SECOND_MS } from '#platform/time/durations';
import { Evt } from '#wire/Evt';
import { MsgTimeSyn } from '../msg/MsgTimeSyn';

/** How often the server's time is requested, and by how much the device's clock may differ before the server's time is used. */
export const TimerHeartbeatGap = 15_000;

/**
 * The game's clock. If the device's clock is about right it is used, otherwise the server's answers.
 *
 * `now` is what the server's timestamps are compared with. `clock` is what the server's wall clock shows, and `calendar` answers all
 * other questions about its days.
 *
 * Times called "Rel" are shifted so that the device's calendar shows the server's wall clock: `new Date(NowRel).getHours()` is the server's
 * hour. They are only for showing a date. Nothing is computed with them, since the device may have summer time.
 */
export class TimeSeviceGet {
  static get Ins(): TimeSeviceGet {
    return singleton(this);
  }

  private readonly m_ServerDate = new Date(0);
  private readonly mTimer1 = new ZXTimer(SECOND_MS);
  private readonly TimerHeartbeat = new ZXTimer(TimerHeartbeatGap);
  /** The number of requests without an answer. */
  private m_bLsnRet = 0;
  private mLogDate = 0;
  /** The engine time of the last answer. */
  private answeredAt = 0;
  /** What the last answer said, in milliseconds; 0 after a relogin, because there is no new day for someone who has just come. */
  private reported = 0;
  /** The latest minute of the server in which its time was requested. */
  private minute = 0;
  /** `now` is never before this. */
  private earliest = 0;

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
    return Math.max(this.estimate, this.earliest);
  }

  private get estimate(): number {
    const device = wallTime();
    if (!this.mLogDate) return device;
    // The server rounds its time down to whole seconds, so this rounds up.
    const server = this.mLogDate + SECOND_MS * (seconds(GetTime() - this.answeredAt) + 1);
    return farApart(server, device) ? server : device;
  }

  get NowSec(): number {
    return seconds(this.now);
  }

  get NowRel(): number {
    return this.NowRel2Show(this.now);
  }
  get NowRelShow(): number {
    return this.NowRel;
  }
  get NowRelSec(): number {
    return seconds(this.NowRel);
  }

  // Names that end in 2 give the same without the shift.

  get NowRel2(): number {
    return this.now;
  }
  get NowRelShow2(): number {
    return this.now;
  }
  get NowRelSec2(): number {
    return this.NowSec;
  }

  /** One object for everybody, also as `ServerDate2`. Each read sets it again. */
  get ServerDate(): Date {
    return this.dateOf(this.NowRel);
  }
  get ServerDate2(): Date {
    return this.dateOf(this.NowRel2);
  }

  /** Shifts a time like `NowRel`. */
  NowRel2Show(ms: number): number {
    return ZXAccMgr.Ins.GetSelSvr() ? this.calendar.shownTime(ms) : ms;
  }

  /** By how much `NowRel` is shifted. */
  get ZoneOffset(): number {
    const { now } = this;
    return this.NowRel2Show(now) - now;
  }

  /** In hours. */
  get ServerTimeZone(): number {
    const server = ZXAccMgr.Ins.GetSelSvr();
    return (server && ZX_GLOBAL.GS_SERVER_TIME_ZONE[server.sk_gsgroup]) || ZX_GLOBAL.TIME_ZONE;
  }

  // ---- the server's calendar

  get calendar(): Calendar {
    return new Calendar(this.ServerTimeZone);
  }

  /** What the server's wall clock shows now. */
  get clock(): WallClock {
    return this.calendar.clockAt(this.now);
  }

  /** Milliseconds to the server's next midnight. */
  GetCurToNextDayTm(): number {
    const { now } = this;
    return this.calendar.midnight(now, 1) - now;
  }

  /** Milliseconds to the device's next midnight. */
  GetCurToNextDayTm2(): number {
    const { now } = this;
    return new Date(now).setHours(24, 0, 0, 0) - now;
  }

  /** Milliseconds to the server's next Monday, 00:00. */
  GetCurToNextWeekTm(): number {
    const { now, calendar } = this;
    return calendar.midnight(calendar.monday(now), 7) - now;
  }

  // ---- the server's answers

  /** Sets the server's time, in seconds. Raises events if a new day, week or hour has begun there. */
  SetTimeDifValve(serverSeconds: number): void {
    const [before, shown] = [this.reported, this.now];
    const server = serverSeconds * SECOND_MS;
    const device = wallTime();

    this.mLogDate = farApart(server, device) ? server : device;
    this.answeredAt = GetTime();
    this.reported = server;
    this.minute = Math.floor(server / MINUTE_MS);
    restart(this.mTimer1);
    this.m_ServerDate.setTime(server);
    // The server also sends its time without a request.
    this.m_bLsnRet = Math.max(0, this.m_bLsnRet - 1);

    const { calendar } = this;
    const [from, to] = [calendar.clockAt(before), calendar.clockAt(server)];
    // Listeners of a new day must not find the day before, though the device may be a bit slow.
    const hourBegan = server - (to.secondOfDay % HOUR_S) * SECOND_MS;
    // A small correction stops the clock for a moment. Only the first answer and large ones set it back.
    const stands = before > 0 && shown - this.estimate <= 2 * TimerHeartbeatGap;
    this.earliest = Math.max(hourBegan, stands ? shown : 0);

    if (!before) return;
    const newDay = calendar.daysBetween(before, server) !== 0;
    const newWeek = calendar.monday(before) !== calendar.monday(server);
    if (newDay) SVR_DATA.OPEN_DAY = SVR_DATA.MERGE_DAY = 0;
    if (newWeek) SVR_DATA.WEEK = SVR_DATA.WEEK_BEG_TIME = 0;
    if (newDay) Observer.dispatchEvent(Evt.newDay);
    if (newWeek) Observer.dispatchEvent(Evt.newWeek);
    if (newDay || from.hour !== to.hour) Observer.dispatchEvent(Evt.newHour);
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
    this.reported = 0;
  }

  /** Requests the time when a minute of the server begins, and so notices a new day at once. */
  OnTimer1(): void {
    const minute = Math.floor((this.reported + GetTime() - this.answeredAt) / MINUTE_MS);
    if (minute === this.minute) return;
    this.minute = minute;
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

function restart(timer: ZXTimer): void {
  timer.reset();
  timer.start();
}
