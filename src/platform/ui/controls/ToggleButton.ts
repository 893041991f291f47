import { Events } from '../../events/GameEvent';
import { describeProperties, registerComponent } from '../properties';
import { Button } from './Button';

/**
 * A button that stays in when tapped, and comes out at the next tap.
 *
 * The player's tap first changes `selected`, then raises `Events.CHANGE`, then the tap. Code that sets `selected` raises nothing.
 * Further states: "selected", and where a skin wants them "selectedDown" and "selectedDisabled".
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
