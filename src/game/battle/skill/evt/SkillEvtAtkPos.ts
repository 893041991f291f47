/*
 * Runs the caster to a spot near its targets and turns it towards them when the run ends. Beg
 * keeps the point of the targets in `aim` and shifts only the destination by `distance`, because
 * onRunToEnd needs the unshifted point for the direction.
 */
import { GetDistance, type Point } from '#core/base/geometry';
import { MapRunLeader } from '#game/map/run/MapRunLeader';
import { BattleFunc } from '../../role/BattleFunc';
import { BattleHelper } from '../../role/BattleHelper';
import { SkillEvtRun } from './SkillEvtRun';

/** Pixels. A shorter way is not run. */
const THERE = 2;

/** Runs in front of the targets. */
export class SkillEvtAtkPos extends SkillEvtRun<'atkPos'> {
  private readonly aim: Point = { x: 0, y: 0 };

  override Beg(): boolean {
    super.Beg();
    const { roleOwner: role, scData: show, aimedAt: targets } = this;
    if (!role || !targets.length || role instanceof MapRunLeader) return false;
    const { distance, run, speed } = this.param;
    const { pt, eCamp } = BattleHelper.Ins.GetAtkPos(targets, false, show);
    Object.assign(this.aim, pt);
    // The sign depends on the camp, so that one record serves both sides: a `distance` of -80
    // gives -80 if `eCamp` is 2, and 80 otherwise.
    const away = eCamp === 2 ? distance : -distance;
    const x = pt.x + away * BattleFunc.DIR_DIS_XR;
    const y = pt.y + away * BattleFunc.DIR_DIS_YR;
    if (GetDistance(role.worldX, role.worldY, x, y) < THERE) return false;
    return this.runTo(x, y, { run, turn: true, speed });
  }

  override onRunToEnd(arrived: boolean): void {
    const { roleOwner: role } = this;
    role?.RoleDirTo(this.aim.x - role.worldX, this.aim.y - role.worldY);
    super.onRunToEnd(arrived);
  }
}
