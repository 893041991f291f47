import { ZXRoleSkillMgr } from './ZXRoleSkillMgr';
import type { ZXRoleSkillMgrBase } from './ZXRoleSkillMgrBase';

/**
 * The skill managers of a role, in a row. The first one plays; a skill joins the last, or a new one behind it when that is of
 * another kind. So a combination waits for the skills that were cast before it, and those that follow wait for the combination.
 *
 * With an empty row the role plays on its default manager, which never stands in the row.
 */
export class ZXSkillManager {
  /** Whether it serves fighters of two bodies. */
  readonly bCollab: boolean = false;
  private mMgrs: readonly ZXRoleSkillMgrBase[] = [];
  private mSkillMgr?: ZXRoleSkillMgrBase;
  private mDefSkillMgr?: ZXRoleSkillMgrBase;

  /** At the end of the row. */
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

  /** A manager has nothing more to show perhaps; then the next one has its turn. */
  OnSkillEnd(mgr: ZXRoleSkillMgrBase): void {
    if (mgr.IsCastSkill()) return;
    const isQueued = this.mMgrs.includes(mgr);
    if (isQueued) {
      mgr.SetOwner(undefined);
      this.mMgrs = this.mMgrs.filter((other) => other !== mgr);
    }
    // Those who wait must not wait for one that has ended.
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
