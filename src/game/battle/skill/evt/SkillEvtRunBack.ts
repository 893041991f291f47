/*
 * Moves the caster along a curve from where he stands to `PosBorn`. `Beg` stops his other
 * movement, fixes the start and the control point and turns the distance into a duration;
 * `OnUpdate` sets the position for the share of that time that has passed, and at the end turns
 * him in the direction of his camp.
 */
import { bezierat2, GetDistance, type Point } from '#core/base/geometry';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { ZXCmdMgr } from '../../role/cmd/ZXCmdMgr';
import type { MapRoleBase } from '../../role/MapRoleBase';
import { RoleAttr } from '../../role/RoleAttr';
import { RoleMgr } from '../../role/RoleMgr';
import { RoleAct } from '../../role/roleConst';
import { ZXSkillEvtBase } from './ZXSkillEvtBase';

/** Pixels. A shorter way is not run. */
const THERE = 2;

/** The caster returns to his place, while the show waits. */
export class SkillEvtRunBack extends ZXSkillEvtBase<'runBack'> {
  private readonly from: Point = { x: 0, y: 0 };
  private readonly control: Point = { x: 0, y: 0 };
  private time = 0;
  private passed = 0;

  override IsBlocked(): boolean {
    return true;
  }

  override Beg(): boolean {
    super.Beg();
    const { roleOwner: role } = this;
    if (!role) return false;
    role.CmdMgr.StopMoveCmd();
    const { run, speed, bend, rise } = this.param;
    if (run) role.SetIdleAction(RoleAct.run, true);
    const { x, y } = role.PosBorn;
    const way = GetDistance(role.worldX, role.worldY, x, y);
    if (way < THERE) return false;
    // Copied, because the role's own position changes with each update.
    Object.assign(this.from, { x: role.worldX, y: role.worldY });
    // With a `bend` of 0.5, a way from 100 to 500 has its control point at 300.
    this.control.x = role.worldX + (x - role.worldX) * bend;
    this.control.y = rise ? y + rise : role.worldY;
    // An own `speed` wins; otherwise the attribute scales the standard speed, 12000 giving 1.2 and
    // 0 counting as 1. A way of 600 at speed 0.5 takes 1200 ms. The way is measured straight, so
    // he covers a curve faster.
    this.time = way / (speed || ZXCmdMgr.STD_SPEED * (role.AttrMgr.GetVal(RoleAttr.speed) / 10000 || 1));
    this.passed = 0;
    return true;
  }

  override OnUpdate(dt: number): void {
    const { roleOwner: role, from, control } = this;
    if (!role) {
      this.isEnd = true;
      return;
    }
    // The cap makes the last share exactly 1, so he ends on his place and not beyond it.
    this.passed = Math.min(this.passed + dt, this.time);
    const share = this.passed / this.time;
    const { x, y } = role.PosBorn;
    role.SetPos(bezierat2(from.x, control.x, x, share), bezierat2(from.y, control.y, y, share));
    if (this.passed < this.time) return;
    role.ROLE_DIR = RoleMgr.Ins.GetCampDir(role.Camp);
    this.isEnd = true;
  }

  override OnRelease(): void {
    const { roleOwner: role } = this;
    if (role && !this.param.rise) role.SetIdleAction(RoleAct.stand, true);
    // After a leap he lands first.
    else if (role) role.After(ZX_GLOBAL.SKILLEVT_RUN_BACK_TO_STAND_DELAY, () => OnTimer(role));
    super.OnRelease();
  }
}

/** Does nothing if the role has begun something else by then. */
function OnTimer(role: MapRoleBase): void {
  role.SetIdleAction(RoleAct.stand, role.CheckAct(RoleAct.run));
}
