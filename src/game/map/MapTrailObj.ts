import { CacheMgr } from '#core/base/CacheMgr';
import { Bitmap } from '#platform/display/Bitmap';
import type { Texture } from '#platform/display/Texture';
import { MapLayerName } from './MapLayerName';
import { MapLayers } from './MapLayers';
import { WorldObject } from './WorldObject';

const FADE_MS = 300;

/** An image that a role has left behind. It fades by itself. */
export class MapTrailObj extends WorldObject {
  private readonly picture = this.addChild(new Bitmap());
  private opacity = 1;
  private stay = 0;
  private fade = FADE_MS;
  private passed = 0;

  /** `offX` and `offY` are the point of the picture that is placed at `x` and `y`. */
  Create(texture: Texture, offX: number, offY: number, alpha: number, stay: number, fade: number, x: number, y: number): void {
    this.picture.texture = texture;
    this.picture.anchorOffsetX = offX;
    this.picture.anchorOffsetY = offY;
    this.alpha = this.opacity = alpha;
    this.stay = stay;
    this.fade = fade || FADE_MS;
    this.passed = 0;
    this.SetPos(x, y);
  }

  override Load(): void {
    super.Load();
    MapLayers.Ins.GetLayer(MapLayerName.Ground_Fade).addChild(this);
  }

  override OnUpdate(dt: number): void {
    this.passed += dt;
    const left = 1 - Math.max(0, this.passed - this.stay) / this.fade;
    if (left > 0) this.alpha = this.opacity * left;
    else this.Release();
  }

  override Release(): void {
    this.parent?.removeChild(this);
    this.picture.texture = undefined;
    super.Release();
    CacheMgr.Ins.Delete(this);
  }
}
