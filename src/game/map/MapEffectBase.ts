import { AniType } from '#core/anim/ZXAnimation';
import { CacheMgr } from '#core/base/CacheMgr';
import { clearTimeOut, setTimeOut } from '#platform/time/Ticker';
import { above } from './above';
import { hasAnimation } from './animations';
import type { GameEftParam } from './GameEftParam';
import { MapObject } from './MapObject';

/** An effect that is left out ends after this time. */
const LEFT_OUT_MS = 100;

export interface IMapEffectObjEnd {
  /** Called when the effect has ended and is back in its pool. */
  onMapEffectObjEnd(effect: MapEffectBase): void;
}

/**
 * An animation at a point of the map. It comes from the pool, and returns to it when it has played.
 *
 * ```ts
 * const spark = CacheMgr.Ins.New(MapFrontEffect);
 * spark.Create(tmpGameEft.get().SetTag('hit').SetPosX(x).SetPosY(y).SetSX(1).SetSY(1));
 * spark.Load();
 * ```
 */
export abstract class MapEffectBase extends MapObject {
  override readonly isEffect = true;
  /** Whether nothing is shown, because the device is slow or there is no such effect. Its end is still reported. */
  private isLeftOut = false;
  /** Ends an effect that is left out; 0 for none. */
  private timer = 0;
  private listener?: IMapEffectObjEnd;

  Create(param: GameEftParam): boolean {
    const isUnwanted = !param.LowFrameDoLoad && above().LowFrameMgr.Ins.IsLow;
    this.isLeftOut = isUnwanted || !this.SetAction(param.Tag, param.Times);
    if (isUnwanted) return true;
    const { curAction: ani } = this;
    ani.x = ani.y = 0;
    ani.scaleX = param.SX;
    ani.scaleY = param.SY;
    ani.Rotation = param.Rotation;
    this.SetPos(param.PosX, param.PosY);
    return true;
  }

  override Load(): void {
    if (!this.isLeftOut) {
      super.Load();
      this.join();
    } else this.timer ||= setTimeOut(this.Release, this, LEFT_OUT_MS);
  }

  /** Adds the effect to its layer. */
  protected abstract join(): void;

  SetCBObj(listener: IMapEffectObjEnd | undefined): void {
    this.listener = listener;
  }

  /** An effect has the name of its files. In a skeleton, the action has that name as well. */
  override SetSeqAction(tag: string): boolean {
    if (!hasAnimation(tag)) return false;
    this.PreSetSeqActionChgType(tag);
    return this.curAction.SetAction(tag, this.curAction.GetType() === AniType.bones ? tag : '');
  }

  override OnActionEnd(): void {
    super.OnActionEnd();
    this.played();
  }

  protected played(): void {
    this.Release();
  }

  override Release(): void {
    this.parent?.removeChild(this);
    super.Release();
    if (this.timer) clearTimeOut(this.timer);
    this.timer = 0;
    const { listener } = this;
    this.listener = undefined;
    CacheMgr.Ins.Delete(this);
    listener?.onMapEffectObjEnd(this);
  }

  override CAOnRelease(): void {
    this.Scale = 1;
    this.alpha = 1;
  }
}
