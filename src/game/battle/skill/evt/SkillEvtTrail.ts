/*
 * Calls `CutAction` on the caster at intervals until `time` is over.
 */
import { ZXSkillEvtBase } from './ZXSkillEvtBase';

/** The caster leaves images of himself behind for a while. */
export class SkillEvtTrail extends ZXSkillEvtBase<'trail'> {
  private passed = 0;
  private sinceLast = 0;

  override Beg(): boolean {
    super.Beg();
    this.passed = 0;
    // Starts full, so that the first image comes with the first update and not a whole interval
    // later.
    this.sinceLast = this.param.interval;
    return !!this.roleOwner;
  }

  override OnUpdate(dt: number): void {
    const { time, interval, alpha, fade } = this.param;
    this.passed += dt;
    this.sinceLast += dt;
    this.isEnd = this.passed >= time;
    if (this.sinceLast < interval) return;
    this.sinceLast = 0;
    this.roleOwner?.CutAction(alpha, 0, fade);
  }
}
