import { EventDispatcher } from '../../events/EventDispatcher';
import type { Group } from '../Group';
import { describeProperties } from '../properties';
import type { UIComponent } from '../UIComponent';

/** Measures and places the elements of one group. */
export abstract class LayoutBase extends EventDispatcher {
  /** The group that uses this layout. A layout can only have one group at a time. */
  target?: Group;
  /** Whether code has set the typical size, so that it isn't taken from the first element. */
  typicallExplictSet = false;

  private wanted = true;
  private readonly given = { width: 0, height: 0 };
  private readonly found = { width: 0, height: 0 };

  /** Whether only the visible elements exist. This is so only if both the layout and its group allow it. A plain group never does. */
  get useVirtualLayout(): boolean {
    return this.wanted && !!this.target?.useVirtualLayout;
  }
  set useVirtualLayout(value: boolean) {
    if (this.wanted === value) return;
    this.wanted = value;
    this.clearVirtualLayoutCache();
    this.changed();
  }

  /** The width that is assumed for elements that have not been measured. Lists use the size of their first row, unless one is set here. */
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

  /** Lists call this with the size of their first row. */
  setTypicalSize(width: number, height: number): void {
    if (this.found.width === width && this.found.height === height) return;
    this.found.width = width;
    this.found.height = height;
    this.changed();
  }

  /** Measures the target, and sets its measured size. */
  abstract measure(): void;

  /** Places the target's elements in this room and sets their sizes. Then tells the target the size of its content. */
  abstract updateDisplayList(width: number, height: number): void;

  /** Whether the layout ignores this element: it neither places nor sizes it, nor any other element because of it. */
  leavesAlone(_element: UIComponent): boolean {
    return false;
  }

  /** Called when the target has been scrolled. */
  scrollPositionChanged(): void {}

  /** Forgets the measured sizes of elements. */
  clearVirtualLayoutCache(): void {}

  elementAdded(_index: number): void {}
  elementRemoved(_index: number): void {}

  /** Measures the target and lays it out again. */
  changed(): void {
    this.target?.invalidateSize();
    this.target?.invalidateDisplayList();
  }
}

describeProperties(LayoutBase, { useVirtualLayout: 'boolean', typicalWidth: 'number', typicalHeight: 'number' });
