/*
 * Works through the targets of a skill in groups, with `param.interval` between them. `Beg` fills
 * the `order` helper and strikes the first group at once; `OnUpdate` counts the time and calls
 * `PopOneShow` again until nothing follows. The helper keeps the position between these calls, so
 * it has to be filled before the first one.
 */
import { MapMgr } from '#game/map/MapMgr';
import { BtlSoundEftMgr } from '#game/sound/BtlSoundEftMgr';
import { IsMapRole, SkillEvtColRowHelper } from '../../role/SkillEvtColRowHelper';
import { STANDARD_SHAKE } from '../MapSkillObj';
import { addMark, strike } from './SkillEvtHit';
import { setOrder } from './targetOrder';
import { ZXSkillEvtBase } from './ZXSkillEvtBase';

/** Hits one target after another, or one row or column after another. */
export class SkillEvtHit2 extends ZXSkillEvtBase<'hit2'> {
  private readonly order = new SkillEvtColRowHelper();
  private passed = 0;
  private isShaken = false;

  override Beg(): boolean {
    super.Beg();
    const { scData: show, targets, param } = this;
    if (!show || !this.roleOwner) return false;
    show.UpdateHitStatus();
    if (!targets.length) return false;
    setOrder(this.order, show, targets, param);
    this.passed = 0;
    this.isShaken = false;
    return this.PopOneShow();
  }

  /** Returns whether more hits follow. */
  PopOneShow(): boolean {
    const { scData: show, roleOwner: caster, order, param } = this;
    if (!show || !caster) return false;
    for (;;) {
      const next = order.GetTargetInfo(false);
      if (!next || IsMapRole(next.info)) return false;
      const role = next.info?.GetMapRole();
      if (next.info && role) {
        addMark(role, param);
        if (strike(show, caster, next.info, role, param.rate, param.hitType)) this.shake();
        if (param.sound) BtlSoundEftMgr.Ins.PlayEft2(caster, param.sound, false);
      }
      if (order.IsEnd()) return false;
      // While `NextCheck` accepts the next target, the loop hits it in the same call; otherwise
      // the rest waits for the interval.
      if (!order.NextCheck(param.group, next.pos)) return true;
    }
  }

  private shake(): void {
    if (!this.isShaken) MapMgr.Ins.ShakeScr(...STANDARD_SHAKE);
    this.isShaken = true;
  }

  override OnUpdate(dt: number): void {
    this.passed += dt;
    if (this.passed < this.param.interval) return;
    // The surplus is dropped: with an interval of 100 and updates of 40, groups come 120 apart.
    this.passed = 0;
    this.isEnd = !this.PopOneShow();
  }

  override OnRelease(): void {
    this.order.Clear();
    this.TryActOthers();
    super.OnRelease();
  }
}
