import { DegreeWithY } from '#core/base/geometry';
import { DataAsyncMgr } from '#core/res/DataAsyncMgr';
import type { DisplayObject } from '#platform/display/DisplayObject';
import { onReset } from '#platform/reset';
import { GetTime } from '#platform/time/clock';

/** The next id for animations of both kinds. */
const ids = { int_ID: 1 };
onReset(() => {
  ids.int_ID = 1;
});

/** Files that load within this time do not count as late. */
const GRACE_MS = 150;

// biome-ignore lint/suspicious/noExplicitAny: the form that the language asks of a class made from another one
type Class<T> = new (...args: any[]) => T;

/** The common part of both kinds of animations. It extends the display object that draws the animation. */
export function AniObject<B extends Class<DisplayObject>>(Base: B) {
  abstract class Ani extends Base {
    OX = 0;
    OY = 0;
    Tag = '';
    ANI_ID = 0;

    protected dataStr = '';
    protected extStr = '';
    protected _frameRateSTD = 1;
    /** The time of the last `GotoAndPlay`, and its number of plays. */
    protected _logTime = 0;
    protected _playTimes: number | undefined = 1;
    /** The frame at which the animation has stopped; -1 while it plays. */
    protected _stopFrame = -1;
    private _isWaitingForRes = false;
    private readonly awaited = new Set<string>();
    private awaitedSubImg = '';

    get DataStr(): string {
      return this.dataStr;
    }
    get ExtStr(): string {
      return this.extStr;
    }

    /** Shows the clip or skeleton of an action, or starts to load it. */
    protected abstract showAction(name: string, action: string, fallback: string, noWait: boolean, subImg: string): boolean;
    abstract Continue(): boolean;

    SetAction(name: string, action = '', fallback = '', noWait = false, subImg = ''): boolean {
      if (!name) return false;
      this.ClearOldAsync();
      this.dataStr = name;
      this.extStr = action;
      return this.showAction(name, action, fallback, noWait, subImg);
    }

    // ---- place and look

    get Rotation(): number {
      return this.rotation;
    }
    set Rotation(degrees: number) {
      this.rotation = degrees;
    }

    Rotate2(x: number, y: number): void {
      this.rotation = DegreeWithY(x, y);
    }

    SetPos(x: number, y: number): void {
      this.x = x + this.OX;
      this.y = y + this.OY;
    }

    SetScale(scale: number): void {
      this.scaleX = this.scaleX < 0 ? -scale : scale;
      this.scaleY = scale;
    }

    RefreshID(): number {
      this.ANI_ID = ids.int_ID;
      ids.int_ID = Math.max(1, ids.int_ID + 1);
      return this.ANI_ID;
    }

    /** Resets all properties, including changes by a former user such as hiding the animation. */
    Reset(): void {
      this.OX = this.OY = this.ANI_ID = this._logTime = 0;
      this.x = this.y = this.rotation = 0;
      this.alpha = this.scaleX = this.scaleY = this._playTimes = this._frameRateSTD = 1;
      this.visible = true;
      this.colorMatrix = this.mask = undefined;
      this.Tag = '';
      this._stopFrame = -1;
      this.ClearOldAsync();
      this.removeAllEventListeners();
    }

    /** Removes listeners and stops waiting for files, so that nothing happens to the animation in the pool. */
    CAOnRelease(): void {
      this.ClearOldAsync();
      this.removeAllEventListeners();
      this.x = this.y = 0;
    }

    // ---- playing

    protected logPlay(times: number | undefined): void {
      this._playTimes = times;
      this._logTime = GetTime();
      this._stopFrame = -1;
    }

    /** How many milliseconds the animation would have played by now. */
    protected get elapsed(): number {
      return Math.max(0, GetTime() - this._logTime - GRACE_MS);
    }

    // ---- files that are missing

    get IsWaitingForRes(): boolean {
      return this.awaited.size > 0;
    }

    /** Stays true if the last file could not be loaded. The animation never ends then. */
    protected get isMarkedWaiting(): boolean {
      return this._isWaitingForRes;
    }

    /** Loads files in the background and continues when they have arrived. Empty keys are ignored. */
    LoadResAsync(json: string, img: string, subImg = '', bin = ''): void {
      this.ClearOldAsync();
      this.awaitedSubImg = subImg;
      this._isWaitingForRes = true;
      const missing = [json, img, bin].filter((key) => key);
      for (const key of missing) this.awaited.add(key);
      for (const key of missing) if (this.awaited.has(key)) DataAsyncMgr.Ins.GetRes(key, this);
    }

    OnRCLoadedAsync(resource: unknown, key: string): void {
      if (!this.awaited.delete(key) || !resource || this.awaited.size > 0) return;
      this._isWaitingForRes = false;
      this.showAction(this.dataStr, this.extStr, '', true, this.awaitedSubImg);
      this.Continue();
    }

    ClearOldAsync(): void {
      for (const key of this.awaited) DataAsyncMgr.Ins.DelCBObj(key, this);
      this.awaited.clear();
      this.awaitedSubImg = '';
      this._isWaitingForRes = false;
    }
  }
  return Ani;
}
