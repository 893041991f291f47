/*
 * Shows one bitmap as the ground and converts its place from screen to world coordinates. `place`
 * runs again after a change of picture or screen size, because the anchor depends on the picture's
 * height and the position on the screen.
 */
import { getScreenHeight, getScreenWidth } from '#core/scene/screenSize';
import { Bitmap } from '#platform/display/Bitmap';
import { MapType } from './ground';
import { MapLayer } from './MapLayer';
import { WorldInfoMgr } from './WorldInfoMgr';

/** The width of a battle's picture. */
const MAP_MAX_WIDTH = 970;

/** The ground of a battle: one picture, in the middle of the screen and down to its lower edge. */
export class MapLayerBattleMap extends MapLayer {
  private picture?: Bitmap;

  override get MapType(): MapType {
    return MapType.battle;
  }

  override Create(picture: string): boolean {
    super.Create(picture);
    WorldInfoMgr.Ins.FixedCamera();
    this.picture ??= this.addChild(new Bitmap());
    this.picture.texture = this.GetMapTexture(picture);
    this.place();
    this.SetPos(0, 0);
    return true;
  }

  private place(): void {
    if (!this.picture) return;
    this.picture.anchorOffsetY = this.picture.height;
    // A screen 600 wide gives (600 - 970) / 2 = -185, so 185 pixels are cut off on either side.
    this.picture.x = WorldInfoMgr.Ins.ScrToWorld_X((getScreenWidth() - MAP_MAX_WIDTH) / 2);
    this.picture.y = WorldInfoMgr.Ins.ScrToWorld_Y(getScreenHeight());
  }

  override UpdateSrcMap(picture: string): boolean {
    super.UpdateSrcMap(picture);
    this.place();
    return true;
  }

  override OnSizeChg(): void {
    super.OnSizeChg();
    this.place();
  }

  override Release(): void {
    super.Release();
    this.removeChildren();
    // Forgotten because it is no longer a child; the next `Create` then adds a new one.
    this.picture = undefined;
  }
}
