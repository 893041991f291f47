import { strFormat } from '#core/base/strings';
import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { s_config } from '#game/data/tables/s_config';
import { secondsOfDay } from '#game/data/timeOfDay';
import { PVPFlag } from '#game/flag/pvp/PVPFlag';
import { RobPkFlag } from '#game/flag/rune/RobPkFlag';
import { beginOfSrvDay, GetSrvOpenDay } from '#game/model/time';
import { getTimeLeft2Str } from '#game/model/timeTexts';
import { MsgCard2 } from '#game/msg/MsgCard2';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { IsMe } from '#game/ui/common/main/players';
import { GetTime } from '#platform/time/clock';
import { DAY_S, MINUTE_MS, SECOND_MS } from '#platform/time/durations';
import { readRecord } from '#wire/codec';
import { Evt } from '#wire/Evt';
import type { InBuffer } from '#wire/InBuffer';
import * as wire from '#wire/MsgCard2';
import { Ranking } from '#wire/Ranking';
import { ToptenzUserInfo } from '../rankings/ToptenzUserInfo';
import { EventInfo } from './EventInfo';

const WEEK_DAYS = 7;
const AWARD_IN_DAYS = 320000220;
const AWARD_TODAY = 30000000001;
const NEXT_WEEK_IN = 30000000002;
const AWARD_UNKNOWN = 30000000003;

/** For how long a list of records is fresh. During that time it is not requested again. */
const freshForMs = (kind: number): number => (kind === Ranking.powerWithRewards ? 3 * SECOND_MS : MINUTE_MS);

/** Records of fights in all game modes that keep some, the opponents in the arena, and the time of its weekly award. */
export class ZXPVPMgr {
  static get Ins(): ZXPVPMgr {
    return singleton(this);
  }

  private readonly events = new Map<number, EventInfo[]>();
  /** When the records of each kind were last requested or received, in milliseconds of the engine's clock. */
  private readonly eventTimes = new Map<number, number>();
  private readonly targets = new Map<number, ToptenzUserInfo[]>();
  /** The kind whose records are arriving. */
  private openEvents?: number;
  /** The list to which arriving opponents go. */
  private openTargets?: ToptenzUserInfo[];

  // ---- records

  /** Requests the records of a kind, unless there are fresh ones. */
  UpdateEvent(kind: number, force = false): void {
    if (!force && this.events.get(kind)?.length && this.ageOf(kind) <= freshForMs(kind)) return;
    this.eventTimes.set(kind, GetTime());
    MsgCard2.CreatePKEventReq(kind).send();
  }

  /** A copy, the newest first. */
  GetEventList(kind: number): EventInfo[] {
    return [...(this.events.get(kind) ?? [])];
  }

  GetEventByReport(kind: number, idReport: number): EventInfo | undefined {
    return this.events.get(kind)?.find(({ reportId }) => reportId === idReport);
  }

  /** Whether there are records that are more than a minute old. */
  getEventFlag(kind: number): boolean {
    return !!this.events.get(kind)?.length && this.ageOf(kind) > MINUTE_MS;
  }

  ClearEventList(kind: number): void {
    this.events.delete(kind);
    this.openEvents = undefined;
  }

  parseEventList(buf: InBuffer): void {
    const { kind, events } = readRecord(buf, wire.parseEventList);
    this.openEvents = kind;
    // If two requests were sent in a row, the same records arrive twice.
    const arrived = events.map((record) => new EventInfo().parse(record));
    const earlier = this.GetEventList(kind).filter(({ idEvent }) => !idEvent || !arrived.some((event) => event.idEvent === idEvent));
    this.events.set(kind, [...earlier, ...arrived]);
  }

  parseEventListEnd(): void {
    const kind = this.openEvents;
    if (kind !== undefined && this.events.get(kind)?.length) {
      this.events.get(kind)?.sort((a, b) => b.time - a.time);
      this.eventTimes.set(kind, GetTime());
    }
    this.openEvents = undefined;
    Observer.dispatchEvent(Evt.pkRecordsArrived, kind);
    PVPFlag.Ins.Notify();
    RobPkFlag.Ins.OnNotifyToUpdate();
  }

  private ageOf(kind: number): number {
    return GetTime() - (this.eventTimes.get(kind) ?? Number.NEGATIVE_INFINITY);
  }

  // ---- opponents

  GetTargetInfo(kind: number, index: number): ToptenzUserInfo | undefined {
    return this.targets.get(kind)?.[index];
  }

  /** The last opponent in the list. */
  GetSweepTarget(kind: number): ToptenzUserInfo | undefined {
    return this.targets.get(kind)?.at(-1);
  }

  GetTatgetNum(kind: number): number {
    return this.targets.get(kind)?.length ?? 0;
  }

  parseTargetStart(kind: number): void {
    this.openTargets = [];
    this.targets.set(kind, this.openTargets);
  }

  parseTargetInfoAdd(buf: InBuffer): void {
    this.addTarget(new ToptenzUserInfo().parse(readRecord(buf, wire.parseTargetInfoAdd)));
  }

  parseTargetRobotAdd(buf: InBuffer): void {
    this.addTarget(new ToptenzUserInfo().parse(readRecord(buf, wire.parseTargetRobotAdd)));
  }

  parseTargetEnd(): void {
    this.openTargets = undefined;
    Observer.dispatchEvent(Evt.arenaOpponentsArrived);
  }

  private addTarget(target: ToptenzUserInfo): void {
    if (!IsMe(target.idRole)) this.openTargets?.push(target);
  }

  // ---- the weekly award. Weeks are counted from the server's first day, and the award is given on their last day

  /** The number of the server's week, from 0. The rewards depend on it. */
  GetBatch(): number {
    return Math.floor((GetSrvOpenDay() - 1) / WEEK_DAYS);
  }

  /** When the server's week ends, in milliseconds like `now`. */
  GetWeekEndTime(): number {
    return beginOfSrvDay((this.GetBatch() + 1) * WEEK_DAYS + 1);
  }

  /** The time of the award, in seconds since midnight. The setting has the form HHMM. */
  GetAwardTime(): number {
    return secondsOfDay(s_config.Ins.QueryVal('PK_AWARD_TIME'));
  }

  /** Seconds until the award. When it has been given, the number is negative, and its amount is the time until midnight. */
  GetLeftTime(): number {
    const { calendar, clock } = TimeSeviceGet.Ins;
    const sinceMidnight = clock.secondOfDay;
    const days = (calendar.clockAt(beginOfSrvDay(1)).weekday + WEEK_DAYS - 1 - clock.weekday) % WEEK_DAYS;
    const left = days * DAY_S + this.GetAwardTime() - sinceMidnight;
    return left > 0 ? left : sinceMidnight - DAY_S;
  }

  LeftTime(): number {
    return Math.abs(this.GetLeftTime());
  }

  /** The id of the text that contains the countdown. */
  GetAwardDesNum(): number {
    if (!TimeSeviceGet.Ins.logTime) return AWARD_UNKNOWN;
    const left = this.GetLeftTime();
    return left > DAY_S ? AWARD_IN_DAYS : left > 0 ? AWARD_TODAY : NEXT_WEEK_IN;
  }

  /** A text like "Weekly reward: 34:00:00". */
  awardCountdown(): string {
    return strFormat(this.GetAwardDesNum(), getTimeLeft2Str(this.LeftTime() * SECOND_MS));
  }

  ReloginClearData(): void {
    this.events.clear();
    this.eventTimes.clear();
    this.targets.clear();
    this.openEvents = undefined;
    this.openTargets = undefined;
  }
}
