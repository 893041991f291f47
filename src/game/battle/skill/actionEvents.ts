import { CacheMgr } from '#core/base/CacheMgr';
import { tmpGameEft } from '#game/map/GameEftParam';
import { MapFrontEffect } from '#game/map/mapEffects';
import { setTimeOut } from '#platform/time/Ticker';
import { CmdSlot, ZXCmdMgr } from '../role/cmd/ZXCmdMgr';
import type { MapRoleBase } from '../role/MapRoleBase';
import type { ActInfo_Effect, ActInfo_RoleShake, ActionEvent } from '../role/ZXActionInfoMgr';
import { randomAngle } from './randomAngle';

/** Where something is hit: at a role, or at a point of the map. */
export interface HitPlace {
  readonly role?: MapRoleBase;
  /** Whether the hit has missed the role. */
  readonly isMissed?: boolean;
  readonly x: number;
  readonly y: number;
}

/** Plays what the description of an action adds to its hit: effects, and shakes of the roles that are hit. */
export function playActionEvents(events: readonly ActionEvent[], owner: MapRoleBase, places: readonly HitPlace[]): void {
  for (const { t: kind, v: values } of events)
    if (!values) continue;
    else if (kind === 'effect') OnEffect(values, owner, places);
    else if (kind === 'roleshake') OnRoleShake(values, places);
}

/** Runs something after `ms` milliseconds of real time, even if the skill has ended by then; with a role, only if that is still there. */
function after(ms: number | undefined, role: MapRoleBase | undefined, run: () => void): void {
  if (!ms) run();
  else if (role) role.After(ms, run);
  else setTimeOut(run, undefined, ms);
}

function OnEffect(values: ActInfo_Effect, owner: MapRoleBase, targets: readonly HitPlace[]): void {
  const { tag, times = 1, delay, IsMap, oX = 0, oY = 0, oY_d, sX = 1, sY = 1, xMirrorDirDown, roleDir, RdRotation, isHit, IsBack } = values;
  if (!tag) return;
  const isMirrored = !!xMirrorDirDown && owner.DIR === 1;
  const isTurned = !isMirrored && !!roleDir && owner.DIR === 1;
  const scaleX = sX * (owner.Camp === 2 ? -1 : 1);
  const [unitX, unitY] = [owner.GetRelXScale(), owner.GetRelYScale()];
  // On the map an `oY_d` of 0 counts as a height; on a role it counts as missing.
  const turnedY = IsMap ? (oY_d ?? -oY) : oY_d || -oY;
  const x = oX * unitX;
  const y = (isTurned ? turnedY : oY) * unitY;
  for (const place of values.owner ? [{ role: owner, x: owner.worldX, y: owner.worldY }] : targets)
    after(delay, IsMap ? undefined : place.role, () => {
      const param = tmpGameEft.get().SetTag(tag).SetTimes(times).SetLowFrameDoLoad(!!isHit);
      param.SetRotation(RdRotation ? randomAngle() : 0);
      if (IsMap) {
        const effect = CacheMgr.Ins.New(MapFrontEffect);
        effect.Create(
          param
            .SetPosX(place.x + (isMirrored ? -x : x))
            .SetPosY(place.y + y)
            .SetSX(scaleX)
            .SetSY(sY),
        );
        effect.Load();
      } else
        place.role?.AddEffect(
          param
            .SetOX(x)
            .SetOY(y)
            .SetScaleX(scaleX)
            .SetScaleY(sY)
            .SetEftLayer(IsBack ? 3 : 1),
        );
    });
}

function OnRoleShake({ x, y, ct, lt, delay }: ActInfo_RoleShake, targets: readonly HitPlace[]): void {
  for (const { role } of targets.filter(({ isMissed }) => !isMissed))
    after(delay, role, () => {
      if (!role?.IsInBattle()) return;
      const shake = ZXCmdMgr.CreateCmd(8);
      shake.InitParam(x, y, ct, lt);
      role.CmdMgr.AddCmd(CmdSlot.shake, shake);
    });
}
