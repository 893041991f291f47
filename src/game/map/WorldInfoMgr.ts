import { singleton } from '#core/host/singleton';
import { ScrHToMGH, ScrToMGScr_X, ScrToMGScr_Y, ScrWToMGW } from '#core/scene/miniGameScreen';
import { ZXScreenAdapter } from '#core/scene/ZXScreenAdapter';
import { ZXScrObserver } from '#core/scene/ZXScrObserver';
import type { DisplayObject } from '#platform/display/DisplayObject';
import { Point, type PointLike } from '#platform/display/geometry';
import type { Stage } from '#platform/display/Stage';
import { EventDispatcher } from '#platform/events/EventDispatcher';
import { Config } from './Config';
import { Rect } from './Rect';

/** The events of the camera. */
export const WorldEvent = {
  ON_CAMERA_UPDATE: 'world_camera_upd',
  ON_SCALE_CHG: 'world_scale_chg',
} as const;

/** Smaller differences do not count. */
const EPSILON = 0.01;
const isNear = (a: PointLike, x: number, y: number): boolean => Math.abs(a.x - x) < EPSILON && Math.abs(a.y - y) < EPSILON;

/** In an endless world `high` is not a number, and so does not limit the value. */
function keepWithin(value: number, low: number, high: number): number {
  if (value < low) return low;
  return Math.min(value, Number.isNaN(high) ? value : high);
}

const halfOf = (size: number): number => Math.floor(Math.trunc(size) / 2);

/**
 * The camera: which part of the world is shown. World coordinates are those of the map's display container;
 * screen coordinates count from the top left corner of the stage.
 */
export class WorldInfoMgr extends EventDispatcher {
  static get Ins(): WorldInfoMgr {
    return singleton(this);
  }

  stage?: Stage;
  /** The map's display container. `MapMgr` sets it. */
  MapLayer?: DisplayObject;
  /** Bounds of the camera. */
  readonly worldRect = new Rect();
  private readonly cameraRect = new Rect();
  private readonly cameraRectFin = new Rect();
  /** The camera's position when the listeners were last told. All conversions use it. */
  private readonly lazyShowPt = new Point();
  /** The offset of a shake, in screen pixels. */
  private readonly shakeOffPoint = new Point();
  private readonly cameraOffY = -Config.CAMERA_OFFY || 0;
  private gameScale: number = Config.MAP_DEF_SCALE;
  private preScale: number = Config.MAP_DEF_SCALE;

  Init(stage: Stage): boolean {
    this.stage = stage;
    this.InitWorldRect();
    this.ResetCamera(false);
    ZXScrObserver.addEventListener(ZXScrObserver.SIZE_CHG, this.OnSizeChg, this);
    return true;
  }

  private OnSizeChg(): void {
    this.InitWorldRect();
    this.ResetCamera(true);
  }

  // ---- the world

  /** Makes the world endless, unless it has bounds. */
  InitWorldRect(): void {
    const { POSITIVE_INFINITY: endless } = Number;
    if (this.worldRect.isEmpty) this.worldRect.setTo(-endless, -endless, endless, endless);
  }

  SetWorldRect(x: number, y: number, width: number, height: number): void {
    this.worldRect.setTo(x, y, width, height);
  }

  GetWorldRect(): Rect {
    return this.worldRect;
  }

  IsPtInWorld(x: number, y: number): boolean {
    return this.worldRect.contains(x, y);
  }

  // ---- the camera

  /** Places the camera's top left corner, within the world. `force` tells the listeners even if nothing has changed. */
  SetCameraPos(x: number, y: number, force = false): void {
    const { worldRect: world, cameraRect: camera } = this;
    const cx = keepWithin(x, world.x, world.right - camera.width);
    const cy = keepWithin(y, world.y, world.bottom - camera.height);
    if (!force && isNear(camera, cx, cy)) return;
    camera.x = cx;
    camera.y = cy;
    this.publish(force);
  }

  /** Moves the camera so that its middle is at this point. */
  SetCameraPosC(cx: number, cy: number, force = false): void {
    this.SetCameraPos(cx - halfOf(this.CameraW), cy - halfOf(this.CameraH) + Config.CAMERA_CENTER_OFF_H, force);
  }

  /** Puts the camera on whole units, for pictures that must not blur. */
  FixedCamera(): void {
    const { cameraRect: camera } = this;
    camera.x = Math.trunc(camera.x);
    camera.y = Math.trunc(camera.y);
    this.publish();
  }

  private publish(force = false): void {
    const { x } = this.cameraRect;
    const y = this.cameraRect.y + this.cameraOffY;
    if (!force && isNear(this.lazyShowPt, x, y)) return;
    this.lazyShowPt.setTo(x, y);
    this.emit(WorldEvent.ON_CAMERA_UPDATE);
  }

  /** Fits the camera to the stage. With `reposition` it is also moved back into the world, if it is outside by now. */
  ResetCamera(reposition: boolean): void {
    const size = ZXScreenAdapter.Ins.sizeObj;
    const width = size?.stageWidth || Config.GAME_W;
    const height = (size?.stageHeight ?? 0) - Config.CAMERA_OFF_H || Config.CAMERA_DEF_H;
    const { cameraRect: camera, gameScale: scale } = this;
    camera.SetW(width / scale, 1);
    camera.SetH(height / scale, 1);
    if (reposition) this.SetCameraPos(camera.x, camera.y, true);
  }

  SetShakeOffset(x: number, y: number): void {
    if (isNear(this.shakeOffPoint, x, y)) return;
    this.shakeOffPoint.setTo(x, y);
    this.emit(WorldEvent.ON_CAMERA_UPDATE);
  }

  GetCameraRect(): Rect {
    return this.cameraRect;
  }

  /** The visible part of the world, with the current shake and a little more on every side. Every call returns the same object. */
  GetCameraRectFin(): Rect {
    const { cameraRect: c, shakeOffPoint: k } = this;
    this.cameraRectFin.setTo(c.x + k.x - 1, c.y + k.y - 1, c.width + 2, c.height + 2);
    return this.cameraRectFin;
  }

  get CameraW(): number {
    return this.cameraRect.width;
  }

  get CameraH(): number {
    return this.cameraRect.height;
  }

  // ---- scale

  UpdScale(scale: number): void {
    this.preScale = this.gameScale;
    this.gameScale = scale;
    if (this.MapLayer) this.MapLayer.scaleX = this.MapLayer.scaleY = scale;
    this.ResetCamera(true);
    this.emit(WorldEvent.ON_SCALE_CHG);
  }

  GetScale(): number {
    return this.gameScale;
  }

  GetPreScale(): number {
    return this.preScale;
  }

  // ---- conversions

  WorldToScr_X(x: number): number {
    return x * this.gameScale - (this.lazyShowPt.x * this.gameScale + this.shakeOffPoint.x);
  }

  WorldToScr_Y(y: number): number {
    return y * this.gameScale - (this.lazyShowPt.y * this.gameScale + this.shakeOffPoint.y);
  }

  ScrToWorld_X(x: number): number {
    return (this.lazyShowPt.x * this.gameScale + this.shakeOffPoint.x + x) / this.gameScale;
  }

  ScrToWorld_Y(y: number): number {
    return (this.lazyShowPt.y * this.gameScale + this.shakeOffPoint.y + y) / this.gameScale;
  }

  /** Rounded to whole units. */
  StageToWorld_X(x: number): number {
    return Math.trunc(this.ScrToWorld_X(x) + 0.5);
  }

  StageToWorld_Y(y: number): number {
    return Math.trunc(this.ScrToWorld_Y(y) + 0.5);
  }

  /** Converts from the camera's coordinates. */
  CmToWorld_X(x: number): number {
    return (this.cameraRect.x + this.shakeOffPoint.x + x) * this.gameScale;
  }

  CmToWorld_Y(y: number): number {
    return (this.cameraRect.y + this.shakeOffPoint.y + y) * this.gameScale;
  }

  ScreenToWorld_W(width: number): number {
    return width / this.gameScale;
  }

  ScreenToWorld_H(height: number): number {
    return height / this.gameScale;
  }

  /** Converts to the pixels in which a mini-game host places its own buttons. */
  ScrToMGScr_X(x: number): number {
    return ScrToMGScr_X(x);
  }

  ScrToMGScr_Y(y: number): number {
    return ScrToMGScr_Y(y);
  }

  ScrWToMGW(width: number): number {
    return ScrWToMGW(width);
  }

  ScrHToMGH(height: number): number {
    return ScrHToMGH(height);
  }
}
