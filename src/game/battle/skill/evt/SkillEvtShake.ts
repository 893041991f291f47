import { MapMgr } from '#game/map/MapMgr';
import type { IShakeCB } from '../../role/cmd/ZXCmdBase';
import { CmdSlot, ZXCmdMgr } from '../../role/cmd/ZXCmdMgr';
import type { MapRoleBase } from '../../role/MapRoleBase';
import { ZXSkillEvtBase } from './ZXSkillEvtBase';

/** Shakes the screen once, or once for each target. */
export class SkillEvtShake extends ZXSkillEvtBase<'shake'> {
  private left = 0;
  private passed = 0;

  override Beg(): boolean {
    super.Beg();
    if (!this.roleOwner) return false;
    this.left = this.param.interval ? (this.scData?.targets?.length ?? 1) : 1;
    this.passed = 0;
    return this.PopOneShow();
  }

  /** Returns whether more shakes follow. */
  PopOneShow(): boolean {
    if (!this.left) return false;
    const { x, y, period, time } = this.param;
    MapMgr.Ins.ShakeScr(x, y, period, time);
    return --this.left > 0;
  }

  override OnUpdate(dt: number): void {
    this.passed += dt;
    if (this.passed < this.param.interval) return;
    this.passed = 0;
    this.isEnd = !this.PopOneShow();
  }
}

/** A marked role does not shake until it loses the mark. The step waits only this much longer than a shake lasts. */
const PATIENCE_MS = 200;

/** Shakes the caster or the targets, while the show waits. */
export class SkillEvtRoleShake extends ZXSkillEvtBase<'roleShake'> {
  private passed = 0;
  /** Each use has its own callback, so that the end of an earlier shake is ignored. */
  private callback?: IShakeCB;

  override IsBlocked(): boolean {
    return true;
  }

  override Beg(): boolean {
    super.Beg();
    this.passed = 0;
    const callback: IShakeCB = { onShakeEnd: () => this.onShakeEnd(callback) };
    this.callback = callback;
    const roles = this.param.targets ? this.targets.map((target) => target.GetMapRole(true)) : [this.roleOwner];
    return roles.filter((role) => role?.IsInBattle() && this.shake(role, callback)).length > 0;
  }

  private shake(role: MapRoleBase, callback: IShakeCB): boolean {
    const { x, y, period, time } = this.param;
    const command = ZXCmdMgr.CreateCmd(8);
    return command.InitParam(x, y, period, time, callback) && role.CmdMgr.AddCmd(CmdSlot.shake, command);
  }

  /** The end of the first shake ends the step. */
  onShakeEnd(callback = this.callback): void {
    if (callback === this.callback) this.isEnd = true;
  }

  override OnUpdate(dt: number): void {
    this.passed += dt;
    if (this.passed > this.param.time + PATIENCE_MS) this.isEnd = true;
  }

  override OnRelease(): void {
    this.callback = undefined;
    super.OnRelease();
  }
}
