/** Where the effects of buffs stand, and how they play. */

import type { Point } from '#core/base/geometry';
import { type GameEftParam, tmpGameEft } from '#game/map/GameEftParam';
import { WorldInfoMgr } from '#game/map/WorldInfoMgr';
import { BattleFunc } from '../role/BattleFunc';
import type { MapRoleBase } from '../role/MapRoleBase';
import { randomAngle } from '../skill/randomAngle';
import type { BuffEffectEntry } from './BuffEffectMgr';

/** The layers of a role's effects. */
const FRONT = 1;
const BEHIND = 3;

/** The effect as it plays on the role. */
export function roleEffect(entry: BuffEffectEntry, role: MapRoleBase): GameEftParam {
  // An entry without these values plays once, at its normal size and without an offset. `oX` and
  // `oY` are shares of the role's size here: 0.5 moves the effect by half of `GetRelRoleW`.
  const { tag = '', oX = 0, oY = 0, sX = 1, sY = 1, times = 1, fadeIn = 0, fadeOut = 0 } = entry;
  return tmpGameEft
    .get()
    .SetTag(tag)
    .SetOX(oX * role.GetRelRoleW())
    .SetOY(oY * role.GetRelRoleH())
    .SetScaleX(entry.xMirrorDirDown && role.Camp === 2 ? -sX : sX)
    .SetScaleY(sY)
    .SetEftLayer(entry.IsBack ? BEHIND : FRONT)
    .SetTimes(times)
    .SetOYHead(!!entry.oYHead)
    .SetFadeIn(fadeIn)
    .SetFadeOut(fadeOut)
    .SetCanRepeat(false);
}

/** The effect as it plays on the map; undefined if it has no place there. */
export function mapEffect(entry: BuffEffectEntry, role: MapRoleBase): GameEftParam | undefined {
  // A place beside the role can always be worked out, so the result is undefined only when the sky
  // has no position for the role's camp.
  const place = entry.owner ? besideRole(entry, role) : fromTheSky(entry, role);
  if (!place) return undefined;
  const { tag = '', sX = 1, sY = 1, times = 1 } = entry;
  return tmpGameEft
    .get()
    .SetTag(tag)
    .SetPosX(place.x)
    .SetPosY(place.y)
    .SetSX(role.Camp === 2 ? -sX : sX)
    .SetSY(sY)
    .SetTimes(times)
    .SetRotation(entry.RdRotation ? randomAngle() : 0);
}

function besideRole({ oX = 0, oY = 0, oY_d, roleDir, xMirrorDirDown }: BuffEffectEntry, role: MapRoleBase): Point {
  const isDownward = roleDir && role.DIR === 1 && !xMirrorDirDown;
  // With `oY` at -30 and a scale of 1, the effect stands at `worldY` - 30, or at `worldY` + 30 for
  // a downward role. An `oY_d` replaces the turned offset, even when it is 0.
  const down = isDownward ? (oY_d ?? -oY) : oY;
  return { x: role.worldX + (xMirrorDirDown ? -oX : oX) * role.scaleX, y: role.worldY + down * role.scaleY };
}

function fromTheSky({ oX = 0, oY = 0 }: BuffEffectEntry, { Camp: camp }: MapRoleBase): Point | undefined {
  const sky: Readonly<Record<number, Point>> = BattleFunc.GetBtlPos_SkyItem(false);
  // The record's type promises a point for any number, so the wider type here makes the check for
  // a missing camp necessary.
  const from: Point | undefined = sky[camp];
  const world = WorldInfoMgr.Ins;
  // The offset is added before the conversion and so counts in screen units. Camp 2 mirrors it: 50
  // from x 300 gives 250 instead of 350.
  return from && { x: world.ScrToWorld_X(from.x + (camp === 2 ? -oX : oX)), y: world.ScrToWorld_Y(from.y + oY) };
}
