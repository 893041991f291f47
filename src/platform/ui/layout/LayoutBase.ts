import { EventDispatcher } from '../../events/EventDispatcher';
import type { Group } from '../Group';

/** Measures and places the elements of one group. */
export abstract class LayoutBase extends EventDispatcher {
  /** The group that uses this layout; a layout serves one at a time. */
  target?: Group;
  /** Size of an element not measured yet, for virtual layouts. */
  typicalWidth = 0;
  typicalHeight = 0;
  /** The typical size was given on purpose, not taken from an element. */
  typicallExplictSet = false;

  private virtual = false;

  /** Whether only the elements in view need to exist. A layout that cannot do without the others ignores it. */
  get useVirtualLayout(): boolean {
    return this.virtual;
  }
  set useVirtualLayout(value: boolean) {
    if (this.virtual === value) return;
    this.virtual = value;
    this.clearVirtualLayoutCache();
    this.changed();
  }

  setTypicalSize(width: number, height: number): void {
    if (this.typicalWidth === width && this.typicalHeight === height) return;
    this.typicalWidth = width;
    this.typicalHeight = height;
    this.changed();
  }

  /** Sets the target's measured size. */
  abstract measure(): void;

  /** Places and sizes the target's elements in this room, and tells the target how large its content is. */
  abstract updateDisplayList(width: number, height: number): void;

  /** The target was scrolled. */
  scrollPositionChanged(): void {}

  /** Forgets the sizes that it remembers of elements. */
  clearVirtualLayoutCache(): void {}

  elementAdded(_index: number): void {}
  elementRemoved(_index: number): void {}

  /** First and last element that can be seen now, both included. */
  getElementIndicesInView(): [number, number] {
    return [0, (this.target?.numElements ?? 0) - 1];
  }

  protected changed(): void {
    this.target?.invalidateSize();
    this.target?.invalidateDisplayList();
  }
}
