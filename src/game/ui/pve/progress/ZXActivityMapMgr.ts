import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { s_config } from '#game/data/tables/s_config';
import { s_sgmap } from '#game/data/tables/s_sgmap';
import { PKCSFlag } from '#game/flag/pvp/PKCSFlag';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import { msUntilSrvDay } from '#game/model/time';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { MainCommon } from '#game/ui/common/MainCommon';
import { DAY_MS, SECOND_MS } from '#platform/time/durations';
import { Attr } from '#wire/Attr';
import { readRecord } from '#wire/codec';
import { Evt } from '#wire/Evt';
import type { InBuffer } from '#wire/InBuffer';
import { MapType } from '#wire/MapType';
import { parseActivityMapDetail } from '#wire/Msgh5new';
import * as wire from '#wire/MsgVD';
import { ActivityMapInfo } from './ActivityMapInfo';
import { bossActivityOf, isHolyLand } from './mapKinds';
import { type ActivityMapBoss, type ActivityMapDetail, EliteMap, type HolyLandInfo } from './mapRecords';

/** The player's progress in all game modes that are played on maps, as the server has reported it. */
export class ZXActivityMapMgr {
  static get Ins(): ZXActivityMapMgr {
    return singleton(this);
  }

  private readonly infos = new Map<number, ActivityMapInfo>();
  private readonly details = new Map<number, EliteMap>();
  private readonly bosses = new Map<number, ActivityMapBoss>();
  private readonly holyLands = new Map<number, HolyLandInfo>();

  // ---- game modes

  /** With `create`, an empty record is added if the mode has none. */
  GetInfo(mapType: number, create: true): ActivityMapInfo;
  GetInfo(mapType: number, create?: boolean): ActivityMapInfo | undefined;
  GetInfo(mapType: number, create = false): ActivityMapInfo | undefined {
    if (create && !this.infos.has(mapType)) this.infos.set(mapType, Object.assign(new ActivityMapInfo(), { AType: mapType }));
    return this.infos.get(mapType);
  }

  /** How many fights are left today. */
  triesLeft(mapType: number): number {
    return this.infos.get(mapType)?.RemainAmount ?? 0;
  }

  /** The last map that was passed. If there is none, the id before the mode's first map. */
  GetPassMapbyAType(mapType: number): number {
    return this.reportedPassMap(mapType) || s_sgmap.Ins.GetBeginMapId(mapType) - 1;
  }

  /** The highest passed map of the mode that `mapId` belongs to; 0 for an unknown map. */
  GetPassMapbyMapID(mapId: number): number {
    const map = s_sgmap.Ins.Query(mapId);
    return map ? this.GetPassMapbyAType(map.sk_activity_type) : 0;
  }

  private reportedPassMap(mapType: number): number | undefined {
    const info = this.infos.get(mapType);
    if (mapType === MapType.mainLine) return ZXComAttrMgr.Ins.Query(Attr.highestMap, 0);
    if (mapType === MapType.tries64) return info?.nCurMap;
    if (isHolyLand(mapType)) return info && (info.nCurMap || s_sgmap.Ins.GetChapterBegin(mapType, this.GetHolyLandChapter(mapType)) - 1);
    if (MainCommon.IsFesActivityMap(mapType)) return MainCommon.GetFesCurMapid();
    const activity = bossActivityOf(mapType);
    return (activity ? ActInfoMgr.Ins.QueryActInfo(activity)?.curPrg : undefined) ?? info?.nMaxMap;
  }

  // ---- single maps

  GetDetail(mapId: number): ActivityMapDetail {
    return this.GetEliteMap(mapId);
  }

  /** If the map has no record, an empty one is added. */
  GetEliteMap(mapId: number): EliteMap {
    let detail = this.details.get(mapId);
    if (!detail) this.details.set(mapId, (detail = new EliteMap(mapId)));
    return detail;
  }

  GetBoss(mapId: number): ActivityMapBoss | undefined {
    return this.bosses.get(mapId);
  }

  GetBossAll(): ReadonlyMap<number, ActivityMapBoss> {
    return this.bosses;
  }

  // ---- the holy land

  GetHolyLandInfo(mapType: number): HolyLandInfo | undefined {
    return this.holyLands.get(mapType);
  }

  GetHolyLandChapter(mapType: number): number {
    return this.holyLands.get(mapType)?.nChapter || 1;
  }

  /** Milliseconds until the maps of the holy land are reset. */
  GetHolyLandLeftTime(): number {
    const lastReset = this.holyLands.get(Math.min(...this.holyLands.keys()))?.nLastResetTime;
    const left = lastReset
      ? (lastReset - TimeSeviceGet.Ins.NowSec) * SECOND_MS
      : msUntilSrvDay(s_config.Ins.QueryVal('HOLY_LAND_OPEN_MAP_DAY'));
    if (left >= 0) return left;
    const period = s_config.Ins.QueryVal('HOLY_LAND_RESET_MAP_DAY') * DAY_MS;
    return period > 0 ? left + Math.ceil(-left / period) * period : 0;
  }

  // ---- what the server sends

  parseActivityMapInfo(buf: InBuffer): void {
    const records = readRecord(buf, wire.parseActivityMapInfo);
    for (const record of records) this.infos.set(record.AType, Object.assign(new ActivityMapInfo(), record));
    const types = [...new Set(records.map(({ AType }) => AType))];
    if (types.includes(MapType.leagueBattle)) Observer.dispatchEvent(Evt.leagueBattleArrived);
    if (types.includes(MapType.csArena)) PKCSFlag.Ins.Notify();
    Observer.dispatchEvent(Evt.mapProgressChanged, types);
  }

  parseActivityMapDetail(buf: InBuffer): void {
    for (const record of readRecord(buf, parseActivityMapDetail))
      this.details.set(record.idMap, Object.assign(new EliteMap(record.idMap), record));
    Observer.dispatchEvent(Evt.mapProgressChanged);
  }

  /** An empty list means that there are no bosses any more. */
  parseActivityMapBoss(buf: InBuffer): void {
    const records = readRecord(buf, wire.parseActivityMapBoss);
    if (!records.length) this.bosses.clear();
    for (const record of records) this.bosses.set(record.idMap, { ...record, isKilled: record.isKilled === 1 });
    Observer.dispatchEvent(Evt.mapBossesArrived);
  }

  parseHolyLandMapInfo(buf: InBuffer, raise = true): HolyLandInfo {
    const info = this.storeHolyLand(readRecord(buf, wire.holyLandMap));
    if (raise) Observer.dispatchEvent(Evt.holyLandChanged);
    return info;
  }

  parseHolyLandMapInfoList(buf: InBuffer): void {
    for (const record of readRecord(buf, wire.parseHolyLandMapInfoList)) this.storeHolyLand(record);
    Observer.dispatchEvent(Evt.holyLandChanged);
  }

  /** Changes an existing record in place, so that windows which hold it see the new values. */
  private storeHolyLand(record: HolyLandInfo): HolyLandInfo {
    const info = Object.assign(this.holyLands.get(record.nMapType) ?? {}, record);
    this.holyLands.set(info.nMapType, info);
    return info;
  }

  Clear(): void {
    for (const store of [this.infos, this.details, this.bosses, this.holyLands]) store.clear();
  }

  ReloginClearData(): void {
    this.Clear();
  }
}
