import { CacheMgr } from '#core/base/CacheMgr';
import { type GameEftParam, tmpGameEft } from '#game/map/GameEftParam';
import type { IMapEffectObjEnd, MapEffectBase } from '#game/map/MapEffectBase';
import { MapBackEffect, MapEffect, MapFrontEffect } from '#game/map/mapEffects';
import type { MapRoleBase } from '../../role/MapRoleBase';
import { randomAngle } from '../randomAngle';
import { type Moving, PlaySkillEvtEftPa } from './PlaySkillEvtEftPa';

export interface EffectLook {
  readonly tag: string;
  readonly scaleX: number;
  readonly scaleY: number;
  readonly times: number;
  /** Degrees; undefined for a random angle. */
  readonly rotation?: number;
}

function look({ tag, times, rotation }: EffectLook): GameEftParam {
  return tmpGameEft
    .get()
    .SetTag(tag)
    .SetTimes(times)
    .SetRotation(rotation ?? randomAngle());
}

/** Adds an effect that moves with a role. `x` and `y` count from its feet. */
export function addToRole(
  role: MapRoleBase,
  effect: EffectLook,
  { x, y, front, canRepeat = true }: { x: number; y: number; front: boolean; canRepeat?: boolean },
  moving: Moving,
): void {
  const param = look(effect).SetOX(x).SetOY(y).SetScaleX(effect.scaleX).SetScaleY(effect.scaleY);
  const id = role.EffectMgr.AddEffect(param.SetEftLayer(front ? 1 : 3).SetCanRepeat(canRepeat));
  if (id) PlaySkillEvtEftPa(role.EffectMgr.GetEffectById(id), moving);
}

/** Adds an effect at a point of the world: in front of the roles, among them or behind them. */
export function addToMap(
  effect: EffectLook,
  { x, y, front, back }: { x: number; y: number; front: boolean; back: boolean },
  moving: Moving,
  listener?: IMapEffectObjEnd,
): MapEffectBase | undefined {
  const placed = CacheMgr.Ins.New<MapEffectBase>(back ? MapBackEffect : front ? MapFrontEffect : MapEffect);
  if (!placed.Create(look(effect).SetPosX(x).SetPosY(y).SetSX(effect.scaleX).SetSY(effect.scaleY))) {
    CacheMgr.Ins.Delete(placed);
    return undefined;
  }
  placed.SetCBObj(listener);
  placed.Load();
  PlaySkillEvtEftPa(placed, moving);
  return placed;
}
