import { GetDistance } from '#core/base/geometry';
import type { FlyArrowParam } from './FlyArrowParam';
import { MapFlyArrow } from './MapFlyArrow';

/** The bolt ends after this time, even if its animation goes on. */
const LONGEST_MS = 3000;

/** A bolt that does not fly. It appears on its target, hits after the hit delay, and stays until its animation has played. */
export class MapFlyArrowEft extends MapFlyArrow {
  private hasPlayed = false;

  override Create(param: FlyArrowParam): boolean {
    this.hasPlayed = false;
    super.Create(param);
    if (!this.ActionTag) this.hasPlayed = true;
    this.stand();
    return true;
  }

  protected stand(): void {
    const aim = this.GetTargetWorldPos(this.dstTargets);
    if (aim) this.SetPos(aim.x, aim.y);
  }

  override DoRotation(): boolean {
    return false;
  }

  override OnActionEnd(): void {
    super.OnActionEnd();
    this.hasPlayed = true;
  }

  /** The effect does not move, so it arrives at once. */
  override Update2Pos(): void {
    this.DoCheckHit();
  }

  protected override isDone(): boolean {
    return this.hasPlayed || this.sinceShot > LONGEST_MS;
  }
}

/** The length of the beam in its picture, where it points upwards. */
const BEAM = 200;

/** A beam from the caster to the target, as long as the way between them. */
export class MapFlyArrowEft2 extends MapFlyArrowEft {
  protected override stand(): void {
    const aim = this.GetTargetWorldPos(this.dstTargets);
    if (!aim) return;
    this.curAction.scaleY = GetDistance(this.worldX, this.worldY, aim.x, aim.y) / BEAM;
    this.curAction.Rotate2(aim.x - this.worldX, aim.y - this.worldY);
  }
}
