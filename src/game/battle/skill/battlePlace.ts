import type { Point } from '#core/base/geometry';
import { log } from '#core/host/log';
import { getScreenWidth } from '#core/scene/screenSize';
import { WorldInfoMgr } from '#game/map/WorldInfoMgr';
import type { FTRoleTarget } from '../report/FTRoleTarget';
import { BattleFunc, MAX_POS_PERCOL } from '../role/BattleFunc';
import type { MapRoleBase } from '../role/MapRoleBase';

/** A place of the formation, in the world. */
export function battlePlace(camp: number, pos: number, runMap: boolean): Point | undefined {
  const place = BattleFunc.GetBtlPosInfo(camp, pos, runMap);
  return place && { x: WorldInfoMgr.Ins.ScrToWorld_X(place.x), y: WorldInfoMgr.Ins.ScrToWorld_Y(place.y) };
}

/** How far a role, or another point across, is from the place of its camp that is nearest to the middle. */
export function frontDistance(role: MapRoleBase, runMap: boolean, x = role.worldX): number {
  const front = battlePlace(role.Camp, 1, runMap);
  return front ? Math.abs(front.x - x) : 0;
}

/** A distance across the screen that the places are meant for, seen from the left; camp 2 counts from the right. */
export function fixedX(x: number, camp: number): number {
  const own = BattleFunc.GetWorldFixedX(x);
  return WorldInfoMgr.Ins.ScrToWorld_X(camp === 2 ? getScreenWidth() - own : own);
}

export const fixedY = (y: number): number => WorldInfoMgr.Ins.ScrToWorld_Y(BattleFunc.GetWorldFixedY(y));

/** Distances of which there must be one for each row, or column; none, and `problem` in the log, when that is not so. */
export function oneForEach(distances: readonly number[] | undefined, problem: string): readonly number[] | undefined {
  if (distances?.length === MAX_POS_PERCOL) return distances;
  log.error(problem);
  return undefined;
}

/** The first of them who is there. */
export function firstRole(targets: readonly FTRoleTarget[]): MapRoleBase | undefined {
  for (const target of targets) {
    const role = target.GetMapRole();
    if (role) return role;
  }
  return undefined;
}
