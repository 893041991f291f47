import { DataAsyncMgr, type IDataAsync } from '#core/res/DataAsyncMgr';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { Bitmap } from '#platform/display/Bitmap';
import type { Texture } from '#platform/display/Texture';
import { BitmapFont } from '#platform/resource/BitmapFont';
import { resources } from '#platform/resource/ResourceManager';

/** Equal letters of the same type have the same key. */
export const letterKey = (num: string, type: number): string => `${num}_${type}`;

/** One letter of a floating number. */
export class ZXDigital extends Bitmap implements IDataAsync {
  /** The place of the letter in the number. */
  index = 0;
  /** The number that it belongs to. It is told when the picture arrives late. */
  listener?: { OnResGet(): void };
  private num = '';
  private type = 0;

  /** The letter's picture in the font of its type; undefined while that is not loaded. */
  static getNumTexture(type: number, num: string): Texture | undefined {
    return resources.get(ZX_GLOBAL.GetDamageFnt(type).fnt, BitmapFont)?.glyph(num)?.texture;
  }

  /** Returns whether the picture is there. */
  setNum(num: string, type: number): boolean {
    this.num = num;
    this.type = type;
    this.texture = ZXDigital.getNumTexture(type, num);
    if (!this.texture) DataAsyncMgr.Ins.GetRes(ZX_GLOBAL.GetDamageFnt(type).fnt, this);
    return !!this.texture;
  }

  getNum(): string {
    return this.num;
  }

  getName(): string {
    return letterKey(this.num, this.type);
  }

  OnRCLoadedAsync(font: unknown): void {
    this.setTexture(!!font);
  }

  setTexture(isLoaded: boolean): void {
    if (!isLoaded || this.texture) return;
    this.texture = ZXDigital.getNumTexture(this.type, this.num);
    this.listener?.OnResGet();
  }

  setIndex(index: number): void {
    this.index = index;
  }

  setPos(x: number, y: number): void {
    this.x = x;
    this.y = y;
  }

  /** 0 without a picture. */
  getWidth(): number {
    return this.width * this.scaleX;
  }

  getHeight(): number {
    return this.height * this.scaleY;
  }

  reset(): void {
    this.listener = undefined;
    this.alpha = this.scaleX = this.scaleY = 1;
    this.setPos(0, 0);
  }
}
