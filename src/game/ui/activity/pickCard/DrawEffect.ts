import { playOnce } from '#game/ui/common/playOnce';
import { UIEffect } from '#game/ui/common/UIEffect';
import { tmpEft } from '#game/ui/common/UIEftParam';
import type { UIComponent } from '#platform/ui/UIComponent';

/** What stands in the middle of a lottery: it idles, and does something else for each result. */
export interface DrawEffect {
  readonly name: string;
  readonly idle: string;
  readonly result: string;
}

export const BOX_EFFECT: DrawEffect = { name: 'xybx', idle: 'ani1', result: 'ani2' };

export function playIdle(holder: UIComponent, { name, idle }: DrawEffect): void {
  UIEffect.DelSeqAni(holder);
  UIEffect.AddEffectFront(holder, tmpEft.get().SetEft(name).SetAction(idle));
}

/** `done` does not run when the effect is removed or played anew before its end. */
export function playResultOnce(holder: UIComponent, effect: DrawEffect, done?: () => void): void {
  const end = () => {
    playIdle(holder, effect);
    done?.();
  };
  UIEffect.DelSeqAni(holder);
  playOnce(holder, effect.name, { action: effect.result, onEnd: end });
}
