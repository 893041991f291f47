import { EventDispatcher } from '../../events/EventDispatcher';
import type { Group } from '../Group';
import { describeProperties } from '../properties';
import type { UIComponent } from '../UIComponent';

/** Measures and places the elements of one group. */
export abstract class LayoutBase extends EventDispatcher {
  /** The group that uses this layout; a layout serves one at a time. */
  target?: Group;
  /** The size of elements not seen yet was given on purpose, not taken from the first one. */
  typicallExplictSet = false;

  private wanted = true;
  private readonly given = { width: 0, height: 0 };
  private readonly found = { width: 0, height: 0 };

  /** Whether only the elements in view exist. Both the layout and its group can refuse; a plain group always does. */
  get useVirtualLayout(): boolean {
    return this.wanted && !!this.target?.useVirtualLayout;
  }
  set useVirtualLayout(value: boolean) {
    if (this.wanted === value) return;
    this.wanted = value;
    this.clearVirtualLayoutCache();
    this.changed();
  }

  /** What an element counts as that has not been measured yet. Lists take it from their first row unless it is written. */
  get typicalWidth(): number {
    return this.given.width || this.found.width;
  }
  set typicalWidth(value: number) {
    this.giveTypicalSize('width', value);
  }

  get typicalHeight(): number {
    return this.given.height || this.found.height;
  }
  set typicalHeight(value: number) {
    this.giveTypicalSize('height', value);
  }

  private giveTypicalSize(side: 'width' | 'height', value: number): void {
    this.typicallExplictSet = true;
    if (this.given[side] === value) return;
    this.given[side] = value;
    this.changed();
  }

  /** For lists: the size that their first row turned out to have. */
  setTypicalSize(width: number, height: number): void {
    if (this.found.width === width && this.found.height === height) return;
    this.found.width = width;
    this.found.height = height;
    this.changed();
  }

  /** Sets the target's measured size. */
  abstract measure(): void;

  /** Places and sizes the target's elements in this room, and tells the target how large its content is. */
  abstract updateDisplayList(width: number, height: number): void;

  /** Whether it neither places nor sizes this element, nor others because of its shape. */
  leavesAlone(_element: UIComponent): boolean {
    return false;
  }

  /** Called when the target was scrolled. */
  scrollPositionChanged(): void {}

  /** Forgets the sizes that it remembers of elements. */
  clearVirtualLayoutCache(): void {}

  elementAdded(_index: number): void {}
  elementRemoved(_index: number): void {}

  /** Has the target measured and laid out anew. */
  changed(): void {
    this.target?.invalidateSize();
    this.target?.invalidateDisplayList();
  }
}

describeProperties(LayoutBase, { useVirtualLayout: 'boolean', typicalWidth: 'number', typicalHeight: 'number' });
