import type { Point } from '#core/base/geometry';
import { log } from '#core/host/log';
import { getScreenWidth } from '#core/scene/screenSize';
import { WorldInfoMgr } from '#game/map/WorldInfoMgr';
import type { FTRoleTarget } from '../report/FTRoleTarget';
import { BattleFunc, MAX_POS_PERCOL } from '../role/BattleFunc';
import type { MapRoleBase } from '../role/MapRoleBase';

/** A position of the formation, as a point of the world. */
export function battlePlace(camp: number, pos: number, runMap: boolean): Point | undefined {
  const place = BattleFunc.GetBtlPosInfo(camp, pos, runMap);
  return place && { x: WorldInfoMgr.Ins.ScrToWorld_X(place.x), y: WorldInfoMgr.Ins.ScrToWorld_Y(place.y) };
}

/** The horizontal distance of a role, or of `x`, from the position of its camp that is nearest to the middle. */
export function frontDistance(role: MapRoleBase, runMap: boolean, x = role.worldX): number {
  const front = battlePlace(role.Camp, 1, runMap);
  return front ? Math.abs(front.x - x) : 0;
}

/** The point of the world for an x of the screen size for which positions are defined. Camp 2 counts from the right edge. */
export function fixedX(x: number, camp: number): number {
  const own = BattleFunc.GetWorldFixedX(x);
  return WorldInfoMgr.Ins.ScrToWorld_X(camp === 2 ? getScreenWidth() - own : own);
}

export const fixedY = (y: number): number => WorldInfoMgr.Ins.ScrToWorld_Y(BattleFunc.GetWorldFixedY(y));

/** Distances for each row or column. If their number is wrong, `problem` is logged and the result is undefined. */
export function oneForEach(distances: readonly number[] | undefined, problem: string): readonly number[] | undefined {
  if (distances?.length === MAX_POS_PERCOL) return distances;
  log.error(problem);
  return undefined;
}

/** The role of the first target that has one. */
export function firstRole(targets: readonly FTRoleTarget[]): MapRoleBase | undefined {
  for (const target of targets) {
    const role = target.GetMapRole();
    if (role) return role;
  }
  return undefined;
}
