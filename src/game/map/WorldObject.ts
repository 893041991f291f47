import type { ICacheAble } from '#core/base/CacheMgr';
import type { IUpdate } from '#core/base/RhythmMgr';
import { DisplayObject } from '#platform/display/DisplayObject';
import { Rect } from './Rect';
import { WorldInfoMgr } from './WorldInfoMgr';
import { worldObjects } from './worldObjects';

export interface ILoad {
  Load(): void;
  Release(): void;
}

/** An object in the world. Its position is the point at its feet. It is updated from `Load` until `Release`. */
export class WorldObject extends DisplayObject implements ILoad, IUpdate, ICacheAble {
  /** The speed of its animations. The layer to which it is added sets it. */
  frameRateSTD = 1;
  /** Its position and size in the world. */
  readonly rectObj = new Rect();
  /** Whether it is an effect. Effects have their own battle speed. */
  readonly isEffect: boolean = false;

  get worldX(): number {
    return this.x;
  }

  get worldY(): number {
    return this.y;
  }

  /** The x position of its centre. */
  get worldCX(): number {
    return this.worldX;
  }

  get worldCY(): number {
    return this.worldY - Math.floor(Math.trunc(this.rectObj.height) / 2);
  }

  get scrX(): number {
    return WorldInfoMgr.Ins.WorldToScr_X(this.worldX);
  }

  get scrY(): number {
    return WorldInfoMgr.Ins.WorldToScr_Y(this.worldY);
  }

  get ID(): number {
    return this.hashCode;
  }

  UpdFRateSTD(rate: number): void {
    this.frameRateSTD = rate;
    this.OnFRateSTD();
  }

  GetFrameRateSTD(): number {
    return this.frameRateSTD;
  }

  OnFRateSTD(): void {}

  CAOnRelease(): void {}

  Load(): void {
    worldObjects.register(this);
  }

  Release(): void {
    worldObjects.unregister(this);
  }

  OnUpdateFR(dt: number): void {
    this.OnUpdate(Math.trunc(dt * this.frameRateSTD));
  }

  /** `_dt`: milliseconds of real time. Objects that follow the battle speed convert it themselves. */
  OnUpdate(_dt: number): void {}

  ResetRect(x: number, y: number, width: number, height: number): void {
    this.rectObj.Reset(x, y, width, height);
    this.OnUpdateScrPos();
  }

  OnUpdateScrPos(): void {}

  SetPos(x: number, y: number): void {
    this.rectObj.SetX(x, 1);
    this.rectObj.SetY(y, 2);
    this.x = x;
    this.y = y;
    this.OnUpdateScrPos();
  }

  /** Whether it stands in front of the other one. */
  ZOrderUp(other: WorldObject): boolean {
    return this.worldY > other.worldY;
  }
}
