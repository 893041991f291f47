import type { Point } from '#core/base/geometry';
import { DataAsyncMgr } from '#core/res/DataAsyncMgr';
import { getScreenHeight, getScreenWidth } from '#core/scene/screenSize';
import { ZXScrObserver } from '#core/scene/ZXScrObserver';
import { Bitmap } from '#platform/display/Bitmap';
import type { Rectangle } from '#platform/display/geometry';
import { Texture } from '#platform/display/Texture';
import { resources } from '#platform/resource/ResourceManager';
import { Config } from './Config';
import { MapType } from './ground';
import { MapLayerName } from './MapLayerName';
import { MapLayers } from './MapLayers';
import { WorldObject } from './WorldObject';

/** A ground below everything else on the map. */
export class MapLayer extends WorldObject {
  /** The key of its picture. */
  protected srcMap = '';

  get MapType(): MapType {
    return MapType.none;
  }

  Inited(): boolean {
    return true;
  }

  Create(picture: string): boolean {
    this.srcMap = picture;
    return true;
  }

  /** The ground that was loaded last covers the other one. */
  override Load(): void {
    super.Load();
    MapLayers.Ins.GetLayer(MapLayerName.Groud).addChild(this);
    ZXScrObserver.addEventListener(ZXScrObserver.SIZE_CHG, this.OnSizeChg, this);
  }

  override Release(): void {
    this.srcMap = '';
    this.parent?.removeChild(this);
    ZXScrObserver.removeEventListener(ZXScrObserver.SIZE_CHG, this.OnSizeChg, this);
    super.Release();
  }

  Show(visible: boolean): void {
    this.visible = visible;
  }

  OnSizeChg(): void {}

  protected fillScreen(): void {
    this.width = getScreenWidth();
    this.height = getScreenHeight();
  }

  AddOffX(_dx: number): void {}

  /** Called when the camera has moved. */
  UpdateViewRect(_rect: Rectangle): void {}

  /** Finds a way around obstacles. No ground has any, so there is none. */
  GetPathPt(out: Point[], _fromX: number, _fromY: number, _toX: number, _toY: number): boolean {
    out.length = 0;
    return false;
  }

  // ---- its picture

  HasLoaded(picture: string): boolean {
    return !!resources.get(picture);
  }

  /** The picture, or the default one until it has loaded. */
  GetMapTexture(picture: string): Texture | undefined {
    if (!picture) return undefined;
    const texture = resources.get(picture, Texture);
    if (texture) return texture;
    DataAsyncMgr.Ins.GetRes(picture, this);
    return resources.get(Config.DefaultMapRes, Texture);
  }

  OnRCLoadedAsync(resource: unknown, key: string): void {
    this.ReloadSuc(resource, key);
  }

  /** Called when a picture has loaded. Shows the one that is wanted by now. */
  ReloadSuc(data: unknown, _picture: string): boolean {
    if (!data || !this.srcMap) return false;
    this.UpdateSrcMap(this.srcMap);
    return true;
  }

  UpdateSrcMap(picture: string): boolean {
    this.srcMap = picture;
    if (this.numChildren) {
      const texture = this.GetMapTexture(picture);
      for (const tile of this.children) if (tile instanceof Bitmap) tile.texture = texture;
    } else {
      this.Create(picture);
      this.Load();
    }
    return true;
  }
}
