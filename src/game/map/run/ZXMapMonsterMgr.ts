import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { s_sgmap } from '#game/data/tables/s_sgmap';
import { Msgh5new } from '#game/msg/Msgh5new';
import { readRecord } from '#wire/codec';
import { Evt } from '#wire/Evt';
import type { InBuffer } from '#wire/InBuffer';
import type { ValueOf } from '#wire/layout';
import { MapType } from '#wire/MapType';
import * as wire from '#wire/Msgh5new';

/** The monsters of one map: five places, with type, level, power and star of each. */
export type SGMapMonsterInfo = ValueOf<typeof wire.parseSGMapMonsterInfo.body>[number];

const TOWERS: readonly number[] = [
  MapType.trialTower,
  MapType.elementTower1,
  MapType.elementTower2,
  MapType.elementTower3,
  MapType.elementTower4,
];

/** The enemies on each map, as far as they were requested. */
export class ZXMapMonsterMgr {
  static get Ins(): ZXMapMonsterMgr {
    return singleton(this);
  }

  /** The monsters of a map are the same for all players, so a relogin need not clear them. */
  static readonly keptAtRelogin = ['maps'];

  private readonly maps = new Map<number, SGMapMonsterInfo>();

  Query(map: number): SGMapMonsterInfo | undefined {
    return this.maps.get(map);
  }

  QuertPower(map: number): number {
    return (this.Query(map)?.arrMonsterPower ?? []).reduce((sum, power) => sum + power, 0);
  }

  /** Requests the maps that are not known yet, in one message. */
  QueryMsg(fromMap: number, toMap: number): void {
    let [first, last] = [fromMap, toMap];
    while (first <= last && this.maps.has(first)) first++;
    while (last > first && this.maps.has(last)) last--;
    if (first <= last) Msgh5new.QueryMonsterReq(first, last).send();
  }

  parseSGMapMonsterInfo(buf: InBuffer): void {
    const infos = readRecord(buf, wire.parseSGMapMonsterInfo);
    for (const info of infos) this.store(info);
    const manned = infos.filter(({ arrMonsterLev }) => arrMonsterLev[0]);
    const map = manned.length ? s_sgmap.Ins.Query(manned[0].mapId) : undefined;
    if (!map) return;
    if (TOWERS.includes(map.sk_activity_type)) Observer.dispatchEvent(Evt.towerMonstersArrived, manned);
    else Observer.dispatchEvent(Evt.mapMonstersArrived, map.sk_activity_type);
  }

  /** Changes the known record itself, so that everybody who holds it sees the new values. */
  private store(info: SGMapMonsterInfo): void {
    const known = this.maps.get(info.mapId);
    if (known) Object.assign(known, info);
    else this.maps.set(info.mapId, info);
  }
}
