import type { DisplayObject } from '#platform/display/DisplayObject';
import { UIEffect } from './UIEffect';
import { tmpEft } from './UIEftParam';

/** Lets an effect run on a control without end, or takes it away: "ui_lingqu" on a slot that can be claimed. */
export function loopWhile(isOn: boolean, control: DisplayObject | undefined, effect: string, action = ''): void {
  if (isOn) UIEffect.AddEffectFront(control, tmpEft.get().SetEft(effect).SetAction(action));
  else UIEffect.DelSeqAni(control, effect);
}
