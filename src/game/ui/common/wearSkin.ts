import { FrmEuiPath } from '#core/skin/skinFiles';
import { whenSkinLoaded } from '#core/ui/skins';
import type { Component } from '#platform/ui/Component';

/** What each control shows when its skin has arrived. */
const wanted = new WeakMap<Component, () => void>();

/**
 * Gives a control this skin and fills it. Returns whether that has happened at once; a skin that must be loaded comes later, and a
 * control that was asked to show something else meanwhile only does the latest.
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

/** Draws at once, or when the skin has come that a plain component names: nobody loads that one with the window. */
export function whenSkinned(control: Component, draw: () => void): void {
  if (control.skin || typeof control.skinName !== 'string') draw();
  else wearSkin(control, control.skinName, draw);
}
