import { ZXCmdMgr } from './ZXCmdMgr';

/** The commands of a role with two bodies. They include those of the bodies. */
export class ZXCollabCmdMgr extends ZXCmdMgr {
  private mMgrs: readonly ZXCmdMgr[] = [];

  AddMgr(part: ZXCmdMgr): void {
    if (!this.mMgrs.includes(part)) this.mMgrs = [...this.mMgrs, part];
  }

  get MgrsLength(): number {
    return this.mMgrs.length;
  }

  override IsMoving(): boolean {
    return super.IsMoving() || this.mMgrs.some((part) => part.IsMoving());
  }

  override StopAll(interrupt = false): void {
    super.StopAll(interrupt);
    for (const part of this.mMgrs) part.StopAll(interrupt);
  }

  override Clear(interrupt = false): void {
    super.Clear(interrupt);
    this.mMgrs = [];
  }
}
