/*
 * Moves a struck role to a point, holds it there and takes it back afterwards. InitParam has to
 * come before Beg, which turns the distance and the given time into a speed. OnUpdate then works
 * from the time passed, and the release of the push asks the role's CmdMgr for the way back.
 */
import { GetDistance } from '#core/base/geometry';
import type { MapRoleBase } from '../MapRoleBase';
import { RoleAct } from '../roleConst';
import { type IRunToCB, ZXCmdBase } from './ZXCmdBase';
import { ZXCmdRun } from './ZXCmdRun';

/** A shorter push is none. */
const MIN_PUSH_MS = 30;

/** Pushes the role back after a hit. It halts for a moment and then returns. */
export class ZXCmdHitBack extends ZXCmdBase {
  private moveTime = 0;
  private holdTime = 0;
  private runBackTime = 0;
  private delay = 0;
  private callback?: IRunToCB;
  private speed = 0;
  private passed = 0;

  InitParam(
    x: number,
    y: number,
    moveTime: number,
    callback: IRunToCB | undefined,
    holdTime: number,
    runBackTime: number,
    delay = 0,
  ): boolean {
    this.to.x = x;
    this.to.y = y;
    this.moveTime = moveTime;
    this.callback = callback;
    this.holdTime = holdTime;
    this.runBackTime = runBackTime;
    this.delay = delay;
    return true;
  }

  override Beg(): boolean {
    super.Beg();
    const role = this.roleOwner;
    // The minimum also keeps the division by moveTime below away from zero.
    if (!role || this.moveTime < MIN_PUSH_MS) {
      this.isEnd = true;
      return false;
    }
    this.speed = GetDistance(role.worldX, role.worldY, this.to.x, this.to.y) / this.moveTime;
    // From here on holdTime counts from the start of the push: 100 ms of push and 50 of hold end
    // at 150. A second Beg without InitParam would add the push again.
    this.holdTime += this.moveTime;
    this.passed = 0;
    if (!role.CheckAct(RoleAct.hit) && !role.IsDead()) role.SetActionByType(RoleAct.hit, 1);
    return true;
  }

  override OnUpdate(ms: number): void {
    const role = this.roleOwner;
    if (this.isEnd || !role) return;
    this.passed += ms;
    const time = this.passed - this.delay;
    if (time < 0) return;
    if (time >= this.holdTime) {
      // The first step after a delay covers only the time beyond it: with a delay of 50, an update
      // from 48 to 64 moves the role for 14 ms, not 16.
      this.isEnd = true;
      this.callback?.onRunToEnd(false);
    } else if (time < this.moveTime) this.push(role, this.speed * Math.min(ms, time));
    else role.SetPos(this.to.x, this.to.y);
  }

  private push(role: MapRoleBase, step: number): void {
    const way = GetDistance(role.worldX, role.worldY, this.to.x, this.to.y);
    // A step of 10 on a way of 40 gives 0.25. The 1 prevents overshooting and a division by zero
    // at the goal.
    const share = way > step ? step / way : 1;
    role.SetPos(role.worldX + (this.to.x - role.worldX) * share, role.worldY + (this.to.y - role.worldY) * share);
  }

  override OnRelease(): void {
    // Kept because the base class clears roleOwner. A repeated release finds no role and asks for
    // no second return.
    const role = this.roleOwner;
    super.OnRelease();
    role?.CmdMgr.HitRunBack(this.runBackTime);
  }

  override CAOnRelease(): void {
    super.CAOnRelease();
    this.callback = undefined;
  }
}

/** Takes the role back to where it was hit. If this is interrupted, the role is placed there at once. */
export class ZXCmdHitRunBack extends ZXCmdRun {
  private time = 0;

  InitParam(x: number, y: number, time = 100, callback?: IRunToCB): boolean {
    this.to.x = x;
    this.to.y = y;
    this.time = time;
    this.callback = callback;
    this.hasAction = this.hasFacing = false;
    this.speed = this.finalDir = 0;
    return true;
  }

  override Beg(): boolean {
    if (!super.Beg() || !this.roleOwner) return false;
    // At least 1 ms, so that a time of 0 gives a finite speed.
    this.speed = GetDistance(this.roleOwner.worldX, this.roleOwner.worldY, this.to.x, this.to.y) / Math.max(this.time, 1);
    return true;
  }

  /** Does not depend on the battle speed, because it belongs to the hit and not to the role's own moves. */
  protected override pace(): number {
    return this.speed;
  }

  override IsMovingCmd(): boolean {
    return false;
  }

  override OnInterrupt(): boolean {
    // Must precede the base call, which lets go of the role.
    this.roleOwner?.SetPos(this.to.x, this.to.y);
    return super.OnInterrupt();
  }
}
