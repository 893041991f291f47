import { EffectFunc } from '#game/map/EffectFunc';
import type { DisplayObject } from '#platform/display/DisplayObject';

/** Lists of numbers from the records. A list that is too short has no effect. */
export interface Moving {
  readonly fade?: readonly number[];
  readonly grow?: readonly number[];
  readonly move?: readonly number[];
}

/** Multiplies the sizes in `grow`. A `side` of -1 mirrors `move`. */
export function scaled({ fade, grow, move }: Moving, growBy: number, side = 1): Moving {
  return {
    fade,
    grow: grow && grow.length >= 3 ? [grow[0] * growBy, grow[1] * growBy, ...grow.slice(2)] : undefined,
    move: move && move.length >= 3 ? [move[0] * side, ...move.slice(1)] : undefined,
  };
}

/** Fades, grows and moves an effect that has been placed. */
export function PlaySkillEvtEftPa(effect: DisplayObject | undefined, { fade, grow, move }: Moving): void {
  if (!effect) return;
  if (fade && fade.length >= 6) {
    const [ba, ma, ea, t1, t2, t3] = fade;
    EffectFunc.PlayFade(effect, { ba, ma, ea, t1, t2, t3 });
  }
  if (grow && grow.length >= 3) EffectFunc.PlayScale(effect, { scaleBeg: grow[0], scaleEnd: grow[1], time: grow[2] });
  if (move && move.length >= 3) EffectFunc.PlayMove(effect, move.slice(0, 3));
}
