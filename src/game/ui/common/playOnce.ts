import type { ZXAnimation } from '#core/anim/ZXAnimation';
import type { DisplayObject } from '#platform/display/DisplayObject';
import { UIEffect } from './UIEffect';
import { tmpEft } from './UIEftParam';

interface Playing {
  /** An action of a skeleton; empty for the usual one. */
  readonly action?: string;
  readonly scale?: number;
  /** Runs when the effect ends, or at once if there is no control to play on. It does not run if the control leaves the screen first. */
  readonly onEnd?: () => void;
}

/** Plays an effect on a control and takes it away at its end. */
export function playOnce(control: DisplayObject | undefined, effect: string, playing: Playing = {}): ZXAnimation | undefined {
  const { action = '', scale = 1, onEnd } = playing;
  if (control?.parent) {
    return UIEffect.AddEffectFront(control, tmpEft.get().SetEft(effect).SetAction(action).SetScale(scale).SetPlayCount(1).SetCB(onEnd));
  }
  onEnd?.();
  return undefined;
}
