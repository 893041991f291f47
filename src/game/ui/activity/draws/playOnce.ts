import { UIEffect } from '#game/ui/common/UIEffect';
import { tmpEft } from '#game/ui/common/UIEftParam';
import type { UIComponent } from '#platform/ui/UIComponent';

/** Plays an effect once on a control. `then` does not run when the effect is taken away before its end. */
export function playOnce(control: UIComponent | undefined, effect: string, action = '', then?: () => void): void {
  if (!UIEffect.AddEffectFront(control, tmpEft.get().SetEft(effect).SetAction(action).SetPlayCount(1).SetCB(then))) then?.();
}
