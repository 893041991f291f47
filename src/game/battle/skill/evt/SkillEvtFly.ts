import { GetDistance, type Point } from '#core/base/geometry';
import { RandGet } from '#core/base/random';
import { WorldInfoMgr } from '#game/map/WorldInfoMgr';
import { BattleFunc } from '../../role/BattleFunc';
import type { MapRoleBase } from '../../role/MapRoleBase';
import { ZXSkillEvtBase } from './ZXSkillEvtBase';

/** Pixels per millisecond at speed 1. */
const SPEED = 0.4;
/** The way ends this many pixels off the screen. */
const OUTSIDE = 200;
/** Tangent of the angle between his way and the vertical. */
const SLOPE = 1.732;

/** Finds the point where two endless lines meet, each given by two points. Returns false if they are almost parallel. */
export function GetJD(out: Point, x1: number, y1: number, x2: number, y2: number, x3: number, y3: number, x4: number, y4: number): boolean {
  const [dx1, dy1, dx2, dy2] = [x2 - x1, y2 - y1, x4 - x3, y4 - y3];
  const cross = dx1 * dy2 - dy1 * dx2;
  if (Math.abs(cross) <= 1) return false;
  const share = ((y1 - y3) * dx1 - (x1 - x3) * dy1) / cross;
  out.x = x3 + share * dx2;
  out.y = y3 + share * dy2;
  return true;
}

/** The caster is thrown off the field: he bounces off two edges of the screen and is gone. */
export class SkillEvtFly extends ZXSkillEvtBase<'fly'> {
  private way: readonly Point[] = [];

  override IsBlocked(): boolean {
    return true;
  }

  override Beg(): boolean {
    super.Beg();
    const { roleOwner: role } = this;
    this.way = role ? flightOf(role) : [];
    if (!role || !this.way.length) return false;
    role.OnKickOff();
    return true;
  }

  override OnUpdate(dt: number): void {
    const { roleOwner: role } = this;
    const [to] = this.way;
    if (!role || !to) {
      this.isEnd = true;
      return;
    }
    const step = dt * SPEED * this.param.speed;
    const way = GetDistance(role.worldX, role.worldY, to.x, to.y);
    if (step > way || !way) this.way = this.way.slice(1);
    else role.SetPos(role.worldX + ((to.x - role.worldX) * step) / way, role.worldY + ((to.y - role.worldY) * step) / way);
  }

  override OnRelease(): void {
    if (this.roleOwner) this.roleOwner.rotation = 0;
    this.way = [];
    super.OnRelease();
  }
}

/** Three points: where he meets one edge, where he meets another one, and one off the screen. Empty if he meets no edge. */
function flightOf(role: MapRoleBase): Point[] {
  const camera = WorldInfoMgr.Ins.GetCameraRect();
  const [w, h] = [role.GetRelRoleW(), role.GetRelRoleH()];
  const left = camera.x + w / 2;
  const top = camera.y + h;
  const width = camera.width - w;
  const height = camera.height - h;
  const [right, bottom] = [left + width, top + height];
  const anyX = () => left + Math.floor(width * chance());
  const anyY = () => top + Math.floor(height * chance());
  const { worldX: x, worldY: y, LastAtker: by } = role;
  const side = by ? BattleFunc.GetDirCamp(x - by.worldX, y - by.worldY) : 0;
  const isUp = side === 2 || (side === 0 && role.Camp !== 1);
  const [first, second] = [
    { x: 0, y: 0 },
    { x: 0, y: 0 },
  ];
  const meets = (out: Point, x1: number, y1: number, x2: number, y2: number) => GetJD(out, x1, y1, x2, y2, x, y, x - SLOPE * y, 0);
  const isSeen = (p: Point) => camera.contains(p.x + (isUp ? 5 : -5), p.y + (isUp ? 5 : -5));
  if (isUp) {
    if (!meets(first, left, top, right, top) || !meets(second, left, top, left, bottom)) return [];
    if (isSeen(first)) return [first, { x: left, y: anyY() }, { x: anyX(), y: bottom + OUTSIDE }];
    return isSeen(second) ? [second, { x: anyX(), y: top }, { x: right + OUTSIDE, y: anyY() }] : [];
  }
  if (!meets(first, right, top, right, bottom) || !meets(second, left, bottom, right, bottom)) return [];
  if (isSeen(first)) return [first, { x: anyX(), y: bottom }, { x: left - OUTSIDE, y: anyY() }];
  return isSeen(second) ? [second, { x: right, y: anyY() }, { x: anyX(), y: top - OUTSIDE }] : [];
}

const chance = (): number => 0.3 + RandGet(4) / 10;
