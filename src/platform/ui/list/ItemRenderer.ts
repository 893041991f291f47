import type { Stage } from '../../display/Stage';
import { Events } from '../../events/GameEvent';
import { TouchEvents } from '../../input/TouchEvent';
import { Component } from '../Component';
import { describeProperties, registerComponent } from '../properties';
import type { Renderer } from './renderers';

/**
 * A row of a list. It shows different items one after the other, so `dataChanged` must update everything that depends on the item.
 *
 * The skin may have the states "up", "down" and "disabled", each also followed by "AndSelected".
 */
export class ItemRenderer extends Component implements Renderer {
  /** The index of the item in the collection; -1 while the row is not used. */
  itemIndex = -1;

  private item: unknown;
  private chosen = false;
  private pressedOn?: Stage;

  constructor() {
    super();
    this.addEventListener(TouchEvents.BEGIN, this.onPress, this);
  }

  get data(): unknown {
    return this.item;
  }
  /** Sets the item. Setting the same object again also counts as a change, because its content may be new. */
  set data(value: unknown) {
    this.item = value;
    this.emit(Events.PROPERTY_CHANGE, 'data');
    this.dataChanged();
  }

  /** Called when the row has a new item, or its item has new content. */
  protected dataChanged(): void {}

  get selected(): boolean {
    return this.chosen;
  }
  set selected(value: boolean) {
    if (this.chosen === value) return;
    this.chosen = value;
    this.invalidateState();
  }

  /** The name of the row's state. If the skin has no look for selected rows, they look pressed. */
  protected override currentStateName(): string {
    const state = this.enabled ? (this.pressedOn ? 'down' : 'up') : 'disabled';
    if (!this.chosen) return state;
    if (this.skin?.hasState(`${state}AndSelected`)) return `${state}AndSelected`;
    return this.enabled ? 'down' : state;
  }

  private onPress(): void {
    if (this.pressedOn || !this.stage) return;
    this.pressedOn = this.stage;
    this.pressedOn.addEventListener(TouchEvents.END, this.onRelease, this, true);
    this.addEventListener(TouchEvents.CANCEL, this.onRelease, this);
    this.invalidateState();
  }

  private onRelease(): void {
    this.pressedOn?.removeEventListener(TouchEvents.END, this.onRelease, this, true);
    this.removeEventListener(TouchEvents.CANCEL, this.onRelease, this);
    this.pressedOn = undefined;
    this.invalidateState();
  }

  protected override removedFromStage(): void {
    super.removedFromStage();
    if (this.pressedOn) this.onRelease();
  }
}

describeProperties(ItemRenderer, { data: 'any', itemIndex: 'number', selected: 'boolean' });
registerComponent('ItemRenderer', ItemRenderer);
