/*
 * Works out where the caster runs to and leaves the run itself to `runTo` of the base class, whose
 * result Beg returns. Each Beg first gets the role from `runner` and gives up without one. Three
 * classes then pass a distance to `advance`, which applies the direction of the camp; the one for
 * a fixed point calls `runTo` directly, as its x already takes the camp into account.
 */
import { MapRunLeader } from '#game/map/run/MapRunLeader';
import { BattleFunc, columnOf, rowOf } from '../../role/BattleFunc';
import type { MapRoleBase } from '../../role/MapRoleBase';
import { firstRole, fixedX, fixedY, frontDistance, oneForEach } from '../battlePlace';
import type { EventName } from '../data/eventForms';
import { pickHeight, pickOffset } from './heights';
import { SkillEvtRun } from './SkillEvtRun';

type Family = Extract<EventName, `atkPosS${string}`>;

/** Runs forward. The subclasses choose the distance, or the point, by the first target. */
abstract class SkillEvtAdvance<N extends Family> extends SkillEvtRun<N> {
  /** The role that runs; undefined if it cannot be moved. */
  protected get runner(): MapRoleBase | undefined {
    return this.scData && !(this.roleOwner instanceof MapRunLeader) ? this.roleOwner : undefined;
  }

  /**
   * `distance` counts forwards, so it is subtracted for camp 2: 120 from x 700 leads to 580. `y`
   * is a finished position and is not mirrored.
   */
  protected advance(role: MapRoleBase, distance: number, y: number, fromX = role.worldX): boolean {
    const { run, speed } = this.param as { run: boolean; speed: number };
    return this.runTo(fromX + (role.Camp === 2 ? -distance : distance), y, { run, speed });
  }
}

/**
 * Needs no targets: both values are relative to where the caster stands now.
 */
export class SkillEvtAtkPosS extends SkillEvtAdvance<'atkPosS'> {
  override Beg(): boolean {
    super.Beg();
    const { runner: role } = this;
    return !!role && this.advance(role, this.param.x, role.worldY + this.param.y);
  }
}

/** Runs by the distance for the column of the first target. */
export class SkillEvtAtkPosS_Col extends SkillEvtAdvance<'atkPosS_Col'> {
  override Beg(): boolean {
    super.Beg();
    const { runner: role, param } = this;
    const distances = role && oneForEach(param.xs, 'SkillEvtAtkPosS_Col 列参数错误');
    const target = this.aimedAt[0]?.GetMapRole();
    if (!role || !distances || !target) return false;
    const isRunMap = !!this.scData?.IsNormalBtlSkill;
    const column = columnOf(target.CampPos);
    // Only the value from the list goes through GetWorldFixedX; the distance to the caster's front
    // is added as it is.
    const distance = BattleFunc.GetWorldFixedX(distances[column]) + (param.addOwn ? frontDistance(role, isRunMap) : 0);
    const y = pickOffset(param.ys, column, isRunMap);
    return this.advance(role, distance, param.absolute ? fixedY(y) : role.worldY + y);
  }
}

/** Runs from its own place to the row of the first target. */
export class SkillEvtAtkPosS_Row extends SkillEvtAdvance<'atkPosS_Row'> {
  override Beg(): boolean {
    super.Beg();
    const { runner: role, param } = this;
    const distances = role && oneForEach(param.xs, 'SkillEvtAtkPosS_Col 列参数错误');
    const target = this.aimedAt[0]?.GetMapRole();
    if (!role || !distances || !target) return false;
    const isRunMap = !!this.scData?.IsNormalBtlSkill;
    const row = rowOf(target.CampPos);
    // The distances are measured from `PosBorn`, and the run is also counted from there, so
    // earlier steps that moved the caster do not change where it ends. In camp 2 with a
    // `PosBorn.x` of 500, a sum of 180 leads to 320, wherever the role stands.
    const own = param.addOwn ? frontDistance(role, isRunMap, role.PosBorn.x) : 0;
    const theirs = param.addTarget ? frontDistance(target, isRunMap, target.PosBorn.x) : 0;
    const y = (param.ys?.[row] ?? 0) - (param.toTarget ? target.worldY : 0);
    return this.advance(role, BattleFunc.GetWorldFixedX(distances[row]) + own + theirs, target.PosBorn.y + y, role.PosBorn.x);
  }
}

/** Runs to a point of the screen. */
export class SkillEvtAtkPosS_Fix extends SkillEvtAdvance<'atkPosS_Fix'> {
  override Beg(): boolean {
    super.Beg();
    const { runner: role, param } = this;
    if (!role) return false;
    const height = pickHeight(param.y, param.battleY, !!this.scData?.IsNormalBtlSkill);
    const target = firstRole(this.aimedAt);
    // A single number is a place on the screen, but the entries of a list are offsets from the
    // first target, or from the caster if there is none. With a target at 380 in row 1, the list
    // [0, -20, -40] leads to 360. A row without an entry counts as 0.
    const y = typeof height === 'number' ? fixedY(height) : (target ?? role).worldY + (height[target ? rowOf(target.CampPos) : 0] ?? 0);
    return this.runTo(fixedX(param.x, role.Camp), y, param);
  }
}
