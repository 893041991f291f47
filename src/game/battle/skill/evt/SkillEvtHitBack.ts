/*
 * Pushes targets back by giving a command to the `CmdMgr` of each role; both steps share `push`,
 * which leaves out missed targets. One step does everything within `Beg`. The other copies the
 * targets into `left` and takes them from its end, one in `Beg` and one per interval.
 */
import type { FTRoleTarget } from '../../report/FTRoleTarget';
import type { MapRoleBase } from '../../role/MapRoleBase';
import type { EventName } from '../data/eventForms';
import { SkillEvtBack2FrontSort, SkillEvtFront2BackSort, ZXSkillEvtBase } from './ZXSkillEvtBase';

abstract class Push<N extends Extract<EventName, `hitBack${string}`>> extends ZXSkillEvtBase<N> {
  HitBack(role: MapRoleBase, distance: number, time: number, hold: number, back: number): void {
    role.CmdMgr.HitBack(distance, time, hold, back);
  }

  /** Pushes a target back, unless it has dodged. */
  protected push(target: FTRoleTarget): void {
    const role = target.IsMissed() ? undefined : target.GetMapRole(true);
    const { distance, time, hold, back } = this.param as { distance: number; time: number; hold: number; back: number };
    if (role) this.HitBack(role, distance, time, hold, back);
  }
}

/** Pushes all targets back at once. */
export class SkillEvtHitBack extends Push<'hitBack'> {
  override Beg(): boolean {
    super.Beg();
    for (const target of this.targets) this.push(target);
    return false;
  }
}

/** Pushes one target back after another. */
export class SkillEvtHitBack2 extends Push<'hitBack2'> {
  /** The targets that remain. The last one is next. */
  private left: FTRoleTarget[] = [];
  private passed = 0;

  override Beg(): boolean {
    super.Beg();
    const { interval, forwards } = this.param;
    this.left = [...this.targets];
    // `pop` takes the last entry, so the sort runs against the order of the pushes: with
    // `forwards` the highest `CampPos` comes first in the list and the lowest is pushed first.
    if (interval > 0) this.left.sort(forwards ? SkillEvtBack2FrontSort : SkillEvtFront2BackSort);
    this.passed = 0;
    return this.PopOneShow();
  }

  PopOneShow(): boolean {
    const target = this.left.pop();
    if (!target?.GetMapRole()) return false;
    this.push(target);
    // True even for the last target, so the step ends one call later, when `left` is empty.
    return true;
  }

  override OnUpdate(dt: number): void {
    this.passed += dt;
    if (this.passed < this.param.interval) return;
    this.passed = 0;
    this.isEnd = !this.PopOneShow();
  }

  override OnRelease(): void {
    this.left = [];
    super.OnRelease();
  }
}
