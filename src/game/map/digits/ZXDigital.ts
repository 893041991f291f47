import type { ICacheAble } from '#core/base/CacheMgr';
import { DataAsyncMgr } from '#core/res/DataAsyncMgr';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { Bitmap } from '#platform/display/Bitmap';
import type { Texture } from '#platform/display/Texture';
import { BitmapFont } from '#platform/resource/BitmapFont';
import { resources } from '#platform/resource/ResourceManager';

/** One letter of a floating number. */
export class ZXDigital extends Bitmap implements ICacheAble {
  num = '';
  type = 0;
  /** Called when the picture has arrived late. */
  onArrived?: () => void;

  /** Answers whether the picture is there. */
  setNum(num: string, type: number): boolean {
    this.num = num;
    this.type = type;
    this.texture = ZXDigital.getNumTexture(type, num);
    if (!this.texture) DataAsyncMgr.Ins.GetRes(ZX_GLOBAL.GetDamageFnt(type).fnt, this);
    return !!this.texture;
  }

  OnRCLoadedAsync(font: unknown): void {
    if (!font || this.texture) return;
    this.texture = ZXDigital.getNumTexture(this.type, this.num);
    this.onArrived?.();
  }

  /** The letter's picture in the font of its kind. */
  static getNumTexture(type: number, num: string): Texture | undefined {
    return resources.get(ZX_GLOBAL.GetDamageFnt(type).fnt, BitmapFont)?.glyph(num)?.texture;
  }

  CAOnRelease(): void {
    DataAsyncMgr.Ins.DelCBObj(ZX_GLOBAL.GetDamageFnt(this.type).fnt, this);
    this.onArrived = undefined;
    this.texture = undefined;
  }
}
