import type { DisplayObject } from '../../display/DisplayObject';
import { defineProperties, registerComponent } from '../properties';
import { PlainCheckBoxSkin } from './CheckBox';
import { wearPlainSkin } from './PlainSkin';
import { ToggleButton } from './ToggleButton';

/**
 * One of a group of buttons, of which only one can be selected. Selecting one, by a tap or by code, deselects the others. Without a
 * `groupName` the group are the radio buttons with the same parent. Otherwise it is all those with the same name on the stage.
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

  /** Tapping the selected button changes nothing. */
  protected override tapped(): void {
    if (!this.selected) super.tapped();
  }

  /**
   * The other buttons of the group. They are searched for each time, so that no list has to be updated when buttons come, go or change
   * their group.
   */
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
