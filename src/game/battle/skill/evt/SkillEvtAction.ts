import { ZXSkillEvtBase } from './ZXSkillEvtBase';

/** The step ends after this time, even if the action goes on. */
const LONGEST_MS = 1000;

/** The caster plays an action. The step ends with it. */
export class SkillEvtAction extends ZXSkillEvtBase<'action'> {
  private passed = 0;

  override Beg(): boolean {
    super.Beg();
    const { roleOwner: role } = this;
    const { action, times } = this.param;
    if (!role?.SetAction(action, times)) return false;
    this.passed = 0;
    role.ActEventMgr.AddActChgLsn(this.onActChg, this);
    return true;
  }

  private onActChg(looped: boolean): void {
    if (!looped) this.isEnd = true;
  }

  override OnUpdate(dt: number): void {
    this.passed += dt;
    if (this.passed > LONGEST_MS) this.isEnd = true;
  }

  override OnRelease(): void {
    this.roleOwner?.ActEventMgr.DelActChgLsn(this.onActChg, this);
    super.OnRelease();
  }
}

/** The caster repeats an action for a time, while the show waits. */
export class SkillEvtActionTime extends ZXSkillEvtBase<'actionTime'> {
  private passed = 0;

  override IsBlocked(): boolean {
    return true;
  }

  override Beg(): boolean {
    super.Beg();
    this.passed = 0;
    return !!this.roleOwner?.SetAction(this.param.action, -1);
  }

  override OnUpdate(dt: number): void {
    this.passed += dt;
    this.isEnd = this.passed > this.param.time;
  }

  override OnRelease(): void {
    this.roleOwner?.UpdateIdleAct();
    super.OnRelease();
  }
}
