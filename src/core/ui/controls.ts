import type { DisplayObject } from '#platform/display/DisplayObject';
import { BitmapFont } from '#platform/resource/BitmapFont';
import type { TextDisplay } from '#platform/text/TextRun';
import { getAsset } from '#platform/ui/assets';
import type { BitmapLabel } from '#platform/ui/BitmapLabel';
import type { Component } from '#platform/ui/Component';
import type { Button } from '#platform/ui/controls/Button';
import { Image } from '#platform/ui/Image';
import { SetProperty } from '#platform/ui/skin/State';

/** The part with this name. Windows and views have their own method for this. */
export function ctr(parent: Component | undefined, name: string): unknown {
  return parent?.parts[name];
}

export function SetText(control: TextDisplay | undefined, text: string): void {
  if (control) control.text = text;
}

const lastWishes = new WeakMap<BitmapLabel, object>();

/** Sets the font and the text of a label when the font is loaded. If there are several calls, only the last one counts. */
export function SetBMFontAndText(label: BitmapLabel, font: string, text: string): void {
  const wish = {};
  lastWishes.set(label, wish);
  getAsset(font, (loaded) => {
    if (!(loaded instanceof BitmapFont) || lastWishes.get(label) !== wish) return;
    label.text = '';
    label.font = loaded;
    label.text = text;
  });
}

/** Moves a control so that its centre is on the centre of another one. */
export function ResetCtrlPos(control: DisplayObject | undefined, target: DisplayObject | undefined): void {
  if (!control?.parent || !target) return;
  const centre = target.localToGlobal(target.width / 2, target.height / 2);
  const { x, y } = control.parent.globalToLocal(centre.x, centre.y);
  control.x = x - control.width / 2;
  control.y = y - control.height / 2;
}

/** Gives a button one picture for its disabled state and another for all others. */
export function SetButtonStates(button: Button | undefined, disabled: string, normal: string): void {
  if (!button) return;
  const image = button.getChildAt(0);
  if (image instanceof Image) image.source = button.enabled ? normal : disabled;
  for (const { name, overrides } of button.skin?.states ?? []) {
    const value = name === 'disabled' ? disabled : normal;
    const first = overrides.find((override) => override instanceof SetProperty);
    if (first) first.value = value;
    else overrides.push(new SetProperty('_Image1', 'source', value));
  }
}
