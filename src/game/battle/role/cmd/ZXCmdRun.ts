import { GetDistance } from '#core/base/geometry';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { BattleFunc } from '../BattleFunc';
import type { MapRoleBase } from '../MapRoleBase';
import { RoleAttr } from '../RoleAttr';
import { RoleAct } from '../roleConst';
import { type IRunToCB, ZXCmdBase } from './ZXCmdBase';

/** Pixels a millisecond at which a role moves whose factor is 1. */
export function standardSpeed(role: MapRoleBase): number {
  return ZX_GLOBAL.BTL_STD_SPD * BattleFunc.getFR_STD_TimePassRateByRole(role);
}

/** Takes a role along a straight way. */
export abstract class ZXCmdRun extends ZXCmdBase {
  protected callback?: IRunToCB;
  /** Whether the role plays its run action, and whether it turns in the direction of the run. */
  protected hasAction = true;
  protected hasFacing = true;
  /** 0 uses the role's own speed. */
  protected speed = 0;
  /** The direction in which the role looks at the end; 0 keeps it. */
  protected finalDir = 0;

  override Beg(): boolean {
    super.Beg();
    const role = this.roleOwner;
    if (!role) {
      this.isEnd = true;
      return false;
    }
    if (this.hasAction) {
      this.face(this.to.x - role.worldX, this.to.y - role.worldY);
      role.SetActionByType(RoleAct.run, -1);
    }
    if (!this.speed && role.IsRunMap) this.speed = ZX_GLOBAL.runmapSPD;
    return true;
  }

  /** Pixels a millisecond. */
  protected pace(role: MapRoleBase): number {
    return standardSpeed(role) * (this.speed || role.AttrMgr.GetAttr(RoleAttr.speed, 10000) / 10000);
  }

  override OnUpdate(ms: number): void {
    const role = this.roleOwner;
    // A role that is hit on the way stops for a moment.
    if (this.isEnd || !role || role.CheckAct(RoleAct.hit)) return;
    if (this.hasAction && role.CheckAct(RoleAct.named)) {
      this.end(false);
      return;
    }
    const { worldX: x, worldY: y } = role;
    const way = GetDistance(x, y, this.to.x, this.to.y);
    const step = this.pace(role) * ms;
    if (step >= way) {
      role.SetPos(Math.floor(this.to.x), Math.floor(this.to.y));
      this.arrive();
      return;
    }
    const [dx, dy] = [this.to.x - x, this.to.y - y];
    role.SetPos(x + (dx * step) / way, y + (dy * step) / way);
    this.face(dx, dy);
    if (this.hasAction && !role.CheckAct(RoleAct.run)) role.SetActionByType(RoleAct.run, -1);
  }

  protected face(dx: number, dy: number): void {
    if (this.hasFacing) this.roleOwner?.RoleDirTo(dx, dy);
  }

  /** A run ends at once on arrival; a role that is carried along may be doing something else. */
  protected arrive(): void {
    this.roleOwner?.SetIdleAction(RoleAct.stand, this.hasAction);
    this.end(true);
  }

  protected end(arrived: boolean): void {
    this.isEnd = true;
    this.tell(arrived);
  }

  /** Calls the callback, once. */
  private tell(arrived: boolean): void {
    const { callback } = this;
    this.callback = undefined;
    callback?.onRunToEnd(arrived);
  }

  override OnRelease(): void {
    const role = this.roleOwner;
    role?.DoIdleAct(false);
    if (role && this.hasFacing && this.finalDir) role.ROLE_DIR = this.finalDir;
    super.OnRelease();
    this.tell(false);
  }

  /** Leaves the role's action alone, because the next command sets it. */
  override OnInterrupt(): boolean {
    super.OnRelease();
    this.tell(false);
    return true;
  }

  override CAOnRelease(): void {
    super.CAOnRelease();
    this.callback = undefined;
  }
}
