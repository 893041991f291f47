import { ZXRoleSkillMgr } from './ZXRoleSkillMgr';
import type { ZXRoleSkillMgrBase } from './ZXRoleSkillMgrBase';

/**
 * The skill managers of a role, in a queue. The first one plays. A new skill goes to the last one, or to a new one behind it if the skill
 * is of another kind. So a combination waits for the skills that were cast before it, and later skills wait for the combination.
 *
 * While the queue is empty, the role plays on its default manager, which is never in the queue.
 */
export class ZXSkillManager {
  /** Whether it belongs to a fighter with two bodies. */
  readonly bCollab: boolean = false;
  private mMgrs: readonly ZXRoleSkillMgrBase[] = [];
  private mSkillMgr?: ZXRoleSkillMgrBase;
  private mDefSkillMgr?: ZXRoleSkillMgrBase;

  /** Adds a manager at the end of the queue. */
  AddMgr(mgr: ZXRoleSkillMgrBase): void {
    this.mMgrs = [...this.mMgrs, mgr];
  }

  SetMgr(mgr: ZXRoleSkillMgrBase): void {
    this.mSkillMgr = mgr;
  }

  GetSkillMgr(): ZXRoleSkillMgrBase {
    return (this.mSkillMgr ??= this.GetDefSkillMgr());
  }

  GetDefSkillMgr(): ZXRoleSkillMgrBase {
    return (this.mDefSkillMgr ??= this.newDefault());
  }

  protected newDefault(): ZXRoleSkillMgrBase {
    return new ZXRoleSkillMgr();
  }

  GetLastMgr(): ZXRoleSkillMgrBase | undefined {
    return this.mMgrs[this.mMgrs.length - 1];
  }

  ResetToDefSkillMgr(): void {
    this.mSkillMgr = this.GetDefSkillMgr();
  }

  /** Called when a show of the manager has ended. If the manager has no other one, the next manager takes over. */
  OnSkillEnd(mgr: ZXRoleSkillMgrBase): void {
    if (mgr.IsCastSkill()) return;
    const isQueued = this.mMgrs.includes(mgr);
    if (isQueued) {
      mgr.SetOwner(undefined);
      this.mMgrs = this.mMgrs.filter((other) => other !== mgr);
    }
    // A waiting manager that has ended only leaves the queue.
    if (mgr !== this.mSkillMgr) return;
    const [next] = this.mMgrs;
    if (next) {
      this.mSkillMgr = next;
      next.SetSkillMgr();
    } else if (isQueued) this.ResetToDefSkillMgr();
  }

  ClearOwner(): void {
    const mgrs = new Set([this.mSkillMgr, this.mDefSkillMgr, ...this.mMgrs]);
    this.mMgrs = [];
    for (const mgr of mgrs) mgr?.SetOwner(undefined);
  }
}
