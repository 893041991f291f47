/*
 * Keeps the client's picture of the auctions: lots, the player's bid records, logs of deals and
 * the guild's points. The query methods only send a request; the answer comes later through a
 * parse method, which stores it and tells the windows by an event. A goods list depends on its
 * begin message, which decides whether the records after it are stored as on sale or as a preview.
 * A timer that ticks every second drops lots whose time is up, and server events about bosses, the
 * guild and the clock lead to further questions or removals. Windows read through the getters and
 * hold no copy of their own state here.
 */
import { strGet } from '#core/base/strings';
import { ZXTimer } from '#core/base/ZXTimer';
import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import type { AuctionTime } from '#game/data/constants/guild';
import { s_config } from '#game/data/tables/s_config';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { FuncOpen } from '#game/flag/check';
import { AuctionFlag } from '#game/flag/family/AuctionFlag';
import { getTimeServer_DDHHMMSS, getTimeServer_HHMM, getTimeServer_HHMMSS } from '#game/model/packedTimes';
import { GetSrvOpenDay } from '#game/model/time';
import { Msgh5new } from '#game/msg/Msgh5new';
import { MsgKVRE } from '#game/msg/MsgKVRE';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { IsMe, IsUserID } from '#game/ui/common/main/players';
import { getWnd } from '#game/ui/getWnd';
import { ZXGuildMgr } from '#game/ui/guild/home/ZXGuildMgr';
import { WND } from '#game/ui/windows';
import { Events } from '#platform/events/GameEvent';
import { SECOND_MS } from '#platform/time/durations';
import { readRecord } from '#wire/codec';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import type { InBuffer } from '#wire/InBuffer';
import type { RecordOf } from '#wire/layout';
import { parseAuctionGoodsLogList } from '#wire/Msgh5new';
import * as wire from '#wire/MsgKVRE';
import { mayBidIn } from './auctionAccess';
import {
  type AuctionGoodsInfo,
  type AuctionGoodsLogInfo,
  AuctionSource,
  AuctionType,
  type AuctionUserRecordInfo,
  GetAuctionType,
  type GuildPoints,
  hoursOf,
  isOfGuild,
  RecordType,
  SOURCES,
} from './auctionRules';

const EXTRA_TIME = 20010051;

/**
 * The hours of one source for the present moment. GetAuctionTimeData builds it anew on each call,
 * so it should not be kept across ticks.
 */
export interface AuctionSchedule {
  readonly timeData: AuctionTime;
  /** Days until the next sale; 0 if today's is running or still to come. */
  readonly nextday: number;
  /** The end of today's sale, extra time included. */
  readonly adjustEndHHMMSS: number;
}

export interface Broadcast {
  /** The time left, in seconds. */
  readonly leftTime: number;
  /**
   * The text shown beside the countdown.
   */
  readonly desc: string;
  readonly srcType: number;
  /**
   * Set for extra time, where the countdown belongs to one lot.
   */
  readonly goods?: AuctionGoodsInfo;
}

export enum BroadcastKind {
  timetable = 1,
  extraTime = 2,
}

/**
 * A function and not a shared constant, so that each reset starts from an object of its own.
 */
const noPoints = (): GuildPoints => ({ GuildBattleScore: 0, AtkGuildBoss: 0, OreVeinPoint: 0 });

/** The auctions that the server has told of, the player's bids on them, and the deals that were made. */
export class AuctionMgr {
  static get Ins(): AuctionMgr {
    return singleton(this);
  }

  /** A relogin need not clear this, because each list sets it. */
  static readonly keptAtRelogin = ['msgCurSell'];

  /**
   * Keyed by auction id. Lots on sale and preview lots share this map and are told apart by
   * bCurSell alone, so an id can be held as one or the other but not both.
   */
  private readonly mAllGoodsInfo = new Map<number, AuctionGoodsInfo>();
  /**
   * Keyed by auction id, with one record for each auction; a newer record replaces the older one.
   */
  private readonly mAllRecordInfo = new Map<number, AuctionUserRecordInfo>();
  /**
   * Keyed by source. An empty array means that the source was asked about and no deal has come
   * yet. The order is only settled in parseAuctionGoodsLogListEnd.
   */
  private readonly mAllGoodsLogInfo = new Map<number, AuctionGoodsLogInfo[]>();
  /** The sources whose deals are arriving. */
  private readonly arriving = new Set<number>();
  /**
   * Replaced as a whole by storePoints and not changed in place, so an object handed out earlier
   * keeps its old values.
   */
  private mGuildData = noPoints();
  /** Whether the list that is being read holds lots on sale; otherwise it is a preview. */
  private msgCurSell = false;
  private readonly mTimer = new ZXTimer(SECOND_MS);

  /**
   * The listeners are added once and the timer runs on from here; nothing in this class removes or
   * stops them, also not at a relogin.
   */
  constructor() {
    Observer.addEventListener(Evt.guildBossMoved, this.OnRetGuildBoss, this);
    Observer.addEventListener(Evt.dragonDead, this.OnRetGuildBattleBoss, this);
    Observer.addEventListener(Evt.guildRecordChanged, this.OnRetDtlGuild, this);
    Observer.addEventListener(Evt.serverTimeApplied, this.OnRetTimeSyn, this);
    this.mTimer.addEventListener(Events.TIMER, this.OnTimer, this);
    this.mTimer.start();
  }

  // ---- what is held

  GetGoodsInfo(idAuction: number): AuctionGoodsInfo | undefined {
    return this.mAllGoodsInfo.get(idAuction);
  }

  /**
   * This is the live map, not a copy, so a caller sees later changes and must not rely on it
   * staying the same between events.
   */
  GetAllGoodsInfo(): ReadonlyMap<number, AuctionGoodsInfo> {
    return this.mAllGoodsInfo;
  }

  GetRecord(idAuction: number): AuctionUserRecordInfo | undefined {
    return this.mAllRecordInfo.get(idAuction);
  }

  GetAllRecord(): ReadonlyMap<number, AuctionUserRecordInfo> {
    return this.mAllRecordInfo;
  }

  GetLogInfo(source: number): readonly AuctionGoodsLogInfo[] | undefined {
    return this.mAllGoodsLogInfo.get(source);
  }

  GetGuildData(): Readonly<GuildPoints> {
    return this.mGuildData;
  }

  /** The lots on sale, or the ones of the preview. */
  lotsOf(source: number, onSale = true): AuctionGoodsInfo[] {
    // The result is a fresh array, so callers may sort it without touching the map. The lots
    // inside are the shared objects.
    return [...this.mAllGoodsInfo.values()].filter((lot) => lot.srcType === source && lot.bCurSell === onSale);
  }

  GetCurGoodsNum(source: number): number {
    // A lot may have ended and still be held until the next tick drops it, so the time is checked
    // here too. A lot with 0 seconds left no longer counts.
    return this.lotsOf(source).filter((lot) => secondsLeftOf(lot) > 0).length;
  }

  // ---- hours and countdowns

  /** Undefined for a source that is unknown or closed. */
  GetAuctionTimeData(source: number): AuctionSchedule | undefined {
    const timeData = hoursOf(source);
    // A source without a getway has no gate and counts as open.
    if (!timeData || (timeData.getway && !FuncOpen(timeData.getway))) return undefined;
    // The 0 covers the case without lots, where Math.max of nothing would be -Infinity.
    const lastEnd = Math.max(0, ...this.lotsOf(source).map(({ nEndTime }) => nEndTime));
    // The table has hours and minutes, while the result also has seconds. An end of 2130 becomes
    // 213000; if the last lot ends at 21:32:10, 213210 is larger and wins. Without lots, lastEnd
    // is 0 and the usual end stands.
    const adjustEndHHMMSS = Math.max(100 * timeData.endHHMM, lastEnd && timeOfDay(lastEnd));
    const { weekday, hour, minute } = TimeSeviceGet.Ins.clock;
    // Only the guild battle has its days worked out elsewhere; the other sources start from 0.
    const days = source === AuctionSource.guildBattle ? ZX_GLOBAL.GetAuctionGuildBattleNextDay(weekday, hour, minute) : 0;
    // A count of days above 0 is taken as it is. Otherwise the result is 1 once the clock has
    // passed the end, and 0 up to and including the end itself: with an end of 213210, that second
    // still gives 0 and 213211 gives 1.
    return { timeData, adjustEndHHMMSS, nextday: days || Number(getTimeServer_HHMMSS() > adjustEndHHMMSS) };
  }

  /** Whether late bids have moved the lot's end beyond the usual end of the sale. */
  GoodsExtend(lot: AuctionGoodsInfo | undefined): boolean {
    // A preview lot is never extended, because bCurSell is false for it. An end at exactly the
    // usual time is not an extension either: for 2130, 213000 gives false and 213001 gives true.
    const hours = lot?.bCurSell && hoursOf(lot.srcType);
    return !!hours && timeOfDay(lot.nEndTime) > 100 * hours.endHHMM;
  }

  /**
   * The timetable kind depends on the clock alone, the extra-time kind on the lots held. Both give
   * undefined when there is nothing to show.
   */
  GetBroadcast(kind = BroadcastKind.timetable): Broadcast | undefined {
    if (kind === BroadcastKind.timetable) {
      const { weekday, hour, minute, second } = TimeSeviceGet.Ins.clock;
      return ZX_GLOBAL.GetAuctionBroadcastTime(GetSrvOpenDay(), weekday, hour, minute, second);
    }
    // World auctions are left out of the extra-time banner, though GoodsExtend can be true for
    // their lots.
    const extended = [...this.mAllGoodsInfo.values()].filter((lot) => lot.auctionType !== AuctionType.world && this.GoodsExtend(lot));
    // Of several extended lots, the one that ends last is shown, so the countdown lasts until the
    // final extension is over.
    const goods = extended.sort((a, b) => b.nEndTime - a.nEndTime).at(0);
    return goods && { leftTime: secondsLeftOf(goods), desc: strGet(EXTRA_TIME), srcType: goods.srcType, goods };
  }

  /** Called every second: opens the banner when there is something to count down. */
  OnTimerBroadcast(): void {
    // The banner is not opened again while it is visible, nor over the main auction window.
    if ([WND.WndAuctionBroadcast, WND.WndAuctionMain].some((id) => UIMgr.Ins.IsWndVisible(id)) || !FuncOpen(Func.cityAuctionTips)) return;
    // Extra time goes before the timetable, which is only asked when no lot is extended.
    const broadcast = this.GetBroadcast(BroadcastKind.extraTime) ?? this.GetBroadcast();
    if (broadcast) getWnd('WndAuctionBroadcast').Open(broadcast.goods);
  }

  // ---- questions

  QueryGoods(source: number, onSale: boolean): void {
    // The request has a number where this code has a boolean: 1 asks for lots on sale, 0 for the
    // preview.
    MsgKVRE.CreateQueryAuctionList(GetAuctionType(source), source, Number(onSale)).send();
  }

  QueryRecord(source: number, recordType = RecordType.bidding): void {
    MsgKVRE.CreateQueryAuctionUserRecord(GetAuctionType(source), source, recordType).send();
  }

  QueryLog(source: number): void {
    // The old deals are dropped before the question is sent, so GetLogInfo gives an empty list,
    // not outdated deals, until the answer comes.
    this.mAllGoodsLogInfo.set(source, []);
    Msgh5new.CreateQueryAuctionLogReq(GetAuctionType(source), source).send();
  }

  /**
   * Asks only about sales that are running and open to the player. The league and guild sources
   * also ask for the player's bids; the world source asks for lots alone.
   */
  QueryLogin(): void {
    if (this.isSellingNow(AuctionSource.league)) this.querySale(AuctionSource.league);
    this.QueryGuildAuctionInfo();
    if (this.isSellingNow(AuctionSource.world)) this.QueryGoods(AuctionSource.world, true);
  }

  QueryGuildAuctionInfo(): void {
    for (const { source } of SOURCES) if (isOfGuild(source) && this.isSellingNow(source)) this.querySale(source);
  }

  /**
   * Unlike the questions at login, this one does not look at the hours of the sale, only at
   * whether the player may bid.
   */
  QueryByOpenInfo(_openInfo: unknown, source: number): void {
    if (mayBidIn(source)) this.QueryGoods(source, true);
  }

  // ---- from the server

  parseGoodsListBegin(buf: InBuffer): void {
    // Must be read before the list's records, because parseGoodsList stores them under this
    // setting.
    this.msgCurSell = !!readRecord(buf, wire.parseGoodsListBegin).curSell;
  }

  parseGoodsList(buf: InBuffer): void {
    // Lists are stored without a change event for each lot; windows hear of them once, in
    // parseGoodsListEnd. Only a lot whose end has moved into extra time is announced at once, by
    // store.
    for (const record of readRecord(buf, wire.parseGoodsList)) this.store(record, this.msgCurSell);
  }

  parseGoodsListEnd(_buf: InBuffer): void {
    // After a list the setting goes back to on sale, so a preview does not colour what is read
    // next.
    this.msgCurSell = true;
    AuctionFlag.Ins.Notify();
    Observer.dispatchEvent(Evt.auctionListEnded);
  }

  /** Returns the auction's id. */
  parseGoodsInfo(buf: InBuffer, onSale: boolean): number {
    return this.store(readRecord(buf, wire.auction), onSale);
  }

  parseGoodsUpdate(buf: InBuffer): void {
    // The argument is worked out first, so the lot is already stored when the listeners hear of
    // it.
    Observer.dispatchEvent(Evt.auctionChanged, this.parseGoodsInfo(buf, true));
  }

  parseGoodsDelete(buf: InBuffer): void {
    const { idAuction } = readRecord(buf, wire.parseGoodsDelete);
    // An id that is not held causes no event, for instance when the timer has already dropped the
    // lot.
    if (!this.mAllGoodsInfo.delete(idAuction)) return;
    AuctionFlag.Ins.Notify();
    Observer.dispatchEvent(Evt.auctionDeleted, idAuction);
  }

  parseRecordInfo(buf: InBuffer): void {
    this.storeRecord(readRecord(buf, wire.parseRecordInfo));
    Observer.dispatchEvent(Evt.auctionRecordsChanged);
  }

  parseRecordInfoList(buf: InBuffer): void {
    // Each record announces its own auction through storeRecord; the event for the records as a
    // whole waits for the end message.
    for (const record of readRecord(buf, wire.parseRecordInfoList)) this.storeRecord(record);
  }

  parseRecordInfoListEnd(_buf: InBuffer): void {
    Observer.dispatchEvent(Evt.auctionRecordsChanged);
  }

  /** A source's deals may arrive in several lists. The first one replaces what is known. Windows are told at the end. */
  parseAuctionGoodsLogList(buf: InBuffer): void {
    for (const deal of readRecord(buf, parseAuctionGoodsLogList)) {
      // Until a source is in arriving, its stored deals count as old and are ignored. Two deals
      // and then one more for the same source, before the end message, leave three; the first deal
      // after an end message starts a new list.
      const known = this.arriving.has(deal.srcType) ? this.GetLogInfo(deal.srcType) : undefined;
      this.arriving.add(deal.srcType);
      this.mAllGoodsLogInfo.set(deal.srcType, [...(known ?? []), deal]);
    }
  }

  parseAuctionGoodsLogListEnd(_buf: InBuffer): void {
    // Without this, the next answer would be added to the present deals instead of replacing them.
    this.arriving.clear();
    // The player's own purchases come first, then those of other users, then deals whose buyer is
    // not a user id.
    const pile = ({ transactionUserId: buyer }: AuctionGoodsLogInfo) => (IsMe(buyer) ? 0 : IsUserID(buyer) ? 1 : 2);
    // Within a pile the older deal comes first. The arrays of all sources are sorted in place,
    // which changes nothing for those already in order.
    for (const deals of this.mAllGoodsLogInfo.values()) deals.sort((a, b) => pile(a) - pile(b) || a.createTime - b.createTime);
    Observer.dispatchEvent(Evt.auctionLogsArrived);
  }

  parseGuildData(buf: InBuffer): void {
    this.storePoints(readRecord(buf, wire.parseGuildData));
  }

  parseGuildDataList(buf: InBuffer): void {
    // The last record of the list wins. An empty list gives undefined, so the default in
    // storePoints keeps the present points, and the event is still sent.
    this.storePoints(readRecord(buf, wire.parseGuildDataList).at(-1));
  }

  ReloginClearData(): void {
    // The maps are emptied and not replaced, so they can stay readonly fields and references to
    // them remain valid.
    for (const store of [this.mAllGoodsInfo, this.mAllRecordInfo, this.mAllGoodsLogInfo, this.arriving]) store.clear();
    this.mGuildData = noPoints();
  }

  /** Updates a known lot in place, so that rows and the banner see the new values. */
  private store(record: RecordOf<typeof wire.auction>, bCurSell: boolean): number {
    const known = this.GetGoodsInfo(record.idAuction);
    // Must be read before Object.assign, which overwrites the end time on the same object.
    const endBefore = known?.nEndTime ?? 0;
    const lot = Object.assign(known ?? {}, record, { bCurSell });
    this.mAllGoodsInfo.set(lot.idAuction, lot);
    // Announced only when the end really moves: from 21:30:00 to 21:30:20 sends the event for a
    // sale that ends at 2130, and the same record again does not. A lot that is new here has 0 as
    // its earlier end, so it is announced at once if it is already in extra time.
    if (this.GoodsExtend(lot) && lot.nEndTime > endBefore) Observer.dispatchEvent(Evt.auctionExtended, lot.idAuction);
    return lot.idAuction;
  }

  private storeRecord(record: AuctionUserRecordInfo): void {
    this.mAllRecordInfo.set(record.idAuction, record);
    // The same event as for a changed lot, so a row that shows the auction is redrawn when only
    // the player's bid on it is new.
    Observer.dispatchEvent(Evt.auctionChanged, record.idAuction);
  }

  /**
   * Called with undefined, it keeps the points that are held.
   */
  private storePoints(points = this.mGuildData): void {
    this.mGuildData = points;
    Observer.dispatchEvent(Evt.auctionSharePointsChanged);
  }

  /** Removes these lots, and returns whether there were any. */
  private drop(isGone: (lot: AuctionGoodsInfo) => boolean): boolean {
    // The flag is brought up to date here, but telling the windows is left to the caller.
    const gone = [...this.mAllGoodsInfo.values()].filter(isGone);
    for (const { idAuction } of gone) this.mAllGoodsInfo.delete(idAuction);
    if (gone.length) AuctionFlag.Ins.Notify();
    return gone.length > 0;
  }

  private isSellingNow(source: number): boolean {
    const [hours, now] = [hoursOf(source), getTimeServer_HHMM()];
    // The end is exclusive: for 2100 to 2130, 2129 is selling and 2130 is not. Extra time beyond
    // the usual end does not count.
    return !!hours && mayBidIn(source) && hours.begHHMM <= now && now < hours.endHHMM;
  }

  /**
   * Lots and the player's bids on them come in separate answers, so both are asked for.
   */
  private querySale(source: number): void {
    this.QueryGoods(source, true);
    this.QueryRecord(source);
  }

  private OnTimer(): void {
    // Preview lots stay, whatever their end time says. However many lots end in one tick, the
    // windows hear one event.
    if (this.drop((lot) => lot.bCurSell && secondsLeftOf(lot) <= 0)) Observer.dispatchEvent(Evt.auctionListEnded);
    // The values must be equal, not merely past, so the question goes out on the matching tick and
    // is not repeated on later ones.
    if (getTimeServer_DDHHMMSS() === s_config.Ins.QueryVal('SERVER_PK_AUCTION_TIME')) this.querySale(AuctionSource.league);
  }

  private OnRetTimeSyn(): void {
    // The map call makes a new array, so sorting it leaves SOURCES in its own order.
    for (const source of SOURCES.map((spec) => spec.source).sort((a, b) => a - b)) {
      const schedule = this.GetAuctionTimeData(source);
      // A source is asked about only in its query minute, on a day with a sale, and while it has
      // no running lots. The last condition ends the questions once the lots have come, even if
      // the clock is applied again in that minute. A closed source has no schedule and fails the
      // first comparison.
      if (schedule?.timeData.queryHHMM === getTimeServer_HHMM() && !schedule.nextday && !this.GetCurGoodsNum(source))
        this.QueryGoods(source, true);
    }
  }

  private OnRetGuildBoss(): void {
    this.querySale(AuctionSource.guildBoss);
  }

  private OnRetGuildBattleBoss(): void {
    this.querySale(AuctionSource.guildBattle);
  }

  private OnRetDtlGuild(): void {
    // Without a guild, the lots of guild sources go, both on sale and preview; league and world
    // lots stay.
    if (!ZXGuildMgr.Ins.GetMyGuildInfo()) this.drop((lot) => isOfGuild(lot.srcType));
  }
}

/** The seconds until a lot's auction ends. Below 0 if it has ended, and -1 for a lot that no longer exists. */
export const secondsLeftOf = (lot: AuctionGoodsInfo | undefined): number => (lot ? Math.ceil(lot.nEndTime - TimeSeviceGet.Ins.NowSec) : -1);

/** A stamp's time of day as HHMMSS, on the server's clock. */
function timeOfDay(stamp: number): number {
  const { hour, minute, second } = TimeSeviceGet.Ins.calendar.clockAt(stamp * SECOND_MS);
  // Packs the parts into one number that compares in the order of the day: 21:32:05 becomes 210000
  // + 3200 + 5 = 213205.
  return 10_000 * hour + 100 * minute + second;
}
