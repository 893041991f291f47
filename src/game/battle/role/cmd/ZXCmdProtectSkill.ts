import { CacheMgr } from '#core/base/CacheMgr';
import { above } from '#game/map/above';
import { RoleStatus } from '../roleConst';
import { SystemShow } from '../systemShows';
import { type IProtectCB, ZXCmdBase } from './ZXCmdBase';

/** Marks the protected role among the targets. */
const PROTECTED = 2;

/** Protects a team mate. */
export class ZXCmdProtectSkill extends ZXCmdBase {
  private camp = 0;
  private pos = 0;
  private callback?: IProtectCB;
  /** Counts the uses of this object, so that the end of an earlier skill is ignored. */
  private use = 0;

  InitParam(camp: number, pos: number, callback?: IProtectCB): boolean {
    this.camp = camp;
    this.pos = pos;
    this.callback = callback;
    return true;
  }

  override Beg(): boolean {
    super.Beg();
    const role = this.roleOwner;
    if (!role) return false;
    const info = CacheMgr.Ins.New(above().FTSkillInfo);
    info.mSkillID = SystemShow.protect;
    if (this.camp) info.AddTarget(this.camp, this.pos, PROTECTED);
    const use = ++this.use;
    if (!role.SkillMgr.CastProtect(() => this.onSkillEnd(use), info)) {
      // `AddCmd` tells the caller that nothing has begun, so there is no callback.
      this.callback = undefined;
      this.isEnd = true;
      return false;
    }
    if (!this.isEnd) role.SetStatus(RoleStatus.protecting, true);
    return true;
  }

  private onSkillEnd(use: number): void {
    if (use !== this.use) return;
    this.isEnd = true;
    this.finish();
  }

  private finish(): void {
    this.use++;
    this.roleOwner?.SetStatus(RoleStatus.protecting, false);
    const { callback } = this;
    this.callback = undefined;
    callback?.onProtectEnd();
  }

  override OnInterrupt(): boolean {
    const mgr = this.roleOwner?.SkillMgr;
    if (mgr?.GetCastSkillID() === SystemShow.protect) mgr.Stop();
    return super.OnInterrupt();
  }

  override OnRelease(): void {
    this.finish();
    super.OnRelease();
  }
}
