import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { ItemBase } from '#game/data/ItemBase';
import { s_league_box, type s_league_box_item } from '#game/data/tables/s_league_box';
import { s_league_box_stage } from '#game/data/tables/s_league_box_stage';
import { s_league_lev } from '#game/data/tables/s_league_lev';
import { s_sgmap, type s_sgmap_item } from '#game/data/tables/s_sgmap';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { LeagueFlag } from '#game/flag/family/LeagueFlag';
import { BitTest } from '#game/model/bits';
import { msUntilSrvDay } from '#game/model/time';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { MsgVD } from '#game/msg/MsgVD';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { getWnd } from '#game/ui/getWnd';
import { DAY_MS, SECOND_MS } from '#platform/time/durations';
import { Attr } from '#wire/Attr';
import { readRecord } from '#wire/codec';
import { Evt } from '#wire/Evt';
import type { InBuffer } from '#wire/InBuffer';
import { MapType } from '#wire/MapType';
import { LeagueActPoint, LeagueUserActPoint } from '#wire/MsgT7VQ2';
import * as wire from '#wire/MsgVD';
import { PlayerFlag } from '#wire/PlayerFlag';
import type * as records from './leagueRecords';
import { PASSES_A_PAGE } from './leagueRecords';

/** The player's family as the server has told it. The message classes raise the events. */
export class ZXLeagueMgr {
  static get Ins(): ZXLeagueMgr {
    return singleton(this);
  }

  private mLeagueInfo?: records.LeagueInfo;
  private mLeagueUserInfo?: records.LeagueUserInfo;
  private mLeaderNotify?: records.LeagueLeaderNotify;
  private readonly mLeagueMemberList = new Map<number, records.LeagueMemberInfo>();
  private mFundAwardPeople = 0;

  private readonly mLevActPoint = new Map<number, number>();
  private readonly mLevUserActPoint = new Map<number, records.StageShare>();
  private mLeagueDepotItemList: ItemBase[] = [];
  private mLeagueDepotRechange: number[] = [];

  private mCurMap?: records.LeagueMapInfo;
  private readonly mLeagueMapPassList = new Map<number, records.LeagueMapPass>();
  /**
   * Pages of pass records, by their first map. Maps that nobody has passed have no record, so a page counts as held once its query was
   * answered.
   */
  private readonly passPages = new Map<number, 'asked' | 'held'>();
  private mBoss?: records.LeagueBossInfo;
  private mBossPreBattle?: records.LeagueBossInfo;

  constructor() {
    Observer.addEventListener(Evt.newDay, this.DailyClear, this);
  }

  // ---- the family and its members

  get JoinLeague(): boolean {
    return BitTest(ZXComAttrMgr.Ins.Query(Attr.flags, 0), PlayerFlag.joinedLeague);
  }

  /** Every server has one family, which accepts everybody. */
  EnsureJoined(): void {
    if (!this.JoinLeague) MsgVD.CreateLeagueJoinReq().send();
  }

  /** The level of the player's family; 0 without one. */
  get LeagueLev(): number {
    return this.mLeagueInfo?.nLev ?? 0;
  }

  get FundAwardPeople(): number {
    return this.mFundAwardPeople;
  }

  GetLeagueInfo(): records.LeagueInfo | undefined {
    return this.mLeagueInfo;
  }

  GetLeagueUserInfo(): records.LeagueUserInfo | undefined {
    return this.mLeagueUserInfo;
  }

  /** Positions count from 0. */
  GetLeagueMemberByPos(pos: number): records.LeagueMemberInfo | undefined {
    return this.mLeagueMemberList.get(pos);
  }

  GetLeagueMemberAll(): ReadonlyMap<number, records.LeagueMemberInfo> {
    return this.mLeagueMemberList;
  }

  GetLeagueKing(): records.LeagueKing | undefined {
    const info = this.mLeagueInfo;
    return info?.kingName ? { name: info.kingName, growthVip: info.kingGrowthVip, u32NameFrame: info.kingNameFrame } : undefined;
  }

  GetLeagueLeaderNotify(): records.LeagueLeaderNotify | undefined {
    return this.mLeaderNotify;
  }

  // ---- levels, stages and their boxes

  GetLeagueActPoint(stage: number): number {
    return this.mLevActPoint.get(stage) ?? 0;
  }

  GetLeagueUserActPoint(stage: number): records.StageShare | undefined {
    return this.mLevUserActPoint.get(stage);
  }

  /** The best box of a stage that the family's points have reached. */
  GetLeagueBoxCanGet(stage: number): s_league_box_item | undefined {
    return s_league_box.Ins.QueryByLev(stage).findLast((box) => box.sk_unlock_activity <= this.GetLeagueActPoint(stage));
  }

  /** The next box to reach in a stage, or the last one if all are reached. */
  GetLeagueBoxUnlocking(stage: number): s_league_box_item | undefined {
    const boxes = s_league_box.Ins.QueryByLev(stage);
    return boxes.find((box) => box.sk_unlock_activity > this.GetLeagueActPoint(stage)) ?? boxes.at(-1);
  }

  /**
   * Milliseconds until a level comes, or with `byStage` until a stage ends. Below 0 afterwards. Days are counted from the moment at which
   * the server opened.
   */
  GetLeagueLevUpLeftTime(level: number, byStage = false): number {
    const dueOn = s_league_lev.Ins.Query(level)?.sk_svr_day;
    const days = byStage ? s_league_box_stage.Ins.Query(level)?.sk_end_time : dueOn === undefined ? undefined : dueOn - 1;
    if (days === undefined) return 0;
    return ZXComAttrMgr.Ins.Query(Attr.serverOpenTime, 0) * SECOND_MS + days * DAY_MS - TimeSeviceGet.Ins.now;
  }

  /** Milliseconds until the auction of a stage's boxes ends. With `checkPrev` that of the stage before counts while it runs. */
  GetBoxAuctionLeftTime(stage: number, addTime: number = ZX_GLOBAL.LEAGUE_BOX_AUCTION_ADD_TIME, checkPrev = false): number {
    const sincePrevious = checkPrev ? timeSinceEndOf(stage - 1) : undefined;
    if (sincePrevious !== undefined && sincePrevious > 0 && sincePrevious <= addTime) return addTime - sincePrevious;
    const sinceEnd = timeSinceEndOf(stage);
    return sinceEnd === undefined ? 0 : addTime - sinceEnd;
  }

  // ---- the warehouse

  get DepotList(): readonly ItemBase[] {
    return this.mLeagueDepotItemList;
  }

  /** The item types that the player has taken today. */
  get DepotRechange(): readonly number[] {
    return this.mLeagueDepotRechange;
  }

  // ---- maps and bosses

  get CurLeagueMap(): records.LeagueMapInfo | undefined {
    return this.mCurMap;
  }

  GetPassInfo(mapId: number): records.LeagueMapPass | undefined {
    return this.mLeagueMapPassList.get(mapId);
  }

  GetPassPage(firstMap: number): Map<number, records.LeagueMapPass | undefined> {
    return new Map(Array.from({ length: PASSES_A_PAGE }, (_, i) => [firstMap + i, this.GetPassInfo(firstMap + i)]));
  }

  /** Whether the records of this page are known. If not, the server is asked for them. */
  CheckPassPage(firstMap: number): boolean {
    if (this.passPages.get(firstMap) === 'held') return true;
    if (MsgVD.CreateQueryLeagueMapPass(firstMap, firstMap + PASSES_A_PAGE - 1).send()) this.passPages.set(firstMap, 'asked');
    return false;
  }

  get BossInfo(): records.LeagueBossInfo | undefined {
    return this.mBoss;
  }

  /** The bosses of the family, in the order in which they are fought. */
  get BossList(): s_sgmap_item[] {
    return Object.values(s_sgmap.Ins.QueryMapObj(MapType.leagueBoss) ?? {}).flatMap((chapter) => Object.values(chapter));
  }

  SetLeagueBossPreBattle(): void {
    this.mBossPreBattle = this.mBoss && { ...this.mBoss };
  }

  GetLeagueBossPreBattle(): Pick<records.LeagueBossInfo, 'IsDeath'> | undefined {
    return this.mBossPreBattle;
  }

  /** Always empty, as the server lists the family's gifts in the award of a battle itself. */
  GetLeagueItem(): readonly ItemBase[] {
    return [];
  }

  // ---- from the server

  parseLeagueInfo(buf: InBuffer): void {
    this.mLeagueInfo = readRecord(buf, wire.LeagueInfo);
    this.mFundAwardPeople = this.mLeagueInfo.FundAwardPeople;
    LeagueFlag.Ins.Notify();
  }

  parseLeagueUserInfo(buf: InBuffer): void {
    const record = readRecord(buf, wire.parseLeagueUserInfo);
    this.mLeagueUserInfo = Object.assign(this.mLeagueUserInfo ?? record, record);
    LeagueFlag.Ins.Notify();
  }

  parseLeagueMemberInfo(buf: InBuffer): void {
    const member = readRecord(buf, wire.parseLeagueMemberInfo.body.item);
    this.mLeagueMemberList.set(member.pos, Object.assign(this.GetLeagueMemberByPos(member.pos) ?? member, member));
  }

  parseLeaderNotify(buf: InBuffer): void {
    this.mLeaderNotify = readRecord(buf, wire.LeagueLeaderNotify);
    getWnd('WndFamilyLeaderFightAppoint').SetNeedOpen(true);
  }

  parseActPoint(buf: InBuffer): void {
    for (const { stage, point } of readRecord(buf, LeagueActPoint)) this.mLevActPoint.set(stage, point);
    LeagueFlag.Ins.Notify();
  }

  parseUserActPoint(buf: InBuffer): void {
    for (const share of readRecord(buf, LeagueUserActPoint)) this.mLevUserActPoint.set(share.leagueLev, share);
    LeagueFlag.Ins.Notify();
  }

  parseDepotList(buf: InBuffer): void {
    this.mLeagueDepotItemList = readRecord(buf, wire.LeagueDepotList).map(({ itemType, itemNum }) => new ItemBase(itemType, itemNum));
  }

  parseDepotRechange(buf: InBuffer): void {
    this.mLeagueDepotRechange = readRecord(buf, wire.LeagueDepotRechange).itemTypes;
  }

  parseMapInfo(buf: InBuffer): void {
    this.mCurMap = readRecord(buf, wire.LeagueMapInfo);
  }

  parseMapPassInfo(buf: InBuffer): void {
    for (const pass of readRecord(buf, wire.LeagueMapPassInfo)) this.mLeagueMapPassList.set(pass.mapId, pass);
    for (const page of this.passPages.keys()) this.passPages.set(page, 'held');
  }

  parseBossInfo(buf: InBuffer): void {
    this.mBoss = readRecord(buf, wire.LeagueBossInfo);
  }

  ReloginClearData(): void {
    this.DailyClear();
    this.mLeagueInfo = this.mLeagueUserInfo = this.mLeaderNotify = this.mCurMap = this.mBoss = this.mBossPreBattle = undefined;
    this.mFundAwardPeople = 0;
    this.mLeagueDepotItemList = [];
    for (const list of [this.mLeagueMemberList, this.mLevActPoint, this.mLevUserActPoint, this.mLeagueMapPassList]) list.clear();
  }

  private DailyClear(): void {
    this.mLeagueDepotRechange = [];
    this.passPages.clear();
  }
}

/** Milliseconds since the midnight at which a stage ended. Undefined if there is no such stage. */
function timeSinceEndOf(stage: number): number | undefined {
  const row = s_league_box_stage.Ins.Query(stage);
  return row && -msUntilSrvDay(row.sk_end_time + 1);
}
