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

/** A ground that everything else stands on. */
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

  /** The ground that is loaded last covers the other. */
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

  /** Called when another part of the world has come into view. */
  UpdateViewRect(_rect: Rectangle): void {}

  /** Ways round what stands on the ground; nothing does. */
  GetPathPt(out: Point[], _fromX: number, _fromY: number, _toX: number, _toY: number): boolean {
    out.length = 0;
    return false;
  }

  // ---- its picture

  HasLoaded(picture: string): boolean {
    return !!resources.get(picture);
  }

  /** The picture, or the one that stands in until it is there. */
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

  /** A picture has come in late; what is shown is the one that is wanted by now. */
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
