import { errorTip_strGet } from '#core/base/tips';
import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { ZXGoFuncMgr } from '#game/flag/ZXGoFuncMgr';
import type { Heard } from '#game/msg/EventData';
import { Msgh5new } from '#game/msg/Msgh5new';
import { MsgPWAE } from '#game/msg/MsgPWAE';
import { MsgT7VQ2 } from '#game/msg/MsgT7VQ2';
import { IsMe } from '#game/ui/common/main/players';
import { getWnd } from '#game/ui/getWnd';
import { HeroicMap2Chapter } from '#game/ui/pve/biography/HeroicMap2Chapter';
import { ZXMSExpeditionMgr } from '#game/ui/pve/expedition/ZXMSExpeditionMgr';
import type { EventInfo } from '#game/ui/pvp/arena/EventInfo';
import { WND } from '#game/ui/windows';
import { registerDefinition } from '#platform/registry';
import { GetTime } from '#platform/time/clock';
import { readRecord } from '#wire/codec';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import type { InBuffer } from '#wire/InBuffer';
import type { RecordOf } from '#wire/layout';
import * as wire from '#wire/Msgh5new';
import * as wireRecords from '#wire/MsgT7VQ2';
import { BtlKind } from './flow/BtlKind';
import { BtlTypeBase } from './flow/BtlTypeBase';
import { Slot } from './flow/BtlTypeData';
import { BtlTypeMgr } from './flow/BtlTypeMgr';
import { BtlReportReqParam } from './flow/params';
import { ReqPha } from './flow/phases';
import { BattleReportShareInfo } from './report/BattleReportShareInfo';
import { GetReport, type MapRecord } from './report/MapRecord';
import { ReportType } from './report/ReportType';

const NO_REPORT = 310403002;
/** Milliseconds between two requests for the same list. */
const SHARE_LIST_MS = 5000;

/** The reports of fights that the server keeps: for replays, details, the records of maps, and the list of shared reports. */
export class ReportMgr {
  static get Ins(): ReportMgr {
    return singleton(this);
  }

  private readonly dicData = new Map<number, MapRecord>();
  /** The last replay that was requested, and where the player goes when it is over. */
  private mBtlCache: { battle?: BtlTypeBase; getway: number; idMap: number } = { getway: 0, idMap: 0 };
  /** Battles whose details the player looks at, by the id of their report. */
  private readonly mQueBtl = new Map<number, BtlTypeBase>();
  /** Reports that were requested for their details and have not arrived yet. */
  private readonly awaited = new Set<number>();
  private readonly mBRSInfoList = new Map<number, BattleReportShareInfo>();
  private readonly mLikeList = new Set<number>();
  /** When shared reports were last requested, by map type. */
  private readonly mBtlMsgTime = new Map<number, number>();

  constructor() {
    Observer.addEventListener(Evt.replayEnded, ({ data }) => this.BtlReportEnd(data));
    Observer.addEventListener(Evt.replaySkipped, this.BtlReportBak, this);
    for (const event of [Evt.relogin, Evt.linkLost]) Observer.addEventListener(event, this.forgetAwaited, this);
  }

  /** Called when no answers will come any more, so that the player can request the reports again. */
  private forgetAwaited(): void {
    this.ClearCache();
    for (const idReport of this.awaited) this.DltBtl(idReport);
    this.mBtlMsgTime.clear();
  }

  /** The next account may play on another server, where the same numbers stand for other reports, and has liked others. */
  ReloginClearData(): void {
    for (const idReport of this.mQueBtl.keys()) this.DltBtl(idReport);
    for (const known of [this.dicData, this.mBRSInfoList, this.mLikeList, this.mBtlMsgTime]) known.clear();
  }

  // ---- replays

  private replay(idReport: number | undefined, getway: number, more: Partial<BtlReportReqParam>, canWait = false): boolean {
    if (!idReport && !canWait) {
      errorTip_strGet(NO_REPORT);
      return false;
    }
    const battle = BtlTypeMgr.Ins.ReqBtl(Object.assign(new BtlReportReqParam(), { startType: 1, idReport, ...more }));
    if (battle) this.mBtlCache = { battle, getway, idMap: more.idMap ?? 0 };
    return !!battle;
  }

  /** Replays a fight with another player. */
  private replayEvent(event: EventInfo | undefined, getway: number, type: number, more: Partial<BtlReportReqParam> = {}): void {
    const targetID = event && (IsMe(event.atker) ? event.defender : event.atker);
    this.replay(event?.reportId, getway, { type, targetID, ...more });
  }

  QueryMapReport(idReport: number, idMap: number, getway: number): void {
    this.replay(idReport, getway, { idMap });
  }

  QueryPKReport(event: EventInfo | undefined): void {
    this.replayEvent(event, Func.arena, ReportType.arena);
  }

  QueryPKCSReport(event: EventInfo | undefined): void {
    this.replayEvent(event, Func.csArena, ReportType.csArena);
  }

  QueryMSExpeditionReport(event: EventInfo | undefined, isWin: boolean): void {
    const expedition = ZXMSExpeditionMgr.Ins;
    this.replayEvent(event, expedition.GetWayType(expedition.GetRankType()), ReportType.expedition, { msIsWin: isWin ? 1 : 0 });
  }

  QueryMineReport(event: EventInfo | undefined): void {
    this.replayEvent(event, Func.mine, ReportType.mine);
  }

  QueryRobPKReport(event: EventInfo | undefined): void {
    this.replayEvent(event, Func.talentPlunder, ReportType.talentRob);
  }

  QueryServerBattleReport(idReport: number, targetID: number, idGroup: number, pos: number): void {
    this.replay(idReport, Func.serverBattle, { type: ReportType.serverBattle, targetID, idGroup, pos });
  }

  /** With `canWait` the report may come as the answer to another request. Returns false if no replay is possible now. */
  QueryReport(idReport: number, type: number, getway: number, canWait = false, playUnits?: readonly number[]): boolean {
    return this.replay(idReport, getway, { type, targetID: 0, playUnits }, canWait);
  }

  /** Replays a battle once more. */
  PlayAgain({ Data: data }: BtlTypeBase, getway: number): void {
    this.replay(data.GetData(Slot.report), getway, {
      type: data.GetData(Slot.type),
      idMap: data.GetData(Slot.map),
      targetID: data.GetData(Slot.target),
      msIsWin: data.GetData(Slot.expeditionWon),
      playUnits: data.GetData(Slot.playUnits),
    });
  }

  /** Takes the player back to where he has started the replay. */
  BtlReportEnd(battle?: BtlTypeBase): void {
    if (battle && this.isReplaced(battle)) {
      BtlTypeMgr.Ins.DelType(battle);
      return;
    }
    const { getway, idMap } = this.mBtlCache;
    this.ClearCache();
    if (battle && !this.showResult(battle, getway, idMap)) return;
    if (getway === Func.heroicBiography) {
      for (const window of [WND.WndHeroicBiographyLevel, WND.WndHeroicBiographyLevelReady]) getWnd('WndBattle').SetExceptWnd(window);
      getWnd('WndHeroicBiographyLevel').Open(HeroicMap2Chapter(idMap));
      getWnd('WndHeroicBiographyLevelReady').Open(idMap);
    }
    if (getway) ZXGoFuncMgr.Ins.OnGoFunc(getway);
  }

  /**
   * Shows the result of a replay. Returns whether the player must still be taken back to where he started it. The battle is removed, as it
   * would block the next replay of the same report; where `WndVideoRes` shows it, that window does so when it closes.
   */
  private showResult(battle: BtlTypeBase, getway: number, idMap: number): boolean {
    const { Data: data } = battle;
    const report = data.GetData(Slot.report) ?? 0;
    const [group, pos] = [data.GetData(Slot.group), data.GetData(Slot.groupPos)];
    const held = this.GetBtl(report);
    if (getway === Func.serverBattle && group && pos) {
      ZXGoFuncMgr.Ins.OnGoFunc(getway);
      getWnd('WndServerBattlePos').Open(group, pos);
      getWnd('WndServerBattleRecord').Open(group, pos);
      BtlTypeMgr.Ins.DelType(battle);
      return false;
    }
    if (getway === Func.contestLineUps) {
      if (!held) getWnd('WndBattle').SetExceptWnd(WND.WndContest3v3Report);
      BtlTypeMgr.Ins.DelType(battle);
      getWnd('WndContest3v3Report').Open(held ?? battle);
      return !held;
    }
    if (getway === Func.ancientTemple) {
      getWnd('WndBattle').SetExceptWnd(WND.WndWarReportField);
      getWnd('WndWarReportField').OnRet(idMap, report);
    } else if (getway === Func.voidTower) {
      getWnd('WndBattle').SetExceptWnd(WND.WndWarReportField2);
      getWnd('WndWarReportField2').OnRet(idMap, report);
    } else if (getway) {
      getWnd('WndBattle').SetExceptWnd(WND.WndVideoRes);
      getWnd('WndVideoRes').Open(battle, getway);
      return true;
    }
    BtlTypeMgr.Ins.DelType(battle);
    return true;
  }

  /** Whether the player has requested another replay since. Then he is taken back after that one only. */
  private isReplaced(battle: BtlTypeBase): boolean {
    return !!this.mBtlCache.battle && this.mBtlCache.battle !== battle;
  }

  /** Called when the replay was left. The player is not taken back then. */
  BtlReportBak({ data: battle }: Heard<'replaySkipped'>): void {
    if (this.isReplaced(battle as BtlTypeBase)) return;
    const { getway, idMap } = this.mBtlCache;
    const record = this.GetReportMapInfo(idMap);
    if (record && (getway === Func.ancientTemple || getway === Func.voidTower))
      for (const n of [1, 2, 3, 4, 5]) this.DltBtl(GetReport(record, n), false);
    this.ClearCache();
  }

  ClearCache(): void {
    this.mBtlCache = { getway: 0, idMap: 0 };
  }

  // ---- details

  /** Shows what has happened in a fight. `extra` is the map of those that are fought on several fields. */
  QueryWarInfo(idReport: number, type?: number, extra?: number): void {
    if (!idReport) return;
    const held = this.GetBtl(idReport);
    if (held) {
      if (this.IsAwaited(idReport)) return;
      this.openHeld(held, idReport, extra);
      return;
    }
    const battle = BtlTypeBase.GetBtl(BtlKind.report);
    if (!battle) return;
    battle.Data.SetData(Slot.report, idReport);
    if (type) battle.Data.SetData(Slot.type, type);
    if (extra && (type === ReportType.ancientTemple || type === ReportType.voidTower)) battle.Data.SetData(Slot.map, extra);
    this.mQueBtl.set(idReport, battle);
    // A window that was closed in the meantime has dropped its battle, but not the request.
    if (this.IsAwaited(idReport)) return;
    if (MsgPWAE.CreateQueryBattleReport(idReport).send()) this.awaited.add(idReport);
    else this.DltBtl(idReport);
  }

  private openHeld(battle: BtlTypeBase, idReport: number, extra?: number): void {
    const type = battle.Data.GetData(Slot.type);
    if (type === ReportType.contest3v3) getWnd('WndContest3v3Report').Open(battle, idReport, 0);
    else if (type === ReportType.ancientTemple || type === ReportType.voidTower) {
      if (extra) (type === ReportType.ancientTemple ? getWnd('WndWarReportField') : getWnd('WndWarReportField2')).Open(extra);
    } else getWnd('WndWarReportInfo').Open(battle);
  }

  /** Called when the report that was asked for has come. */
  private openAnswered(battle: BtlTypeBase, idReport: number): void {
    const type = battle.Data.GetData(Slot.type);
    const map = battle.Data.GetData(Slot.map) ?? 0;
    if (type === ReportType.ancientTemple) getWnd('WndWarReportField').OnRet(map, idReport);
    else if (type === ReportType.voidTower) getWnd('WndWarReportField2').OnRet(map, idReport);
    else this.openHeld(battle, idReport);
  }

  GetBtl(idReport: number): BtlTypeBase | undefined {
    return this.mQueBtl.get(idReport);
  }

  IsAwaited(idReport: number): boolean {
    return this.awaited.has(idReport);
  }

  /** The battle whose details still wait for their report; the last one if there are several. */
  GetQueBtl(): BtlTypeBase | undefined {
    return this.GetBtl([...this.awaited].at(-1) ?? 0);
  }

  DltBtl(idReport: number, clearAwaited = true): void {
    this.GetBtl(idReport)?.ClearBtl();
    this.mQueBtl.delete(idReport);
    if (clearAwaited) this.awaited.delete(idReport);
  }

  /** Called when a report is complete, or there is none. */
  parseBattleReportRet(idReport: number, suc: number): void {
    if (this.awaited.delete(idReport)) {
      const battle = this.GetBtl(idReport);
      if (suc) {
        if (battle) this.openAnswered(battle, idReport);
      } else {
        errorTip_strGet(NO_REPORT);
        this.DltBtl(idReport);
      }
      return;
    }
    const request = BtlTypeMgr.Ins.GetParseBtl(idReport)?.GetPhaReq();
    if (!request) return;
    if (!suc) {
      request.SetEPha(ReqPha.refused);
      errorTip_strGet(request.refusal);
      this.ClearCache();
    }
    request.OnReqAnswer();
  }

  // ---- records of maps

  QueryReportMap(first: number, last = first): void {
    MsgT7VQ2.QueryMapRecored(first, last).send();
  }

  GetReportMapInfo(map: number): MapRecord | undefined {
    return this.dicData.get(map);
  }

  parseMapRecordInfo(buf: InBuffer): void {
    for (const record of readRecord(buf, wireRecords.parseMapRecordInfo)) {
      this.dicData.set(record.mapId, record);
      Observer.dispatchEvent(Evt.mapClearRecordArrived, record.mapId);
    }
  }

  // ---- shared reports

  QueryBattleShareList(mapType: number): void {
    const last = this.mBtlMsgTime.get(mapType);
    if (last !== undefined && GetTime() - last <= SHARE_LIST_MS) return;
    this.mBtlMsgTime.set(mapType, GetTime());
    Msgh5new.CreateQueryBattleReportShareReq(mapType).send();
  }

  GetBtlShareInfo(idReport: number): BattleReportShareInfo | undefined {
    return this.mBRSInfoList.get(idReport);
  }

  GetBtlShareInfoList(): ReadonlyMap<number, BattleReportShareInfo> {
    return this.mBRSInfoList;
  }

  /** Whether the player has liked this report. */
  CheckInList(idReport: number): boolean {
    return this.mLikeList.has(idReport);
  }

  parseBattleReportShareList(buf: InBuffer): void {
    for (const report of readRecord(buf, wire.parseBattleReportShareList)) this.store(report);
    Observer.dispatchEvent(Evt.sharedReportsArrived);
  }

  parseBattleReportShareInfo(buf: InBuffer): void {
    const report = readRecord(buf, wire.parseBattleReportShareInfo);
    this.store(report);
    Observer.dispatchEvent(Evt.sharedReportChanged, report.idReport);
  }

  private store(report: RecordOf<typeof wire.sharedReport>): void {
    let info = this.mBRSInfoList.get(report.idReport);
    if (!info) this.mBRSInfoList.set(report.idReport, (info = new BattleReportShareInfo(report.idReport)));
    info.Take(report);
  }

  parseUserBattleReportLikeList(buf: InBuffer): void {
    for (const idReport of readRecord(buf, wire.parseUserBattleReportLikeList).idReports) this.mLikeList.add(idReport);
    Observer.dispatchEvent(Evt.likedReportsArrived);
  }
}

registerDefinition('ReportMgr', ReportMgr);
