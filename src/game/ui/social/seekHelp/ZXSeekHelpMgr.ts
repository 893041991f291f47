import { errorTip_strFormat, errorTip_strGet, successTip_strGet } from '#core/base/tips';
import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { BattleMgr } from '#game/battle/flow/BattleMgr';
import { BtlKind } from '#game/battle/flow/BtlKind';
import { Slot } from '#game/battle/flow/BtlTypeData';
import { BtlTypeMgr } from '#game/battle/flow/BtlTypeMgr';
import { BtlNormalReqParam } from '#game/battle/flow/params';
import { s_sgmap_type } from '#game/data/tables/s_sgmap_type';
import { s_vip2 } from '#game/data/tables/s_vip2';
import type { Heard } from '#game/msg/EventData';
import { MsgVD } from '#game/msg/MsgVD';
import { ClaimGuard } from '#game/msg/RequestGuard';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { MainCommon } from '#game/ui/common/MainCommon';
import { ZXGuildMgr } from '#game/ui/guild/home/ZXGuildMgr';
import { MOST_STARS, starsOn } from '#game/ui/pve/biography/biography';
import { refuseAtVipLimit } from '#game/ui/pve/parts/vipLimit';
import { ZXActivityMapMgr } from '#game/ui/pve/progress/ZXActivityMapMgr';
import { E_GOODS_UNLOCK_TYPE } from '#game/ui/shop/goods/E_GOODS_UNLOCK_TYPE';
import { GetTime } from '#platform/time/clock';
import { SECOND_MS } from '#platform/time/durations';
import { clearTimeOut, setTimeOut } from '#platform/time/Ticker';
import { readRecord } from '#wire/codec';
import { Evt } from '#wire/Evt';
import type { InBuffer } from '#wire/InBuffer';
import { MapType } from '#wire/MapType';
import * as wire from '#wire/MsgVD';
import {
  GetVipPrilegeTypeByActMapType,
  HELP_EVENT_STATUS,
  HELPS_A_DAY,
  type HelpInfo,
  hasCleared,
  helpInfoOf,
  IsOverHI,
  isFinished,
  requestsLeft,
  secondsLeft,
  type UserHelpInfo,
} from './HelpInfo';
import { HelpNotices } from './HelpNotices';
import { parseRecvHelpMsg, parseSeekHelpMsg } from './helpLines';

const HAS_ALL_STARS = 10000055;
const NOT_CLEARED_YET = 310400003;
const NO_HELPS_LEFT = 310400004;
const VIP_HELPS_MORE = 310400005;
const REQUEST_IS_GONE = 310400017;
const NO_REQUESTS_LEFT = 310400018;
const VIP_ASKS_MORE = 310400019;
const ALREADY_ASKING = 310400020;
const ALREADY_HELPED = 310400021;
const NO_PRIVILEGE = 310400022;
const ALREADY_CLEARED = 310400029;
const REQUEST_POSTED = 310400030;
const MODE_IS_FIGHTING = 310400031;
const BEING_FOUGHT = 310400032;
const NEEDS_GUILD = 310403010;

const QUERY_PAUSE_MS = 10_000;
const MONDAY = 1;

/** Tells the player why he cannot do something. */
type Refusal = () => void;

const refusal =
  (text: number): Refusal =>
  () =>
    errorTip_strGet(text);
const silence: Refusal = () => {};
const noHelps = (): UserHelpInfo => ({ u32HelpCount: 0, u32WeekCount: 0, u32TotalCount: 0 });

/** Requests for help by the player and by others. Before anything is sent, it checks whether the player may ask or help. */
export class ZXSeekHelpMgr {
  static get Ins(): ZXSeekHelpMgr {
    return singleton(this);
  }

  /** The player's own requests. The keys of this and the next map are event ids. */
  private readonly mMySeekInfoList = new Map<number, HelpInfo>();
  private readonly mSeekInfoList = new Map<number, HelpInfo>();
  /** Map → the last request of another player that was successful there. */
  private readonly mEndList = new Map<number, HelpInfo>();
  private mUserHelpInfo = noHelps();
  /** Timers that run until open requests end. The keys are "time of creation,player". */
  private readonly timers = new Map<string, number>();
  /** The event ids of requests that are already in the guild chat. */
  private readonly posted = new Set<number>();
  /** The event ids of results that are already there. The server sends them again with each list. */
  private readonly announced = new Set<number>();
  /** New and finished requests, by event id. They are added to the guild chat when the player is in the game and his guild is known. */
  private readonly unposted = new Map<number, HelpInfo>();
  private readonly unannounced = new Map<number, HelpInfo>();
  private lastQueryAt = Number.NEGATIVE_INFINITY;
  private readonly notices = new HelpNotices();
  private readonly asking = new ClaimGuard(Evt.seekHelpAnswered);

  constructor() {
    Observer.addEventListener(Evt.newDay, this.ClearDay, this);
    Observer.addEventListener(Evt.gameEntered, this.SetRevMsg, this);
    // The guild's record may come later than that.
    Observer.addEventListener(Evt.firstGuildRecord, this.PostHeldBack, this);
    Observer.addEventListener(Evt.battleAwardHandled, this.OnAward, this);
  }

  // ---- the requests

  /** Other players' requests that have not ended yet. */
  GetSeekList(): HelpInfo[] {
    return [...this.mSeekInfoList.values()].filter((help) => secondsLeft(help) > 0);
  }

  /** The player's last request for each map. Requests that nobody has answered are deleted if he has all stars of the map by now. */
  GetMySeekList(): HelpInfo[] {
    const latest = new Map<number, HelpInfo>();
    for (const help of this.mMySeekInfoList.values()) {
      if (help.u32MapType === MapType.heroicBiography && !help.nHelper && starsOn(help.u32MapId) >= MOST_STARS)
        this.mMySeekInfoList.delete(help.nEventId);
      else if (help.u32CreateTime > (latest.get(help.u32MapId)?.u32CreateTime ?? -1)) latest.set(help.u32MapId, help);
    }
    return [...latest.values()];
  }

  GetEndHelp(mapId: number): HelpInfo | undefined {
    return this.mEndList.get(mapId);
  }

  /** The player's request for which somebody has fought the battle with this report. */
  GetHelpInfoByReport(idReport: number): HelpInfo | undefined {
    return [...this.mMySeekInfoList.values()].find(({ nBattleReport }) => nBattleReport === idReport);
  }

  GetMyHelpInfo(): Readonly<UserHelpInfo> {
    return this.mUserHelpInfo;
  }

  get helpsLeft(): number {
    return s_vip2.Ins.QueryVipNum(HELPS_A_DAY) - this.mUserHelpInfo.u32HelpCount;
  }

  /** How often the player has helped. The unlock type of an article decides whether the week or the total counts. */
  GetShopVal(unlockType: number): number {
    if (unlockType === E_GOODS_UNLOCK_TYPE.GOODS_UNLOCK_TYPE_HELP_WEEKLY) return this.mUserHelpInfo.u32WeekCount;
    return unlockType === E_GOODS_UNLOCK_TYPE.GOODS_UNLOCK_TYPE_HELP_TOTAL ? this.mUserHelpInfo.u32TotalCount : 0;
  }

  // ---- asking and helping

  /** Requests both lists or, at most every ten seconds, only one of them. `own`: whether that is the player's own. */
  QueryMsg(all: boolean, own = false): void {
    if (!all && GetTime() - this.lastQueryAt < QUERY_PAUSE_MS) return;
    if (!all) this.lastQueryAt = GetTime();
    for (const isOwn of all ? [false, true] : [own]) {
      (isOwn ? this.mMySeekInfoList : this.mSeekInfoList).clear();
      MsgVD.CreateQueryHelpList(isOwn).send();
    }
  }

  CheckMySeekHelpReq(mapType: number, mapId: number): void {
    const refuse = this.refusalToAsk(mapType, mapId);
    if (refuse) refuse();
    else this.asking.send(MsgVD.CreateSeekHelpReq(mapId), (ok) => ok && successTip_strGet(REQUEST_POSTED));
  }

  CheckHelpOther(mapType: number, mapId: number, eventId: number): boolean {
    return !this.refusalToHelp(mapType, mapId, eventId);
  }

  CheckHelpOtherReq(mapType: number, mapId: number, eventId: number): void {
    const refuse = this.refusalToHelp(mapType, mapId, eventId);
    if (refuse) refuse();
    else BtlTypeMgr.Ins.ReqBtl(Object.assign(new BtlNormalReqParam(), { mapId, eventId }));
  }

  private refusalToAsk(mapType: number, mapId: number): Refusal | undefined {
    const progress = ZXActivityMapMgr.Ins.GetInfo(mapType);
    const privilege = GetVipPrilegeTypeByActMapType(mapType);
    const isOpenHere = (help: HelpInfo) =>
      help.u32MapType === mapType && help.u32Status === HELP_EVENT_STATUS.eHES_CREATE && secondsLeft(help) > 0;
    if (!progress) return silence;
    if (mapType === MapType.heroicBiography) {
      if (starsOn(mapId) >= MOST_STARS) return refusal(HAS_ALL_STARS);
    } else if (progress.nCurMap >= mapId) return refusal(ALREADY_CLEARED);
    if (!s_vip2.Ins.Query(privilege)) return refusal(NO_PRIVILEGE);
    if (requestsLeft(mapType) <= 0) return () => refuseAtVipLimit(privilege, VIP_ASKS_MORE, NO_REQUESTS_LEFT);
    if ([...this.mMySeekInfoList.values()].some(isOpenHere)) return refusal(ALREADY_ASKING);
    return ZXGuildMgr.Ins.GetMyGuildInfo() ? undefined : refusal(NEEDS_GUILD);
  }

  private refusalToHelp(mapType: number, mapId: number, eventId: number): Refusal | undefined {
    const help = this.mSeekInfoList.get(eventId);
    if (!ZXActivityMapMgr.Ins.GetInfo(mapType)) return silence;
    if (!hasCleared(mapType, mapId)) return refusal(NOT_CLEARED_YET);
    if (!help || secondsLeft(help) < 0) return refusal(REQUEST_IS_GONE);
    if (help.u32CompleteTime) return refusal(ALREADY_HELPED);
    if (help.u32Status === HELP_EVENT_STATUS.eHES_BATTLE) return refusal(BEING_FOUGHT);
    if (BtlTypeMgr.Ins.IsBattling(mapType, BtlKind.normal))
      return () => errorTip_strFormat(MODE_IS_FIGHTING, s_sgmap_type.Ins.QueryMap(mapId));
    if (!s_vip2.Ins.Query(HELPS_A_DAY)) return refusal(NO_PRIVILEGE);
    return this.helpsLeft > 0 ? undefined : () => refuseAtVipLimit(HELPS_A_DAY, VIP_HELPS_MORE, NO_HELPS_LEFT);
  }

  /** Only the first helper is rewarded. Another one who wins later is told why he is not. */
  private OnAward({ data: battle }: Heard<'battleAwardHandled'>): void {
    const eventId = battle?.Data.GetData(Slot.helpEvent);
    const help = this.mEndList.get(battle?.Data.GetData(Slot.map) ?? 0);
    if (eventId && help?.nEventId === eventId && !MainCommon.IsMe(help.nHelper) && battle?.Data.Info.Win) errorTip_strGet(ALREADY_HELPED);
  }

  // ---- what the server sends

  parseHelpInfo(buf: InBuffer): HelpInfo {
    const help = helpInfoOf(readRecord(buf, wire.parseHelpInfo));
    this.store(help);
    return help;
  }

  parseHelpList(buf: InBuffer): void {
    for (const help of readRecord(buf, wire.parseHelpList).map(helpInfoOf)) {
      this.store(help);
      if (!isFinished(help)) continue;
      if (this.canPost) this.announce(help);
      else this.unannounced.set(help.nEventId, help);
    }
  }

  parseUserHelpInfo(buf: InBuffer): void {
    this.mUserHelpInfo = readRecord(buf, wire.parseUserHelpInfo);
  }

  /** Called when the server has stored the map of a notice. */
  DiyRet(): void {
    this.notices.OnWritten();
  }

  private store(help: HelpInfo): void {
    const { nEventId: id } = help;
    const isOwn = MainCommon.IsMe(help.nUserId);
    const status = help.u32Status || (secondsLeft(help) >= 0 ? HELP_EVENT_STATUS.eHES_CREATE : HELP_EVENT_STATUS.eHES_TIMEOUT);
    this.followTimeOut(help, status);
    if (status === HELP_EVENT_STATUS.eHES_DEL) {
      this.mMySeekInfoList.delete(id);
      this.mSeekInfoList.delete(id);
    } else if (!isOwn && isFinished(help)) {
      this.mSeekInfoList.delete(id);
      this.mEndList.set(help.u32MapId, help);
    } else {
      if (isOwn && IsOverHI(help)) this.notices.HelpEventOverShow(help);
      (isOwn ? this.mMySeekInfoList : this.mSeekInfoList).set(id, help);
      if (status === HELP_EVENT_STATUS.eHES_CREATE) this.SendHelpToWorldChat(help);
    }
  }

  private followTimeOut(help: HelpInfo, status: number): void {
    if (status === HELP_EVENT_STATUS.eHES_BATTLE) return;
    const key = `${help.u32CreateTime},${help.nUserId}`;
    const timeOut = () => {
      this.timers.delete(key);
      Observer.dispatchEvent(Evt.helpRequestTimedOut);
    };
    clearTimeOut(this.timers.get(key) ?? 0);
    if (status === HELP_EVENT_STATUS.eHES_CREATE) this.timers.set(key, setTimeOut(timeOut, this, secondsLeft(help) * SECOND_MS));
    else if (this.timers.delete(key) && status === HELP_EVENT_STATUS.eHES_TIMEOUT) timeOut();
  }

  // ---- guild chat

  private SendHelpToWorldChat(help: HelpInfo): void {
    const guild = ZXGuildMgr.Ins.GetMyGuildInfo();
    if (!this.canPost) this.unposted.set(help.nEventId, help);
    else if (guild && !this.posted.has(help.nEventId)) {
      this.posted.add(help.nEventId);
      parseSeekHelpMsg(help, guild.idGuild);
    }
  }

  private announce(help: HelpInfo): void {
    if (!this.announced.has(help.nEventId) && parseRecvHelpMsg(help)) this.announced.add(help.nEventId);
  }

  private get canPost(): boolean {
    return BattleMgr.Ins.IsEnteredGame() && !!ZXGuildMgr.Ins.GetMyGuildInfo();
  }

  /** Called when the player has entered the game. Shows everything that has waited for this. */
  private SetRevMsg(): void {
    this.PostHeldBack();
    this.notices.Show();
  }

  private PostHeldBack(): void {
    if (!this.canPost) return;
    const [results, calls] = [[...this.unannounced.values()], [...this.unposted.values()]];
    this.unannounced.clear();
    this.unposted.clear();
    for (const help of results) this.announce(help);
    for (const help of calls) this.SendHelpToWorldChat(help);
  }

  // ---- deleting

  private ClearDay(): void {
    this.mUserHelpInfo.u32HelpCount = 0;
    if (TimeSeviceGet.Ins.clock.weekday === MONDAY) this.mUserHelpInfo.u32WeekCount = 0;
  }

  ReloginClearData(): void {
    for (const timer of this.timers.values()) clearTimeOut(timer);
    for (const store of [
      this.mMySeekInfoList,
      this.mSeekInfoList,
      this.mEndList,
      this.timers,
      this.posted,
      this.announced,
      this.unposted,
      this.unannounced,
    ])
      store.clear();
    this.mUserHelpInfo = noHelps();
    this.lastQueryAt = Number.NEGATIVE_INFINITY;
    this.notices.Clear();
  }
}
