/*
 * Sends one projectile through a list of targets, hitting them one after another. Targets have to
 * be added before `Create`, which sorts them and aims at the first. Each update then moves towards
 * the current target, and a hit aims at the next one or, after the last, releases the projectile.
 */
import { GetDistance } from '#core/base/geometry';
import type { FTRoleTarget } from '#game/battle/report/FTRoleTarget';
import { BattleFunc } from '#game/battle/role/BattleFunc';
import type { FlyArrowParam } from '#game/battle/skill/FlyArrowParam';
import { MapFlyArrow } from '#game/battle/skill/MapFlyArrow';
import { MapObject } from './MapObject';

/** A projectile that flies from target to target, in the order of their positions. */
export class MapFlyArrowPingpong extends MapFlyArrow {
  private pingpongTargets: FTRoleTarget[] = [];
  private curIndex = 0;

  AddPingPongTargets(target: FTRoleTarget): void {
    this.pingpongTargets.push(target);
  }

  override Create(param: FlyArrowParam): boolean {
    super.Create(param);
    this.pingpongTargets.sort((a, b) => a.CampPos - b.CampPos);
    this.aimAt(0);
    return true;
  }

  /**
   * With an empty list there is no target, so the next update releases the projectile.
   */
  private aimAt(index: number): void {
    this.curIndex = index;
    this.dstTargets = this.pingpongTargets[index];
    this.roleTargets = this.dstTargets ? [this.dstTargets] : [];
  }

  /** Skips the update of `MapFlyArrow`, because it moves in its own way. */
  override OnUpdate(dt: number): void {
    MapObject.prototype.OnUpdate.call(this, dt);
    if (!this.roleOwner || !this.dstTargets) {
      this.Release();
      return;
    }
    const aim = this.GetTargetWorldPos(this.dstTargets);
    // Without a position it stays where it is and tries again at the next update.
    if (!aim) return;
    const dx = aim.x + this.xOff - this.worldX;
    const dy = aim.y + this.yOff - this.worldY;
    const way = GetDistance(0, 0, dx, dy);
    const step = this.speed * dt * BattleFunc.getFR_STD_TimePassRateByRole(this.roleOwner);
    // Hits once this step would bring it within half its height: with height 20 and 50 pixels to
    // go, a step above 40 hits.
    if (step > way - this.rectObj.height / 2) {
      this.hit();
      return;
    }
    this.SetPos(this.worldX + (dx * step) / way, this.worldY + (dy * step) / way);
    this.curAction.Rotate2(dx, dy);
  }

  private hit(): void {
    this.OnHitTarget();
    this.HitSound();
    if (this.isUnFocusing) this.OnUnFocusTarget();
    if (this.curIndex + 1 < this.pingpongTargets.length) this.aimAt(this.curIndex + 1);
    else this.Release();
  }

  override Release(): void {
    this.pingpongTargets = [];
    super.Release();
  }
}
