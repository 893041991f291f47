import { FrmEuiPath } from '#core/skin/skinFiles';
import { whenSkinLoaded } from '#core/ui/skins';
import type { Component } from '#platform/ui/Component';

/** What each control runs when its skin has been loaded. */
const wanted = new WeakMap<Component, () => void>();

/**
 * Gives a control this skin and fills it. Returns whether that happened at once: a skin may have to be loaded first. If the control is
 * asked to show something else meanwhile, only the latest is shown.
 */
export function wearSkin(control: Component, skin: string, fill: () => void): boolean {
  wanted.set(control, fill);
  whenSkinLoaded(skin, () => {
    if (wanted.get(control) !== fill) return;
    wanted.delete(control);
    control.skinName = FrmEuiPath(skin);
    fill();
  });
  return !wanted.has(control);
}

/** Called when a control is drawn in another way: a skin that is still being loaded does not fill it any more. */
export const stopWaitingForSkin = (control: Component): void => void wanted.delete(control);

/** Draws as soon as the control has its skin. That is nearly always at once, but a window does not wait forever for those of its controls. */
export function whenSkinned(control: Component, draw: () => void): void {
  if (control.skin || typeof control.skinName !== 'string') draw();
  else wearSkin(control, control.skinName, draw);
}
