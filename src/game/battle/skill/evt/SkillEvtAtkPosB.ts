/*
 * Moves the caster along a curve with three points: its position, a control point and a
 * destination. Beg asks the subclass for the destination and stores all three points, OnUpdate
 * places the role on the curve by the share of time that has passed, and OnRelease clears the
 * status that Beg set. The points are fixed in Beg, so targets that move later do not change the
 * leap. A subclass returns undefined if there is nothing to leap to, and Beg then returns false.
 */
import { bezierat2, GetDistance, type Point } from '#core/base/geometry';
import { MapRunLeader } from '#game/map/run/MapRunLeader';
import { BattleFunc, columnOf, rowOf } from '../../role/BattleFunc';
import { BattleHelper } from '../../role/BattleHelper';
import type { MapRoleBase } from '../../role/MapRoleBase';
import { RoleStatus } from '../../role/roleConst';
import { firstRole, fixedX, fixedY, frontDistance, oneForEach } from '../battlePlace';
import type { EventName } from '../data/eventForms';
import { pickHeight, pickOffset } from './heights';
import { ZXSkillEvtBase } from './ZXSkillEvtBase';

/**
 * Matches `atkPosB` itself too, since the rest of the name may be empty, but not `atkPos`.
 */
type Family = Extract<EventName, `atkPosB${string}`>;

/** Pixels. A shorter way is not leapt. */
const THERE = 4;

/** Leaps along a curve, while the show waits. The subclasses choose the destination. */
abstract class SkillEvtLeap<N extends Family> extends ZXSkillEvtBase<N> {
  private readonly from: Point = { x: 0, y: 0 };
  private readonly to: Point = { x: 0, y: 0 };
  private readonly control: Point = { x: 0, y: 0 };
  private passed = 0;

  override IsBlocked(): boolean {
    return true;
  }

  override Beg(): boolean {
    super.Beg();
    const { roleOwner: role } = this;
    const to = role && this.scData && !(role instanceof MapRunLeader) ? this.destination(role) : undefined;
    if (!role || !to || GetDistance(role.worldX, role.worldY, to.x, to.y) < THERE) return false;
    const { bend, rise } = this.param as { bend: number; rise: number };
    const { worldX: x, worldY: y } = role;
    Object.assign(this.from, { x, y });
    Object.assign(this.to, to);
    // `bend` is a share of the way across, while `rise` is counted from the height of the start,
    // not of the destination. From (100, 300) to (300, 340), a `bend` of 0.5 and a `rise` of -100
    // give the control point (200, 200). The curve is drawn towards it without reaching it.
    Object.assign(this.control, { x: x + (to.x - x) * bend, y: y + rise });
    this.passed = 0;
    // Set only after the checks, when the leap is certain to begin.
    role.SetStatus(RoleStatus.moved, true);
    return true;
  }

  protected abstract destination(role: MapRoleBase): Point | undefined;

  protected ease(share: number): number {
    return share;
  }

  override OnUpdate(dt: number): void {
    const { from, control, to } = this;
    const { time } = this.param as { time: number };
    this.passed = Math.min(this.passed + dt, time);
    this.isEnd = this.passed >= time;
    // The last update uses exactly 1, so the role lands on `to` whatever `ease` returns. This also
    // avoids a division by zero when `time` is 0: the leap then ends with its first update.
    const share = this.isEnd ? 1 : this.ease(this.passed / time);
    this.roleOwner?.SetPos(bezierat2(from.x, control.x, to.x, share), bezierat2(from.y, control.y, to.y, share));
  }

  override OnRelease(): void {
    this.roleOwner?.SetStatus(RoleStatus.moved, false);
    super.OnRelease();
  }

  protected ahead(role: MapRoleBase, distance: number, y: number): Point {
    // Camp 2 goes forward to the left, so its distance is negated: 150 from x 600 leads to 450.
    return { x: role.worldX + (role.Camp === 2 ? -distance : distance), y };
  }

  /** The distance between the target with the lowest position and the front of its camp. */
  protected nearestFront(isRunMap: boolean): number {
    // Targets without a role drop out. The result is a new array, so sorting it leaves the order
    // of `aimedAt` alone.
    const roles = this.aimedAt.flatMap((target) => target.GetMapRole() ?? []);
    const [nearest] = roles.sort((a, b) => a.CampPos - b.CampPos);
    return nearest ? frontDistance(nearest, isRunMap) : 0;
  }
}

/** Leaps to a point in front of the targets. */
export class SkillEvtAtkPosB extends SkillEvtLeap<'atkPosB'> {
  protected destination(): Point | undefined {
    const { aimedAt: targets } = this;
    if (!targets.length) return undefined;
    const { pt, eCamp } = BattleHelper.Ins.GetAtkPos(targets, false, this.scData);
    // Here a positive distance is in front of the targets; for a run it is a negative one.
    const away = eCamp === 2 ? -this.param.distance : this.param.distance;
    return { x: pt.x + away * BattleFunc.DIR_DIS_XR, y: pt.y + away * BattleFunc.DIR_DIS_YR };
  }
}

/** Leaps by the distance for the column of the first target. */
export class SkillEvtAtkPosB_Col extends SkillEvtLeap<'atkPosB_Col'> {
  protected destination(role: MapRoleBase): Point | undefined {
    const { xs, ys, addOwn, addTarget, absolute } = this.param;
    const distances = oneForEach(xs, 'SkillEvtAtkPosS_Col 列参数错误');
    const target = this.aimedAt[0]?.GetMapRole();
    if (!distances || !target) return undefined;
    const isRunMap = !!this.scData?.IsNormalBtlSkill;
    const column = columnOf(target.CampPos);
    // Both extras are added before `ahead` applies the direction, so they lengthen the leap for
    // either camp. If `distances[column]` is 100 and the two fronts are 30 and 40 away, the leap
    // covers 170.
    const more = (addOwn ? frontDistance(role, isRunMap) : 0) + (addTarget ? this.nearestFront(isRunMap) : 0);
    const y = pickOffset(ys, column, isRunMap);
    return this.ahead(role, distances[column] + more, absolute ? fixedY(y) : role.worldY + y);
  }
}

/** Leaps by the distance for the row of the caster, or of the first target. */
export class SkillEvtAtkPosB_Row extends SkillEvtLeap<'atkPosB_Row'> {
  protected destination(role: MapRoleBase): Point | undefined {
    const { xs, ys, addOwn, addTarget, absolute, toTarget } = this.param;
    const distances = oneForEach(xs, 'SkillEvtAtkPosS_Row 行参数错误');
    if (!distances || !this.targets.length) return undefined;
    const target = toTarget ? this.targets[0].GetMapRole() : undefined;
    const isRunMap = !!this.scData?.IsNormalBtlSkill;
    // Without `toTarget`, or if the target has no role, the caster's own row selects the values.
    const row = rowOf((target ?? role).CampPos);
    const more = (addOwn ? frontDistance(role, isRunMap) : 0) + (addTarget ? this.nearestFront(isRunMap) : 0);
    let y = ys?.[row] ?? 0;
    // Without `absolute`, the caster's height is added again below, so the leap ends at the
    // target's height plus the offset. With a target at 420, an offset of 10 and the caster at
    // 300, `y` is 130 and the destination 430.
    if (toTarget) y = (target ? target.worldY + y : 0) - role.worldY;
    return this.ahead(role, distances[row] + more, absolute ? y : role.worldY + y);
  }
}

/** Leaps to a point of the screen, faster and faster. */
export class SkillEvtAtkPosB_Fix extends SkillEvtLeap<'atkPosB_Fix'> {
  protected destination(role: MapRoleBase): Point | undefined {
    const { aimedAt: targets } = this;
    if (!targets.length) return undefined;
    // This stops the movements of the targets.
    BattleHelper.Ins.GetAtkPos(targets, false, this.scData);
    const { x, y, battleY } = this.param;
    const height = pickHeight(y, battleY, !!this.scData?.IsNormalBtlSkill);
    const target = firstRole(targets);
    // A single height applies to every row. In a list, a row without an entry takes the first one:
    // with [200, 260], row 2 gets 200. Without a target role the first entry is used as well, and
    // an empty list gives 0.
    const own = typeof height === 'number' ? height : (height[target ? rowOf(target.CampPos) : 0] ?? height[0] ?? 0);
    return { x: fixedX(x, role.Camp), y: fixedY(own) };
  }

  protected override ease(share: number): number {
    // Starts slowly and gains speed: after half of the time, only about 0.29 of the curve
    // parameter is reached.
    return 1 - Math.cos((share * Math.PI) / 2);
  }
}
