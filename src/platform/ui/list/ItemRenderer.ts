import type { Stage } from '../../display/Stage';
import { Events } from '../../events/GameEvent';
import { TouchEvents } from '../../input/TouchEvent';
import { Component } from '../Component';
import { describeProperties, registerComponent } from '../properties';
import type { Renderer } from './renderers';

/**
 * One row of a list. It is used for one item after the other, so `dataChanged` must draw everything that depends on the item.
 *
 * Its skin may have the states "up", "down" and "disabled", each also with "AndSelected" behind it.
 */
export class ItemRenderer extends Component implements Renderer {
  /** The item's place in the collection; -1 while the row is not in use. */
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
  /** The same object again counts as changed: what is in it may be new. */
  set data(value: unknown) {
    this.item = value;
    this.emit(Events.PROPERTY_CHANGE, 'data');
    this.dataChanged();
  }

  /** Called when the row has got an item, or its item new content. */
  protected dataChanged(): void {}

  get selected(): boolean {
    return this.chosen;
  }
  set selected(value: boolean) {
    if (this.chosen === value) return;
    this.chosen = value;
    this.invalidateState();
  }

  /** A selected row without a look for it looks pressed. */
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
