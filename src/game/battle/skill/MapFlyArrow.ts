import { GetDistance } from '#core/base/geometry';
import { getScreenHeight, getScreenWidth } from '#core/scene/screenSize';
import { MapLayerName } from '#game/map/MapLayerName';
import { MapLayers } from '#game/map/MapLayers';
import { BattleFunc } from '../role/BattleFunc';
import type { FlyArrowParam } from './FlyArrowParam';
import { MapSkillObj } from './MapSkillObj';

/** Pixels per millisecond at speed 1. */
const SPEED = 0.5;
/** The projectile ends when it is this many pixels off the screen. */
const MARGIN = 50;
/** After this time it counts as arrived. */
const LONGEST_FLIGHT_MS = 8000;

/** Flies straight to its target, at the speed of the battle. */
export class MapFlyArrow extends MapSkillObj {
  protected speed = SPEED;
  protected xOff = 0;
  protected yOff = 0;
  protected isUnFocusing = false;
  private shootDelay = 0;
  private hitDelay = 0;
  private through = false;
  private substitute = false;
  private passed = 0;
  /** When it has reached the target; undefined before. */
  private arrivedAt?: number;
  private isHit = false;
  private isShown = false;
  /** The speed with which it flies on, in pixels per millisecond; 0 before its first step. */
  private mXSpd = 0;
  private mYSpd = 0;

  Create(param: FlyArrowParam): boolean {
    this.SetAction(param.Tag, param.Count);
    this.curAction.scaleX = param.ScaleX;
    this.curAction.scaleY = param.ScaleY;
    this.substitute = param.Substitute;
    this.shootDelay = param.ShootDelay;
    this.hitDelay = param.HitDelay;
    this.through = param.Through;
    this.passed = 0;
    this.isHit = this.isShown = false;
    this.arrivedAt = undefined;
    this.mXSpd = this.mYSpd = 0;
    const aim = this.GetTargetWorldPos(this.dstTargets);
    if (aim && this.DoRotation()) this.curAction.Rotate2(aim.x - param.PosX, aim.y - param.PosY);
    this.SetPos(param.PosX, param.PosY);
    return true;
  }

  override Load(): void {
    super.Load();
    if (!this.shootDelay) this.RelLoad();
  }

  RelLoad(): void {
    this.isShown = true;
    if (!this.substitute) MapLayers.Ins.GetLayer(MapLayerName.Ground_FEft).addChild(this);
    this.FireSound();
  }

  SetSpeed(factor: number): void {
    this.speed = SPEED * factor;
  }

  /** Sets how far beside the middle of the target the arrow hits. */
  SetHitTargetOff(x: number, y: number): void {
    this.xOff = x;
    this.yOff = y;
  }

  /** Whether the target loses its mark with the hit. */
  UnFocusTarget(on: boolean): void {
    this.isUnFocusing = on;
  }

  OnUnFocusTarget(): void {
    const role = this.GetTargetRole(this.dstTargets);
    if (role && !role.IsDead()) role.CmdMgr.UnFocus();
  }

  DoRotation(): boolean {
    return !this.actEventMgr.ActionInfo?.arrowNoRotaion;
  }

  CheckOutScreen(): boolean {
    const { scrX: x, scrY: y } = this;
    return x < -MARGIN || y < -MARGIN || x > getScreenWidth() + MARGIN || y > getScreenHeight() + MARGIN;
  }

  // ---- the flight

  override OnUpdate(dt: number): void {
    super.OnUpdate(dt);
    const { roleOwner: owner } = this;
    if (!owner) {
      this.ToRelease();
      return;
    }
    const ms = dt * BattleFunc.getFR_STD_TimePassRateByRole(owner);
    this.passed += ms;
    if (this.passed < this.shootDelay) return;
    if (!this.isShown) this.RelLoad();
    if (this.isHit) this.flyOn(ms);
    else if (!this.dstTargets) this.ToRelease();
    else if (this.arrivedAt !== undefined) {
      if (this.passed >= this.arrivedAt + this.hitDelay) this.RelHitTarget();
    } else {
      const aim = this.GetTargetWorldPos(this.dstTargets);
      if (aim) this.Update2Pos(ms, aim.x + this.xOff, aim.y + this.yOff);
    }
  }

  private flyOn(ms: number): void {
    if (this.isDone()) this.ToRelease();
    else this.SetPos(this.worldX + this.mXSpd * ms, this.worldY + this.mYSpd * ms);
  }

  /** Whether it is over after the hit. Without a first step it has no direction in which it could fly on. */
  protected isDone(): boolean {
    return !this.through || !(this.mXSpd || this.mYSpd) || this.CheckOutScreen();
  }

  /** Milliseconds since it has appeared. */
  protected get sinceShot(): number {
    return this.passed - this.shootDelay;
  }

  Update2Pos(ms: number, x: number, y: number): void {
    const way = GetDistance(this.worldX, this.worldY, x, y);
    const step = this.speed * ms;
    if (step > way - this.rectObj.height / 2 || this.sinceShot > LONGEST_FLIGHT_MS) {
      this.DoCheckHit();
      return;
    }
    const dx = ((x - this.worldX) * step) / way;
    const dy = ((y - this.worldY) * step) / way;
    if (!this.mXSpd && !this.mYSpd) [this.mXSpd, this.mYSpd] = [dx / ms, dy / ms];
    this.SetPos(this.worldX + dx, this.worldY + dy);
    if (this.DoRotation()) this.curAction.Rotate2(dx, dy);
  }

  DoCheckHit(): void {
    if (this.hitDelay) this.arrivedAt ??= this.passed;
    else this.RelHitTarget();
  }

  RelHitTarget(): void {
    this.arrivedAt = undefined;
    this.isHit = true;
    if (this.roleOwner) {
      this.OnHitTarget();
      if (this.isUnFocusing) this.OnUnFocusTarget();
    }
    if (this.isDone()) this.ToRelease();
  }

  ToRelease(): void {
    this.Release();
  }

  override Release(): void {
    this.speed = SPEED;
    this.xOff = this.yOff = 0;
    this.isUnFocusing = false;
    super.Release();
  }
}
