/*
 * Moves targets on straight lines from their born places towards a point, keeps them there and
 * moves them back, in three timed phases. Beg fixes the point and makes one record per target.
 * OnUpdate advances the records and changes the phase for the whole group together, once no
 * present target is still under way. Positions come from PosBorn and the share of time passed, not
 * from the last position, so rounding errors don't add up.
 */
import type { Point } from '#core/base/geometry';
import type { MapRoleBase } from '../../role/MapRoleBase';
import { RoleAct } from '../../role/roleConst';
import { firstRole, fixedX, fixedY } from '../battlePlace';
import { ZXSkillEvtBase } from './ZXSkillEvtBase';

/**
 * The numbers matter: they index the durations in OnUpdate and the entries of param.actions, and
 * `phase++` steps through them in this order.
 */
enum Phase {
  in = 0,
  hold = 1,
  back = 2,
  over = 3,
}

/** Actions, by their numbers in the records. */
const ACTIONS: readonly (RoleAct | undefined)[] = [undefined, RoleAct.stand, RoleAct.run, RoleAct.hit];

/** The state of a target that is pulled. */
interface Pulled {
  passed: number;
  /** The point at which it has stopped. */
  stop?: Point;
}

/** Pulls the targets into a point, or a line of points, holds them there and lets them go back. */
export class SkillEvtBlackHole extends ZXSkillEvtBase<'blackHole'> {
  private phase = Phase.in;
  private hole: Point = { x: 0, y: 0 };
  private pulled: readonly Pulled[] = [];

  override Beg(): boolean {
    super.Beg();
    const { roleOwner: role, aimedAt: targets } = this;
    if (!role || !this.scData || !targets.some((target) => !target.IsMissed() && target.GetMapRole())) return false;
    this.phase = Phase.in;
    this.hole = this.placeHole(role);
    // Missed targets get a record too, because records and targets are matched by index.
    this.pulled = targets.map(() => ({ passed: 0 }));
    return true;
  }

  private placeHole(role: MapRoleBase): Point {
    const { x, y: heights, relative, yFrom } = this.param;
    const height = heights[this.scData?.IsNormalBtlSkill ? 0 : 1];
    const from = yFrom === 1 ? role : yFrom === 2 ? firstRole(this.aimedAt.slice(0, 1)) : undefined;
    const y = from ? (height ? fixedY(height) : 0) + from.worldY : height;
    // For camp 2 the x offset is mirrored: with x 100 and the caster at 400, the hole is at 300
    // instead of 500.
    if (relative) return { x: role.worldX + (role.Camp === 2 ? -x : x), y: role.worldY + (height && y) };
    return { x: fixedX(x, role.Camp), y: fixedY(y) };
  }

  override OnUpdate(dt: number): void {
    const { roleOwner: role, aimedAt: targets, param } = this;
    const limit = [param.moveIn, param.hold, param.back][this.phase];
    let isAnybodyThere = false;
    let isDone = true;
    const order = [...targets.keys()];
    for (const i of role?.Camp === 2 ? order.reverse() : order) {
      const pulled = this.pulled[i];
      if (targets[i].IsMissed() || !pulled) continue;
      pulled.passed = Math.min(pulled.passed + dt, limit);
      const target = targets[i].GetMapRole();
      if (!target) continue;
      isAnybodyThere = true;
      // A phase without duration counts as complete at once, which also avoids dividing by zero.
      if (!this.move(target, pulled, i, limit ? pulled.passed / limit : 1)) isDone = false;
      this.act(target);
    }
    if (!isAnybodyThere) this.isEnd = true;
    else if (isDone) {
      this.phase++;
      for (const pulled of this.pulled) pulled.passed = 0;
      this.isEnd = this.phase === Phase.over;
    }
  }

  /** Returns whether the phase is over for this target. */
  private move(role: MapRoleBase, pulled: Pulled, index: number, share: number): boolean {
    const { hole, phase } = this;
    const { PosBorn: born } = role;
    if (phase === Phase.hold) return share >= 1;
    if (phase === Phase.back) {
      const from = pulled.stop ?? born;
      role.SetPos(from.x + (born.x - from.x) * share, from.y + (born.y - from.y) * share);
      return share >= 1;
    }
    const { line, spacing, radius } = this.param;
    const spot = { x: hole.x + (line === 2 ? index * spacing : 0), y: hole.y + (line === 1 ? index * spacing : 0) };
    const at = { x: born.x + (spot.x - born.x) * share, y: born.y + (spot.y - born.y) * share };
    role.SetPos(at.x, at.y);
    // Being within the radius of the hole is enough: from 0 to a hole at 300 with radius 60, a
    // target is done at 240. It still moves on while others are under way, and `stop` is
    // overwritten each time, so the way back starts where it really stands.
    const isThere = share >= 1 || Math.hypot(at.x - hole.x, at.y - hole.y) <= radius;
    if (isThere) pulled.stop = at;
    return isThere;
  }

  private act(role: MapRoleBase): void {
    // Entry 0, or none, leaves the current action alone.
    const action = ACTIONS[this.param.actions?.[this.phase] ?? 0];
    if (action !== undefined && !role.IsDead() && !role.CheckAct(action)) role.SetActionByType(action, 1);
  }

  /** Puts the targets back in their places, wherever they are. */
  override OnRelease(): void {
    // If Beg has refused, there are no records and nobody is moved. After a full course the phase
    // is `over`, so a fourth entry of param.actions decides the final action.
    for (const target of this.pulled.length ? this.aimedAt : []) {
      const role = target.IsMissed() ? undefined : target.GetMapRole();
      if (!role) continue;
      role.SetPos(role.PosBorn.x, role.PosBorn.y);
      this.act(role);
    }
    this.pulled = [];
    super.OnRelease();
  }
}
