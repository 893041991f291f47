import type { DisplayObject } from '../../display/DisplayObject';
import { defineProperties, registerComponent } from '../properties';
import { PlainCheckBoxSkin } from './CheckBox';
import { wearPlainSkin } from './PlainSkin';
import { ToggleButton } from './ToggleButton';

/**
 * One of several, of which one is selected at a time. Selecting it, by a tap or by code, takes the selection from the others.
 * Without a `groupName` they are those with the same parent; with one they are all of that name, wherever they stand.
 */
export class RadioButton extends ToggleButton {
  declare groupName: string;

  override get selected(): boolean {
    return super.selected;
  }
  override set selected(selected: boolean) {
    super.selected = selected;
    if (selected) for (const other of this.others()) other.selected = false;
  }

  /** A second tap leaves it selected, and changes nothing. */
  protected override tapped(): void {
    if (!this.selected) super.tapped();
  }

  /** Looked for when they are needed, so that no list has to know of buttons that come, go and change their group. */
  private *others(): Iterable<RadioButton> {
    let top: DisplayObject = this;
    while (top.parent) top = top.parent;
    const candidates = this.groupName ? radioButtonsIn(top) : (this.parent?.children ?? []);
    for (const other of candidates) if (other !== this && other instanceof RadioButton && other.groupName === this.groupName) yield other;
  }

  protected override wearPlainSkin(): void {
    wearPlainSkin(this, PlainRadioSkin);
  }
}

function* radioButtonsIn(object: DisplayObject): Iterable<RadioButton> {
  if (object instanceof RadioButton) yield object;
  else for (const child of object.children) yield* radioButtonsIn(child);
}

class PlainRadioSkin extends PlainCheckBoxSkin {
  constructor() {
    super(1);
  }
}

defineProperties(RadioButton, () => {}, { groupName: '' });
registerComponent('RadioButton', RadioButton);
