import { Events } from '../../events/GameEvent';
import { describeProperties, registerComponent } from '../properties';
import { Button } from './Button';

/**
 * A button that a tap selects, and another tap deselects.
 *
 * When the player taps, `selected` changes first. Then `Events.CHANGE` is sent, and then the tap. Setting `selected` by code sends no
 * event. More states: "selected", and "selectedDown" and "selectedDisabled" if the skin has them.
 */
export class ToggleButton extends Button {
  private chosen = false;

  get selected(): boolean {
    return this.chosen;
  }
  set selected(selected: boolean) {
    if (this.chosen === selected) return;
    this.chosen = selected;
    this.invalidateState();
  }

  protected override tapped(): void {
    this.selected = !this.selected;
    this.emit(Events.CHANGE);
  }

  protected override currentStateName(): string {
    const plain = super.currentStateName();
    if (!this.chosen) return plain;
    const special = { down: 'selectedDown', disabled: 'selectedDisabled' }[plain] ?? '';
    return this.skin?.hasState(special) ? special : 'selected';
  }
}

describeProperties(ToggleButton, { selected: 'boolean' });
registerComponent('ToggleButton', ToggleButton);
