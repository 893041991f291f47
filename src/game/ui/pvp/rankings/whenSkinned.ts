import { wearSkin } from '#game/ui/common/wearSkin';
import type { Component } from '#platform/ui/Component';

/** Draws at once, or when the skin has come that a plain component names: nobody loads that one with the window. */
export function whenSkinned(control: Component, draw: () => void): void {
  if (control.skin || typeof control.skinName !== 'string') draw();
  else wearSkin(control, control.skinName, draw);
}
