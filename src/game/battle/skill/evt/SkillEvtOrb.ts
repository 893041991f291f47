/*
 * Launches one pooled orb for each target that has a role, all from the same point at the caster,
 * and leaves their tracking to `launch` of the base class.
 */
import { CacheMgr } from '#core/base/CacheMgr';
import { MapFlyOrb } from '#game/map/MapFlyOrb';
import { SkillEvtFlying } from './SkillEvtFlying';

/** Sends an orb to each target, in a curve. */
export class SkillEvtOrb extends SkillEvtFlying<'orb'> {
  override Beg(): boolean {
    super.Beg();
    const { scData: show, roleOwner: role, targets } = this;
    if (!show || !role || !targets.length) return false;
    show.UpdateHitStatus();
    const { rate, tag, scale, height, speed, offset, fraction, wait } = this.param;
    // A `height` of 0.5 starts halfway up the figure: 600 - 120 * 0.5 = 540.
    const y = role.worldY - role.GetRelRoleH() * height;
    for (const target of targets) {
      if (!target.GetMapRole()) continue;
      const orb = CacheMgr.Ins.New(MapFlyOrb);
      orb.Init(role, rate, show);
      orb.AddTarget(target);
      // `launch` never learns of an orb that fails here, so it goes straight back to the pool.
      if (orb.Create(tag, role.worldX, y, scale, scale, speed, offset, fraction, false, wait)) this.launch(orb);
      else CacheMgr.Ins.Delete(orb);
    }
    return !this.isOver;
  }

  override OnRelease(): void {
    this.TryActOthers();
    super.OnRelease();
  }
}
