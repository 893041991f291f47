/*
 * Turns the targets of a step into projectiles: one for each target, or a single one that bounces
 * between them. Beg takes each projectile from the cache, sets it up and hands it to `launch` of
 * the base class. Both classes get the starting point from startOf, and share the one `tmpArrow`
 * through it. UpdateHitStatus has to come before the launches, and TryActOthers follows at the
 * release.
 */
import { CacheMgr } from '#core/base/CacheMgr';
import { MapFlyArrowPingpong } from '#game/map/MapFlyArrowPingpong';
import type { MapRoleBase } from '../../role/MapRoleBase';
import { SkillEvtColRowHelper } from '../../role/SkillEvtColRowHelper';
import { FlyArrowParam } from '../FlyArrowParam';
import { MapFlyArrow } from '../MapFlyArrow';
import { MapFlyArrowEft, MapFlyArrowEft2 } from '../MapFlyArrowEft';
import { SkillEvtFlying } from './SkillEvtFlying';

/**
 * Shared by all projectiles: startOf refills it, so its values hold only until the next call.
 */
const tmpArrow = new FlyArrowParam();

/** One projectile for each target. */
export class SkillEvtArrow extends SkillEvtFlying<'arrow'> {
  private readonly order = new SkillEvtColRowHelper();

  override Beg(): boolean {
    super.Beg();
    const { roleOwner: role, scData: show, param, aimedAt: targets } = this;
    if (!role || !show || !targets.length) return false;
    if (!param.ignore) show.UpdateHitStatus();
    this.order.SetInfo(targets, param.walk, false);
    const side = role.Camp === 2 ? -1 : 1;
    const isOwnCamp = this.order.TarCamp === role.Camp;
    // `i` also counts projectiles that fail in Create, so the others keep their times. With a
    // `delay` of 100 the shoot delays are 0, 100 and 200; if the second fails, the third still has
    // 200.
    for (let i = 0; ; i++) {
      const target = this.order.GetTargetInfo(false);
      if (!target) break;
      const arrow = CacheMgr.Ins.New(arrowClass(param.kind));
      arrow.Init(role, param.rate, show, param.ignore);
      arrow.AddTarget(target);
      const start = startOf(role, param, side).SetCount(arrow instanceof MapFlyArrowEft ? 1 : -1);
      start.SetShootDelay(i * param.delay).SetHitDelay(param.hitDelay);
      if (!arrow.Create(start.SetThrough(param.through))) {
        CacheMgr.Ins.Delete(arrow);
        continue;
      }
      // For targets of the caster's own camp, `x` and `y` shift the point of the hit as well as
      // the start.
      if (isOwnCamp) arrow.SetHitTargetOff(param.x * side, param.y);
      else arrow.SetHitTargetOff(param.hitX * side, param.hitY);
      arrow.SetSpeed(param.speed);
      arrow.UnFocusTarget(param.unfocus);
      this.launch(arrow);
    }
    return !this.isOver;
  }

  override OnRelease(): void {
    // The same condition as for UpdateHitStatus in Beg; the two belong together.
    if (!this.param.ignore) this.TryActOthers();
    this.order.Clear();
    super.OnRelease();
  }
}

const arrowClass = (kind: number): (new () => MapFlyArrow) => (kind === 1 ? MapFlyArrowEft : kind === 2 ? MapFlyArrowEft2 : MapFlyArrow);

/** The projectile starts at `height` on the caster's body, moved by `x` and `y`. */
function startOf(
  role: MapRoleBase,
  param: { tag: string; scale: number; height: number; x: number; y: number },
  side: number,
): FlyArrowParam {
  // Heights are subtracted because y grows downwards. With worldY 400, a body height of 120,
  // `height` 0.5 and `y` 10, the projectile starts at 400 - 60 + 10 = 350.
  const start = tmpArrow.get().SetTag(param.tag).SetScaleX(param.scale).SetScaleY(param.scale);
  return start.SetPosX(role.worldX + param.x * side).SetPosY(role.worldY - role.GetRelRoleH() * param.height + param.y);
}

/** One projectile that bounces from target to target. */
export class SkillEvtArrowPingpong extends SkillEvtFlying<'arrowPingpong'> {
  override Beg(): boolean {
    super.Beg();
    const { roleOwner: role, scData: show, param, targets } = this;
    if (!role || !show || !targets.length) return false;
    show.UpdateHitStatus();
    // Targets without a role drop out. The last one left decides by its camp which offsets apply
    // to the whole flight.
    const struck = targets.filter((target) => target.GetMapRole());
    const last = struck[struck.length - 1];
    if (!last) return false;
    const arrow = CacheMgr.Ins.New(MapFlyArrowPingpong);
    arrow.Init(role, param.rate, show, param.ignore);
    for (const target of struck) arrow.AddPingPongTargets(target);
    arrow.Create(startOf(role, param, role.Camp === 2 ? -1 : 1));
    // Unlike those of the other projectiles, these offsets are the same for both camps.
    if (last.Camp === role.Camp) arrow.SetHitTargetOff(param.x, param.y);
    else arrow.SetHitTargetOff(param.hitX, param.hitY);
    arrow.SetSpeed(param.speed);
    arrow.UnFocusTarget(param.unfocus);
    this.launch(arrow);
    return true;
  }

  override OnRelease(): void {
    this.TryActOthers();
    super.OnRelease();
  }
}
