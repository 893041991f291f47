/*
 * Covers the camera's view with one picture and fades it in from transparent together with the
 * GroundObj layer, whose alpha it drives. Create picks the picture, taking it from `resources` or
 * asking for an asynchronous load, and starts the fade through Load; OnUpdate then advances it.
 * UpdPos scales the picture once its texture is there, and again when the screen changes size.
 */
import { singleton } from '#core/host/singleton';
import { DataAsyncMgr } from '#core/res/DataAsyncMgr';
import { ZXScrObserver } from '#core/scene/ZXScrObserver';
import { Bitmap } from '#platform/display/Bitmap';
import { Texture } from '#platform/display/Texture';
import { resources } from '#platform/resource/ResourceManager';
import { MapLayerName } from './MapLayerName';
import { MapLayers } from './MapLayers';
import { WorldInfoMgr } from './WorldInfoMgr';
import { WorldObject } from './WorldObject';

const FADE_MS = 200;
/** By how many pixels the picture is larger than the screen on each side. */
const MARGIN = 20;

/** A picture over the whole view. It fades in together with the roles. */
export class MapMask extends WorldObject {
  static get Ins(): MapMask {
    return singleton(this);
  }

  private picture?: Bitmap;
  private key = '';
  /** For how long it has faded in; -1 when that is over. */
  private fadeTime = -1;

  Create(key: string): boolean {
    this.picture ??= this.addChild(new Bitmap());
    this.key = key;
    // The old picture goes first, so it is not shown while the new one loads or when the key is
    // empty.
    this.picture.texture = undefined;
    const loaded = key && resources.get(key, Texture);
    if (loaded) this.OnTextureLoad(loaded, key);
    else if (key) DataAsyncMgr.Ins.GetRes(key, this);
    this.UpdatePos();
    this.Load();
    return true;
  }

  override Load(): void {
    super.Load();
    this.fadeTime = 0;
    this.show(0);
    MapLayers.Ins.GetLayer(MapLayerName.Ground_FEft).addChild(this);
    ZXScrObserver.addEventListener(ZXScrObserver.SIZE_CHG, this.UpdPos, this);
  }

  override Release(): void {
    ZXScrObserver.removeEventListener(ZXScrObserver.SIZE_CHG, this.UpdPos, this);
    this.parent?.removeChild(this);
    super.Release();
  }

  OnRCLoadedAsync(picture: unknown, key: string): void {
    this.OnTextureLoad(picture, key);
  }

  /** Ignores a picture that is no longer wanted. */
  OnTextureLoad(picture: unknown, key: string): void {
    if (!this.picture || !(picture instanceof Texture) || key !== this.key) return;
    this.picture.texture = picture;
    this.UpdPos();
  }

  /** Stretches the picture over the view. */
  UpdPos(): void {
    const texture = this.picture?.texture;
    if (!this.picture || !texture) return;
    const { CameraW, CameraH } = WorldInfoMgr.Ins;
    // The larger ratio covers both axes without distortion: a 720 by 1280 camera and a 400 by 600
    // texture give max(760 / 400, 1320 / 600) = 2.2.
    const scale = Math.max((CameraW + 2 * MARGIN) / texture.width, (CameraH + 2 * MARGIN) / texture.height);
    this.picture.scaleX = this.picture.scaleY = scale;
    this.picture.x = this.picture.y = -MARGIN;
    this.UpdatePos();
  }

  UpdatePos(): void {
    this.SetPos(WorldInfoMgr.Ins.CmToWorld_X(0), WorldInfoMgr.Ins.CmToWorld_Y(0));
  }

  override OnUpdate(dt: number): void {
    if (this.fadeTime < 0) return;
    this.fadeTime += dt;
    this.show(Math.min(this.fadeTime / FADE_MS, 1));
    // Alpha is set before the fade ends, so a step past the limit still reaches 1: from 190 ms, a
    // dt of 30 gives 220 / 200, capped at 1, and then -1 stops further steps.
    if (this.fadeTime >= FADE_MS) this.fadeTime = -1;
  }

  private show(alpha: number): void {
    this.alpha = MapLayers.Ins.GetLayer(MapLayerName.GroundObj).alpha = alpha;
  }
}
