import type { ZXAnimation } from '#core/anim/ZXAnimation';
import { UISoundNotStopEftMgr } from '#game/sound/UISoundNotStopEftMgr';
import { UIEffect } from '#game/ui/common/UIEffect';
import { tmpEft } from '#game/ui/common/UIEftParam';
import type { DisplayObject } from '#platform/display/DisplayObject';
import { resources } from '#platform/resource/ResourceManager';

/** Plays an effect once. `then` runs at its end, unless the control leaves the screen first. */
export function playOnce(control: DisplayObject | undefined, name: string, action = '', then?: () => void): ZXAnimation | undefined {
  return UIEffect.AddEffectFront(control, tmpEft.get().SetEft(name).SetAction(action).SetPlayCount(1).SetCB(then));
}

/** Keeps an effect running while `on`. */
export function loopWhile(on: boolean, control: DisplayObject, name: string, action = 'd_show'): void {
  if (on) UIEffect.AddEffectFront(control, tmpEft.get().SetEft(name).SetAction(action));
  else UIEffect.DelSeqAni(control);
}

/** The burst around a gem or a heart that has become better. */
export function playRaised(control: DisplayObject): void {
  UIEffect.AddEffectFront(control, tmpEft.get().SetEft('ui_tt03').SetScale(1.5).SetPlayCount(1));
}

/** Does not stop the sound that is playing. */
export function playForgeSound(key: string): void {
  resources.load(key, () => UISoundNotStopEftMgr.Ins.PlayEft(key));
}
