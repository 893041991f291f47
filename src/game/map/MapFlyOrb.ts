import { bezierat2, GetDistance, type Point } from '#core/base/geometry';
import { BattleFunc } from '#game/battle/role/BattleFunc';
import { MapSkillObj } from '#game/battle/skill/MapSkillObj';
import { MapLayerName } from './MapLayerName';
import { MapLayers } from './MapLayers';

/** Pixels per millisecond at speed 1. */
const SPEED = 0.4;
/** The longest that it waits at its target for the end of its animation. */
const LONGEST_WAIT_MS = 8000;

/** Flies to its target in a curve, in real time. */
export class MapFlyOrb extends MapSkillObj {
  private passed = 0;
  private time = 0;
  private readonly start: Point = { x: 0, y: 0 };
  private control: Point = { x: 0, y: 0 };
  /** Whether it hits only when its animation has played. */
  private isWaiting = false;
  private hasPlayed = false;
  /** Whether it is invisible. */
  private substitute = false;

  /** The curve bends aside by `offset`, at `fraction` of the way. */
  Create(
    tag: string,
    x: number,
    y: number,
    scaleX: number,
    scaleY: number,
    speed: number,
    offset: number,
    fraction: number,
    substitute: boolean,
    wait: boolean,
  ): boolean {
    this.isWaiting = wait;
    this.hasPlayed = false;
    this.substitute = substitute;
    // An animation that cannot play would never end.
    if (!this.SetAction(tag, wait ? 1 : -1)) this.hasPlayed = true;
    this.curAction.scaleX = scaleX;
    this.curAction.scaleY = scaleY;
    const to = this.GetTargetWorldPos(this.dstTargets) ?? { x: 0, y: 0 };
    Object.assign(this.start, { x, y });
    this.control = controlPoint(this.start, to, offset, fraction);
    this.time = Math.ceil(GetDistance(x, y, to.x, to.y) / (SPEED * speed));
    this.passed = 0;
    if (this.dstTargets) this.curAction.Rotate2(to.x - x, to.y - y);
    this.SetPos(x, y);
    return true;
  }

  override Load(): void {
    super.Load();
    if (!this.substitute) MapLayers.Ins.GetLayer(MapLayerName.Ground_FEft).addChild(this);
    this.FireSound();
  }

  override OnActionEnd(): void {
    super.OnActionEnd();
    this.hasPlayed = true;
  }

  override OnUpdate(dt: number): void {
    super.OnUpdate(dt);
    if (!this.roleOwner || !this.dstTargets) {
      this.Release();
      return;
    }
    this.passed += dt;
    const to = this.GetTargetWorldPos(this.dstTargets);
    if (to) this.fly(to);
    const isThere = this.passed > this.time && (!this.isWaiting || this.hasPlayed || this.passed > LONGEST_WAIT_MS);
    if (to && !isThere) return;
    this.OnHitTarget();
    this.Release();
  }

  /** Moves along the curve. That ends where the target is now. */
  private fly(to: Point): void {
    const share = this.time ? Math.min(this.passed, this.time) / this.time : 1;
    const x = bezierat2(this.start.x, this.control.x, to.x, share);
    const y = bezierat2(this.start.y, this.control.y, to.y, share);
    const [dx, dy] = [x - this.worldX, y - this.worldY];
    if (dx || dy) this.curAction.Rotate2(dx, dy);
    this.SetPos(x, y);
  }
}

/** The control point of the curve. It is beside the straight way, always on the upper side. */
export function controlPoint(from: Point, to: Point, offset: number, fraction: number): Point {
  const [dx, dy] = [to.x - from.x, to.y - from.y];
  const way = GetDistance(0, 0, dx, dy);
  const side = way ? ((BattleFunc.GetDirCamp(dx, dy) === 1 ? -1 : 1) * offset) / way : 0;
  return { x: Math.trunc(from.x + dx * fraction - dy * side), y: Math.trunc(from.y + dy * fraction + dx * side) };
}
