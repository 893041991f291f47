import { GetDistance, GetDistance2, type Point } from '#core/base/geometry';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { MapMgr } from '#game/map/MapMgr';
import type { MapRoleBase } from '../MapRoleBase';
import { RoleAttr } from '../RoleAttr';
import { RoleAct } from '../roleConst';
import { ZXCmdBase } from './ZXCmdBase';

/** Runs to one point after another, and never ends by itself. */
export class ZXCmdFollowPos extends ZXCmdBase {
  protected speed = 1;
  protected isArrived = true;

  override Beg(): boolean {
    this.isArrived = true;
    return super.Beg();
  }

  override OnUpdate(ms: number): void {
    const role = this.roleOwner;
    if (this.isArrived || !role) return;
    if (!role.CheckAct(RoleAct.run)) role.SetIdleAction(RoleAct.run);
    const way = GetDistance(role.worldX, role.worldY, this.to.x, this.to.y);
    const step = ZX_GLOBAL.BTL_STD_SPD * this.speed * ms;
    if (step < way) {
      const [dx, dy] = [this.to.x - role.worldX, this.to.y - role.worldY];
      role.RoleDirTo(dx, dy);
      role.SetPos(role.worldX + (dx * step) / way, role.worldY + (dy * step) / way);
      return;
    }
    role.SetPos(this.to.x, this.to.y);
    this.isArrived = this.OnArrived();
    if (this.isArrived) role.SetIdleAction(RoleAct.stand, true);
  }

  /** Called at a point. Returns false if there is another one to go to. */
  protected OnArrived(): boolean {
    return true;
  }
}

/** Pixels. The role starts to follow when the other one is this far away, and stops at the distance `KEEP`. */
const FOLLOW_FROM = 95;
const KEEP = FOLLOW_FROM - 25;
/** A role that has fallen further behind runs twice as fast. */
const HURRY_FROM = 1.5 * KEEP;
/** Points that are nearer to each other than this count as the same. */
const SAME = 1;
/** If less than this is left of a segment, it gets no point. */
const SHORT = 3;

/** Keeps close to another role while that one is in battle. */
export class ZXCmdFollowRole extends ZXCmdFollowPos {
  private target?: MapRoleBase;
  private path: Point[] = [];

  InitParam(target: MapRoleBase): boolean {
    this.target = target;
    return true;
  }

  override Beg(): boolean {
    super.Beg();
    this.isEnd = !this.roleOwner;
    this.path = [];
    return !this.isEnd;
  }

  override OnUpdate(ms: number): void {
    const { roleOwner: role, target } = this;
    if (!role || !target?.IsInBattle()) return;
    const away2 = GetDistance2(role.worldX, role.worldY, target.worldX, target.worldY);
    if (this.isArrived) {
      if (away2 >= FOLLOW_FROM ** 2 && this.NextPath(role, target)) this.isArrived = false;
      else role.RoleDirTo(target.worldX - role.worldX, target.worldY - role.worldY);
      return;
    }
    this.speed = ((away2 > HURRY_FROM ** 2 ? 2 : 1) * target.AttrMgr.GetAttr(RoleAttr.speed, 10000)) / 10000;
    super.OnUpdate(ms);
  }

  protected override OnArrived(): boolean {
    if (this.takePoint()) return false;
    return !(this.roleOwner && this.target && this.NextPath(this.roleOwner, this.target));
  }

  private takePoint(): boolean {
    const next = this.path.shift();
    if (next) Object.assign(this.to, next);
    return !!next;
  }

  /** Plans the way. Returns false if the role is close enough. */
  private NextPath(role: MapRoleBase, target: MapRoleBase): boolean {
    const points: Point[] = [];
    MapMgr.Ins.GetPathPt(points, role.worldX, role.worldY, target.worldX, target.worldY);
    const last = points[points.length - 1];
    if (!last || Math.abs(last.x - target.worldX) > SAME || Math.abs(last.y - target.worldY) > SAME)
      points.push({ x: target.worldX, y: target.worldY });
    this.path = cutEnd({ x: role.worldX, y: role.worldY }, points, KEEP);
    return this.takePoint();
  }
}

/** The way without its last `length` pixels; empty if it is not longer than that. */
function cutEnd(from: Point, points: readonly Point[], length: number): Point[] {
  let left = length;
  for (let i = points.length - 1; i >= 0; i--) {
    const start = points[i - 1] ?? from;
    const end = points[i];
    const segment = GetDistance(start.x, start.y, end.x, end.y);
    if (segment <= left) {
      left -= segment;
      continue;
    }
    const rest = segment - left;
    if (rest <= SHORT) return points.slice(0, i);
    const share = rest / segment;
    return [...points.slice(0, i), { x: start.x + (end.x - start.x) * share, y: start.y + (end.y - start.y) * share }];
  }
  return [];
}
