import type { Point } from '#core/base/geometry';
import { type IUpdate, RhythmMgr } from '#core/base/RhythmMgr';
import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { BattleFunc } from '#game/battle/role/BattleFunc';
import { DisplayObject } from '#platform/display/DisplayObject';
import type { Rectangle } from '#platform/display/geometry';
import { Evt } from '#wire/Evt';
import { CameraShakeInfo } from './CameraShakeInfo';
import { Config } from './Config';
import { ground, MapType } from './ground';
import { MapLayerBattleMap } from './MapLayerBattleMap';
import { MapLayerName } from './MapLayerName';
import { MapLayerRunMap } from './MapLayerRunMap';
import { MapLayers } from './MapLayers';
import { sortByDepth } from './sortByDepth';
import { WorldInfoMgr } from './WorldInfoMgr';
import { worldObjects } from './worldObjects';

const SORT_MS = 500;
const SORTED_LAYERS = [MapLayerName.Ground_BaseObj, MapLayerName.GroundObj];

/** The map: its layers, the ground below them, and the updates of everything on it. */
export class MapMgr extends DisplayObject implements IUpdate {
  static get Ins(): MapMgr {
    return singleton(this);
  }

  private readonly runGroundLayer = new MapLayerRunMap();
  private readonly battleGroundLayer = new MapLayerBattleMap();
  private readonly shakeData: CameraShakeInfo[] = [];
  private logUpdateObjOrder = 0;
  /** Whether the camera has moved since the grounds were updated. */
  private needUpdRegion = false;

  Init(): boolean {
    RhythmMgr.Ins.Register(this);
    this.y = Config.CAMERA_OFFY;
    WorldInfoMgr.Ins.MapLayer = this;
    Observer.addEventListener(Evt.relogin, this.ReloginClearData, this);
    return true;
  }

  private ReloginClearData(): void {
    ground.type = MapType.none;
    this.battleGroundLayer.Release();
    this.runGroundLayer.Release();
  }

  // ---- the ground

  GetMapType(): MapType {
    return ground.type;
  }

  GetCurMapLayer(): MapLayerRunMap | MapLayerBattleMap | undefined {
    return [this.runGroundLayer, this.battleGroundLayer].find((layer) => layer.MapType === ground.type);
  }

  /** The running ground, even while another one is shown. */
  get RunMapLayer(): MapLayerRunMap {
    return this.runGroundLayer;
  }

  CreateRunMap(picture: string): boolean {
    if (ground.type === MapType.battle) this.battleGroundLayer.Show(false);
    ground.type = MapType.run;
    this.runGroundLayer.Create(picture);
    this.runGroundLayer.Load();
    this.runGroundLayer.Show(true);
    MapLayers.Ins.GetLayer(MapLayerName.Ground_BaseObj).visible = true;
    Observer.dispatchEvent(Evt.runningGroundCreated);
    return true;
  }

  /** A battle without a picture of its own takes place on the running ground. */
  CreateBattleMap(picture: string): boolean {
    if (!picture) this.runGroundLayer.Show(true);
    else if (ground.type === MapType.run) this.runGroundLayer.Show(false);
    ground.type = MapType.battle;
    this.battleGroundLayer.Create(picture);
    this.battleGroundLayer.Load();
    this.battleGroundLayer.Show(true);
    if (picture) MapLayers.Ins.GetLayer(MapLayerName.Ground_BaseObj).visible = false;
    Observer.dispatchEvent(Evt.battleGroundCreated);
    return true;
  }

  /** Finds points of a way around obstacles. No ground has any. */
  GetPathPt(out: Point[], fromX: number, fromY: number, toX: number, toY: number): boolean {
    return this.GetCurMapLayer()?.GetPathPt(out, fromX, fromY, toX, toY) ?? false;
  }

  DestroyCurMap(): void {}

  /** Called when a window covers the screen, or when none does any more. */
  OnFullScrWndUpdate(_id: number): void {}

  // ---- what stands on it

  RegisterObj(object: IUpdate): void {
    worldObjects.register(object);
  }

  UnRegisterObj(object: IUpdate): void {
    worldObjects.unregister(object);
  }

  OnUpdate(dt: number): void {
    worldObjects.update(dt);
    this.updateGrounds();
    this.logUpdateObjOrder += dt;
    if (this.logUpdateObjOrder >= SORT_MS) {
      this.logUpdateObjOrder = 0;
      for (const name of SORTED_LAYERS) sortByDepth(MapLayers.Ins.GetLayer(name));
    }
    this.shake(dt * BattleFunc.getFR_STD_TimePassRate());
  }

  // ---- the camera

  GetScrollRect(): Rectangle | undefined {
    return this.scrollRect;
  }

  OnCameraUpdate(): void {
    this.scrollRect = WorldInfoMgr.Ins.GetCameraRectFin();
    this.needUpdRegion = true;
  }

  private updateGrounds(): void {
    if (!this.needUpdRegion) return;
    this.needUpdRegion = false;
    for (const layer of [this.battleGroundLayer, this.runGroundLayer])
      if (layer.visible && layer.parent && this.scrollRect) layer.UpdateViewRect(this.scrollRect);
  }

  /** Shakes the screen for a time, in addition to the shakes that have not ended. Times are battle time. */
  ShakeScr(ampX: number, ampY: number, period: number, showTime: number): void {
    if (period > 0) this.shakeData.push(new CameraShakeInfo(ampX, ampY, period, showTime));
  }

  private shake(ms: number): void {
    if (!this.shakeData.length) return;
    let x = 0;
    let y = 0;
    for (let i = this.shakeData.length - 1; i >= 0; i--) {
      const shake = this.shakeData[i];
      const share = shake.step(ms);
      if (share === undefined) {
        this.shakeData.splice(i, 1);
        continue;
      }
      x += shake.CameraShakeX * share;
      y += shake.CameraShakeY * share;
    }
    WorldInfoMgr.Ins.SetShakeOffset(x, y);
  }
}
