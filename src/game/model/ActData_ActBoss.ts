/*
 * Converts between boss activities and their map types, and finds the open one. Activities 261 to
 * 270 and map types 70 to 79 run in parallel, so a conversion only shifts the number.
 */
import { ActInfoMgr } from './ActInfoMgr';

const FIRST_ACT = 261;
const LAST_ACT = 270;
const FIRST_MAP_TYPE = 70;
const LAST_MAP_TYPE = 79;

/** Boss activities, each with its own map type. */
export class ActData_ActBoss {
  static IsActID(id: number): boolean {
    return id >= FIRST_ACT && id <= LAST_ACT;
  }

  static IsMapType(mapType: number): boolean {
    return mapType >= FIRST_MAP_TYPE && mapType <= LAST_MAP_TYPE;
  }

  static GetActID(mapType: number): number {
    // 70 gives 261 and 79 gives 270. The range is not checked here.
    return mapType - FIRST_MAP_TYPE + FIRST_ACT;
  }

  static GetMapType(actId: number): number {
    return actId - FIRST_ACT + FIRST_MAP_TYPE;
  }

  /** The open boss activity; 0 for none. */
  static GetCurActID(): number {
    for (let actId = FIRST_ACT; actId <= LAST_ACT; actId++) if (ActInfoMgr.Ins.IsOpen(actId)) return actId;
    return 0;
  }

  static GetCurMapType(): number {
    const actId = ActData_ActBoss.GetCurActID();
    // Passes on 0 for no activity, which the conversion would turn into -191.
    return actId && ActData_ActBoss.GetMapType(actId);
  }
}
