/*
 * Keeps the guild's help requests and help logs on the client, and empties them when a new day
 * starts or the guild is left. Requests are split by owner into two maps keyed by idHelp, log
 * lines into two lists sorted by time. The query methods only send; an answer comes in through a
 * parse method, which stores the records and then dispatches an event for the views. Incoming
 * requests are reported to GuildFlag as well.
 */
import { strGet } from '#core/base/strings';
import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { GuildFlag } from '#game/flag/guild/GuildFlag';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import type { PlainEvent } from '#game/msg/EventData';
import { MsgGuild } from '#game/msg/MsgGuild';
import { ClaimGuard } from '#game/msg/RequestGuard';
import { eachItem } from '#game/msg/routes';
import { IsMe } from '#game/ui/common/main/players';
import { ZXGuildMgr } from '#game/ui/guild/home/ZXGuildMgr';
import { GetTime } from '#platform/time/clock';
import { Attr } from '#wire/Attr';
import { readRecord } from '#wire/codec';
import { Evt } from '#wire/Evt';
import type { InBuffer } from '#wire/InBuffer';
import * as wire from '#wire/MsgGuild';
import type { GuildHelpInfo, GuildHelpLog } from './helpRules';

const YOU = 320000287;
const QUERY_GAP_MS = 10_000;
/**
 * Any gap counted from minus infinity is infinite, so the first throttled query passes. The value
 * also marks a query that has not been made yet, which OnDayPass relies on.
 */
const NEVER = Number.NEGATIVE_INFINITY;

/** The guild's requests for items, the player's own among them, and who has helped whom today. */
export class ZXGuildHelp {
  static get Ins(): ZXGuildHelp {
    return singleton(this);
  }

  private readonly mGHInfo = new Map<number, GuildHelpInfo>();
  private readonly mMyGHInfo = new Map<number, GuildHelpInfo>();
  private mGHLog: GuildHelpLog[] = [];
  private mMyGHLog: GuildHelpLog[] = [];
  private mQueryInfo = NEVER;
  private mQueryLog = NEVER;
  /** Waits for the second of the two lists that answer a query. */
  private readonly readingLogs = new ClaimGuard(Evt.guildHelpLogChanged);

  constructor() {
    Observer.addEventListener(Evt.newDay, this.OnDayPass, this);
    Observer.addEventListener(Evt.guildLeft, this.GuildExit, this);
  }

  GetGHInfo(idHelp: number): GuildHelpInfo | undefined {
    return this.mGHInfo.get(idHelp);
  }

  GetAllGHInfo(): ReadonlyMap<number, GuildHelpInfo> {
    return this.mGHInfo;
  }

  /** The player's own requests, in the order in which they came. */
  GetAllMyGHInfo(): GuildHelpInfo[] {
    return [...this.mMyGHInfo.values()];
  }

  GetAllGHLog(): readonly GuildHelpLog[] {
    return this.mGHLog;
  }

  GetAllMyGHLog(): readonly GuildHelpLog[] {
    return this.mMyGHLog;
  }

  CheckHasSeek(itemType: number): boolean {
    return this.GetAllMyGHInfo().some(({ nItemType }) => nItemType === itemType);
  }

  QueryInfoMsg(throttle = false): void {
    // A throttled query is dropped within ten seconds of the last one: sent at 50,000 and asked
    // again at 57,000, the gap of 7,000 is too short. Without throttle it goes out regardless.
    if (throttle && GetTime() - this.mQueryInfo < QUERY_GAP_MS) return;
    this.mQueryInfo = GetTime();
    MsgGuild.CreateGuildHelpInfoQuery().send();
  }

  /** Reading a list adds to the log, so a second query before the answer would list everything twice. */
  QueryLogMsg(throttle = false): void {
    if (this.readingLogs.busy) return;
    if (throttle && GetTime() - this.mQueryLog < QUERY_GAP_MS) return;
    this.mQueryLog = GetTime();
    // Emptied before sending, because both answers are appended to what the lists hold.
    this.forgetLogs();
    this.readingLogs.send(MsgGuild.CreateGuildHelpLogQuery());
  }

  parseHelpInfo(buf: InBuffer, notify = true): void {
    const request = readRecord(buf, wire.helpRequest);
    const isOwn = IsMe(request.idUser);
    // This message brings own requests as well as those of others. It has no claimed part, so
    // nGetProgress is filled in as 0.
    keep(isOwn ? this.mMyGHInfo : this.mGHInfo, { ...request, nGetProgress: 0 });
    if (notify) tell(isOwn ? Evt.ownGuildHelpChanged : Evt.guildHelpRequestsChanged);
  }

  /** The list replaces the old one, which is shown until then. */
  parseHelpInfoList(buf: InBuffer): void {
    this.mGHInfo.clear();
    // The entries are read without events, so a list causes one redraw at its end instead of one
    // for each request.
    eachItem(buf.popUint8(), buf, () => this.parseHelpInfo(buf, false));
    tell(Evt.guildHelpRequestsChanged);
  }

  parseMyHelpInfo(buf: InBuffer, notify = true): void {
    // This message does not repeat who the owner is, so the fields about him are filled with
    // blanks to complete the type.
    keep(this.mMyGHInfo, { ...readRecord(buf, wire.ownHelpRequest), idUser: 0, szName: '', u8GrowthVip: 0 });
    if (notify) tell(Evt.ownGuildHelpChanged);
  }

  parseMyHelpInfoList(buf: InBuffer): void {
    eachItem(buf.popUint8(), buf, () => this.parseMyHelpInfo(buf, false));
    tell(Evt.ownGuildHelpChanged);
  }

  parseHelpInfoUpdate(buf: InBuffer): void {
    const { idHelp, nCurProgress } = readRecord(buf, wire.parseHelpInfoUpdate);
    // An update names a request by its id alone, so both maps are tried, and the event below
    // depends on which one holds it.
    const request = this.mGHInfo.get(idHelp) ?? this.mMyGHInfo.get(idHelp);
    GuildFlag.Ins.NotifyHelp();
    if (!request) return;
    request.nCurProgress = nCurProgress;
    Observer.dispatchEvent(this.mGHInfo.has(idHelp) ? Evt.guildHelpRequestsChanged : Evt.ownGuildHelpChanged);
  }

  /** Reads a line of the log. The player's own name becomes "You". */
  parseHelpLog(buf: InBuffer): GuildHelpLog {
    const line = readRecord(buf, wire.helpLog);
    const growthVip = ZXComAttrMgr.Ins.Query(Attr.growthVipLevel, 0);
    if (IsMe(line.idHelpUser)) return { ...line, szHelpName: strGet(YOU), u8HelpGrowthVip: growthVip };
    return IsMe(line.idBeHelpUser) ? { ...line, szBeHelpName: strGet(YOU), u8BeHelpGrowthVip: growthVip } : line;
  }

  parseHelpLogList(buf: InBuffer): void {
    // The lines are all read before some are dropped, since the buffer has to be consumed in
    // order. Those that involve the player stay out of the guild's list.
    const ofOthers = this.readLogs(buf).filter((line) => !IsMe(line.idHelpUser) && !IsMe(line.idBeHelpUser));
    this.mGHLog = [...this.mGHLog, ...ofOthers].sort(oldestFirst);
    tell(Evt.guildHelpLogChanged);
  }

  parseMyHelpLogList(buf: InBuffer): void {
    this.mMyGHLog = [...this.mMyGHLog, ...this.readLogs(buf)].sort(oldestFirst);
    Observer.dispatchEvent(Evt.ownGuildHelpLogChanged);
  }

  /** The player's own requests stay: what he was given is still his to claim. */
  GuildExit(): void {
    this.mGHInfo.clear();
    this.forgetLogs();
  }

  Clear(): void {
    this.GuildExit();
    this.mMyGHInfo.clear();
  }

  ReloginClearData(): void {
    this.Clear();
    // With the times reset, the next throttled query passes at once, and a new day asks for
    // nothing by itself.
    this.mQueryInfo = this.mQueryLog = NEVER;
  }

  /** Asks again for what the player has seen today, since he may be looking at it. */
  private OnDayPass(): void {
    this.Clear();
    if (!ZXGuildMgr.Ins.GetMyGuildInfo()) return;
    // Clear leaves the query times alone, so they still tell which data the player had asked for.
    // The calls are not throttled, as the data has just been emptied.
    if (this.mQueryInfo !== NEVER) this.QueryInfoMsg();
    if (this.mQueryLog !== NEVER) this.QueryLogMsg();
  }

  private forgetLogs(): void {
    this.mGHLog = [];
    this.mMyGHLog = [];
  }

  private readLogs(buf: InBuffer): GuildHelpLog[] {
    const lines: GuildHelpLog[] = [];
    eachItem(buf.popUint8(), buf, () => lines.push(this.parseHelpLog(buf)));
    return lines;
  }
}

const oldestFirst = (a: GuildHelpLog, b: GuildHelpLog) => a.nTime - b.nTime;

function keep(requests: Map<number, GuildHelpInfo>, request: GuildHelpInfo): void {
  // A known request is changed in place, so whoever holds the object sees the new values and its
  // position in the map stays the same.
  requests.set(request.idHelp, Object.assign(requests.get(request.idHelp) ?? {}, request));
}

function tell(event: PlainEvent): void {
  Observer.dispatchEvent(event);
  GuildFlag.Ins.NotifyHelp();
}
