import { BattleFunc } from '#game/battle/role/BattleFunc';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import type { DisplayObject } from '#platform/display/DisplayObject';
import { Tween } from '#platform/tween/Tween';

/** The alphas of a fade, and the times between them. */
export interface FadeParam {
  ba: number;
  ma: number;
  ea: number;
  /** Milliseconds to `ma`, at `ma`, and to `ea`. */
  t1: number;
  t2: number;
  t3: number;
  cb?: () => void;
}

export interface ScaleParam {
  scaleBeg: number;
  scaleEnd: number;
  time: number;
}

/** The animation rate at a battle speed. */
const rateAt = (index: number): number | undefined => ZX_GLOBAL.GetSwtSpdInfoByIndex(index)?.[4];

/** A time at the chosen battle speed: the higher that is, the shorter the time. */
function scaled(ms: number): number {
  const chosen = rateAt(BattleFunc.getBtlFR_STD_Index());
  const first = rateAt(1);
  return chosen && first ? Math.floor((ms / chosen) * first) : ms;
}

/** Changes of effects on the map. They are as fast as the animations around them. */
export const EffectFunc = {
  PlayFade(target: DisplayObject, { ba, ma, ea, t1, t2, t3, cb }: FadeParam): void {
    const tween = Tween.get(target).set({ alpha: ba }).to({ alpha: ma }, scaled(t1)).wait(scaled(t2)).to({ alpha: ea }, scaled(t3));
    if (cb) tween.call(cb);
  },

  /** Grows or shrinks. Both values are factors of the current scale. */
  PlayScale(target: DisplayObject, { scaleBeg, scaleEnd, time }: ScaleParam): void {
    const { scaleX: x, scaleY: y } = target;
    Tween.get(target)
      .set({ scaleX: x * scaleBeg, scaleY: y * scaleBeg })
      .to({ scaleX: x * scaleEnd, scaleY: y * scaleEnd }, scaled(time));
  },

  /** Moves by x and y pixels within the given milliseconds. */
  PlayMove(target: DisplayObject, way: readonly number[]): void {
    if (way.length !== 3) return;
    const [dx, dy, time] = way;
    Tween.get(target).to({ x: target.x + dx, y: target.y + dy }, scaled(time || 0));
  },
};
