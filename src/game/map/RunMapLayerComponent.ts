import { DataAsyncMgr } from '#core/res/DataAsyncMgr';
import { getScreenHeight, getScreenWidth } from '#core/scene/screenSize';
import { Bitmap } from '#platform/display/Bitmap';
import { DisplayObject } from '#platform/display/DisplayObject';
import { Texture } from '#platform/display/Texture';
import { resources } from '#platform/resource/ResourceManager';
import { WorldInfoMgr } from './WorldInfoMgr';

/** How many pixels off the screen a tile has to be before it moves to the other end. */
const MARGIN = 50;

/** One strip of the running ground: a picture that is repeated side by side. Each strip scrolls at its own speed. */
export class RunMapLayerComponent extends DisplayObject {
  private mRc = '';
  private mParent?: DisplayObject;
  private mScrollRate = 1;
  /** Pixels between the lower edges of the screen and of the strip. */
  private mOffB = 0;
  /** By how many pixels it has scrolled. */
  private mOffX = 0;
  /** Width of a tile; 0 without a picture. */
  private mW = 0;

  constructor() {
    super();
    this.touchEnabled = this.touchChildren = false;
    this.width = this.height = 0;
  }

  SetInfo(parent: DisplayObject, rate: number, offB: number): void {
    this.mParent = parent;
    this.mScrollRate = rate;
    this.mOffB = offB;
  }

  SetRC(key: string): void {
    this.mRc = key;
  }

  GetRC(): string {
    return this.mRc;
  }

  /** A strip whose picture does not exist is not shown. */
  Load(): void {
    if (!this.mParent || !this.mRc || !resources.has(this.mRc)) {
      this.parent?.removeChild(this);
      return;
    }
    this.mParent.addChild(this);
    const picture = resources.get(this.mRc, Texture);
    if (picture) this.LayTiles(picture);
    else DataAsyncMgr.Ins.GetRes(this.mRc, this);
  }

  OnRCLoadedAsync(picture: unknown, key: string): void {
    // The strip may need another picture by now.
    if (key !== this.mRc) return;
    if (picture instanceof Texture) this.LayTiles(picture);
    else if (this.mParent && this.parent === this.mParent) this.Release();
  }

  Release(): void {
    this.parent?.removeChild(this);
    this.removeChildren();
    this.mRc = '';
    this.mParent = undefined;
    this.mScrollRate = 1;
    this.mOffB = this.mOffX = this.mW = 0;
  }

  /** Lays as many tiles as cover the screen from the current scroll position. */
  LayTiles(picture = this.tiles[0]?.texture): void {
    if (!picture) return;
    this.mW = picture.width;
    const count = Math.ceil((getScreenWidth() + MARGIN) / this.mW) + 1;
    while (this.numChildren > count) this.removeChildAt(this.numChildren - 1);
    while (this.numChildren < count) this.addChild(new Bitmap());
    for (const [i, tile] of this.tiles.entries()) {
      tile.texture = picture;
      tile.anchorOffsetY = tile.height;
      tile.x = (this.mOffX % this.mW) + i * this.mW;
      tile.y = getScreenHeight() - this.mOffB;
    }
  }

  AddOffX(dx: number): void {
    const { tiles, mW: width } = this;
    if (!tiles.length || !width) return;
    const step = dx * this.mScrollRate;
    this.mOffX += step;
    const left = WorldInfoMgr.Ins.WorldToScr_X(tiles[0].x);
    const last = tiles[tiles.length - 1];
    if (left > 0 || WorldInfoMgr.Ins.WorldToScr_X(last.x) + width < getScreenWidth()) {
      this.LayTiles();
      return;
    }
    if (left + width + MARGIN <= 0) {
      tiles[0].x = last.x + last.width;
      this.addChild(tiles[0]);
    }
    for (const tile of tiles) tile.x += step;
  }

  private get tiles(): readonly Bitmap[] {
    return this.children as readonly Bitmap[];
  }
}
