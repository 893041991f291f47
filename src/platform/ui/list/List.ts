/*
 * Keeps one selection for a data group as a pair, an index and the item found there. A tap or a
 * setter changes the pair and marks the rows concerned, while rows updated later compare their own
 * index with it. When the data changes, the item serves to find the index again, or the index is
 * shifted by the number of items added or removed before it.
 */
import { Events, type GameEvent } from '../../events/GameEvent';
import { TouchEvents } from '../../input/TouchEvent';
import { describeProperties, registerComponent } from '../properties';
import { DataGroup } from './DataGroup';
import { ItemRenderer } from './ItemRenderer';
import type { Renderer } from './renderers';

/** The data of `Events.ITEM_TAP`. */
export interface ItemTap {
  readonly item: unknown;
  readonly itemIndex: number;
  readonly itemRenderer: Renderer;
}

/**
 * A data group whose rows can be tapped and selected. When the player taps a row, `Events.CHANGE` is sent if the selection has changed, and
 * then `Events.ITEM_TAP`.
 */
export class List extends DataGroup {
  private chosen = -1;
  private chosenItem: unknown;

  /** The index of the selected item, or -1. Setting it by code sends no event. */
  get selectedIndex(): number {
    return this.chosen;
  }
  set selectedIndex(value: number) {
    // A fraction is rounded down, so 2.7 selects row 2. NaN fails both comparisons and clears the
    // selection, as does any index while the list is empty.
    const index = value >= 0 && value < this.numElements ? Math.floor(value) : -1;
    // The old row must lose its mark before the index changes, because `mark` looks the row up by
    // the current index.
    this.mark(false);
    this.chosen = index;
    this.chosenItem = this.dataProvider?.getItemAt(index);
    this.mark(true);
  }

  get selectedItem(): unknown {
    return this.chosenItem;
  }
  set selectedItem(item: unknown) {
    this.selectedIndex = this.dataProvider?.getItemIndex(item) ?? -1;
  }

  private mark(selected: boolean): void {
    const row = this.getElementAt(this.chosen);
    if (row instanceof ItemRenderer) row.selected = selected;
  }

  protected override updateRenderer(row: Renderer, index: number, item: unknown): void {
    // Set on each update, so a row that is given another index does not keep its earlier mark.
    if (row instanceof ItemRenderer) row.selected = index === this.chosen;
    super.updateRenderer(row, index, item);
  }

  protected override rendererAdded(row: Renderer): void {
    super.rendererAdded(row);
    row.addEventListener(TouchEvents.TAP, this.onRowTap, this);
  }

  private onRowTap(event: GameEvent): void {
    const row = event.currentTarget as Renderer;
    // Both values are read before any event is sent, so a listener of `Events.CHANGE` that alters
    // the row cannot alter the data of `Events.ITEM_TAP`.
    const { itemIndex, data: item } = row;
    if (itemIndex < 0) return;
    if (this.chosen !== itemIndex) {
      this.selectedIndex = itemIndex;
      this.emit(Events.CHANGE);
    }
    this.emit(Events.ITEM_TAP, { item, itemIndex, itemRenderer: row } satisfies ItemTap);
  }

  // ---- the selection stays with its item

  override get dataProvider() {
    return super.dataProvider;
  }
  override set dataProvider(value) {
    super.dataProvider = value;
    this.findSelected();
  }

  protected override commitProperties(): void {
    this.findSelected();
    super.commitProperties();
  }

  /**
   * An item still at its index is left alone, even if an equal one comes earlier in the data.
   * Otherwise the index is looked up again, and without data it becomes -1.
   */
  private findSelected(): void {
    const item = this.chosenItem;
    if (this.chosen >= 0 && this.dataProvider?.getItemAt(this.chosen) !== item) this.selectedItem = item;
  }

  protected override itemsReset(): void {
    super.itemsReset();
    this.findSelected();
  }

  protected override itemsUpdated(location: number, count: number): void {
    // A replaced item passes the selection on to its successor at the same index. Otherwise
    // `findSelected` would go looking for the old item.
    if (this.chosen >= location && this.chosen < location + count) this.chosenItem = this.dataProvider?.getItemAt(this.chosen);
    super.itemsUpdated(location, count);
  }

  protected override itemsAdded(location: number, count: number): void {
    super.itemsAdded(location, count);
    // With index 3 selected, two items added at 1, or at 3 itself, move the selection to 5.
    if (this.chosen >= location) this.chosen += count;
  }

  protected override itemsRemoved(location: number, count: number): void {
    super.itemsRemoved(location, count);
    // With index 5 selected, removing two items at 1 gives 3. If the selected item is among those
    // removed, the selection is cleared.
    if (this.chosen >= location + count) this.chosen -= count;
    else if (this.chosen >= location) this.selectedIndex = -1;
  }
}

// The class has its own accessors, which `defineProperties` would replace on the prototype.
describeProperties(List, { selectedIndex: 'number', selectedItem: 'any' });
registerComponent('List', List);
