import { Rectangle } from '../../display/geometry';
import type { GameEvent } from '../../events/GameEvent';
import { callLater, guarded } from '../../time/Ticker';
import { Component, type SkinClass } from '../Component';
import { Group } from '../Group';
import type { LayoutBase } from '../layout/LayoutBase';
import { VerticalLayout } from '../layout/VerticalLayout';
import { defineProperties, describeProperties, registerComponent } from '../properties';
import type { UIComponent } from '../UIComponent';
import { validator } from '../Validator';
import { COLLECTION_CHANGE, type Collection, type CollectionChange } from './ArrayCollection';
import { createRenderer, type Renderer, type RendererChooser, type RendererClass, rendererClassOf } from './renderers';

const bounds = new Rectangle();

/**
 * Shows each item of a collection in a row, which is also called a renderer.
 *
 * The layout decides which rows are made. A virtual layout only needs the visible ones. A row that has left the view is used again for
 * another item of the same class. When a frame takes long, further new rows come with the next frames.
 *
 * ```ts
 * group.itemRenderer = FriendRow;
 * group.dataProvider = new ArrayCollection(friends);
 * ```
 */
export class DataGroup extends Group {
  declare itemRenderer: RendererClass | undefined;
  /** Chooses the class of each item's row. If it returns nothing, `itemRenderer` is used. */
  declare itemRendererFunction: RendererChooser | undefined;
  declare itemRendererSkinName: string | SkinClass | undefined;
  /** The order of rows that overlap: 0 for no fixed order, 1 for earlier items above later ones, 2 for later items above earlier ones. */
  declare ZOrder012: number;
  /** Whether the scroll position is kept after a reset or refresh of the collection. */
  declare keepPreScroll: boolean;
  /** The assumed size of rows while there is none to measure. */
  declare defaultTypicalWidth: number;
  declare defaultTypicalHeight: number;
  /** The skin of the latest row. A row with another skin calls `forgetTypicalSize`. */
  ZXSkinLoad: unknown = '';

  private provider?: Collection;
  private virtual = true;
  private rows = new Map<number, Renderer>();
  private readonly free = new Map<unknown, Renderer[]>();
  private first = -1;
  private last = -1;
  /** Whether the layout is running. Only then may rows outside the view be used for other items. */
  private arranging = false;
  private updated?: Renderer;
  /** The number of rows that this frame has made, and the number that it makes however long it takes. */
  private newRows = 0;
  private fewestNewRows = 1;
  private isWaiting = false;
  /** How well the typical size is known. "guessed" means that the first row had no complete size yet, and will be measured again. */
  private typical: 'unknown' | 'guessed' | 'known' = 'unknown';

  private dataChanged = false;
  private providerChanged = false;
  private rendererChanged = false;
  private skinNameChanged = false;
  private zOrderChanged = false;
  private pendingH = 0;
  private pendingV = 0;

  constructor() {
    super();
    this.layout = Object.assign(new VerticalLayout(), { horizontalAlign: 'justify' });
  }

  // ---- data

  get dataProvider(): Collection | undefined {
    return this.provider;
  }
  /** Sets the collection, and scrolls to its start. */
  set dataProvider(value: Collection | undefined) {
    if (this.provider === value) return;
    this.provider?.removeEventListener(COLLECTION_CHANGE, this.onCollectionChange, this);
    this.provider = value;
    value?.addEventListener(COLLECTION_CHANGE, this.onCollectionChange, this);
    this.dataChanged = this.providerChanged = true;
    this.pendingH = this.pendingV = 0;
    this.invalidateProperties();
    this.rowsChanged();
  }

  protected onCollectionChange(event: GameEvent<CollectionChange>): void {
    const change = event.data;
    if (!change) return;
    if (change.kind === 'reset' || change.kind === 'refresh') this.itemsReset();
    else if (!this.dataChanged) {
      const { location, items } = change;
      if (change.kind === 'add') this.itemsAdded(location, items.length);
      else if (change.kind === 'remove') this.itemsRemoved(location, items.length);
      else this.itemsUpdated(location, items.length);
    }
    this.rowsChanged();
  }

  protected itemsReset(): void {
    this.freeAllRows();
    this.dataChanged = true;
    if (!this.providerChanged) {
      this.pendingH = this.keepPreScroll ? this.scrollH : 0;
      this.pendingV = this.keepPreScroll ? this.scrollV : 0;
    }
    // If the list is scrolled, the first row is not needed and would only be made to be measured.
    if (!this.pendingH && !this.pendingV) this.typical = 'unknown';
    this.invalidateProperties();
  }

  protected itemsAdded(location: number, count: number): void {
    for (let i = location; i < location + count; i++) this.layout?.elementAdded(i);
    this.renumber((index) => (index < location ? index : index + count));
  }

  protected itemsRemoved(location: number, count: number): void {
    for (let i = location + count - 1; i >= location; i--) {
      this.freeRow(i);
      this.layout?.elementRemoved(i);
    }
    this.renumber((index) => (index < location ? index : index - count));
  }

  protected itemsUpdated(location: number, count: number): void {
    for (const [index, row] of [...this.rows]) {
      if (index < location || index >= location + count) continue;
      const item = this.provider?.getItemAt(index);
      if (row.constructor !== this.classFor(item)) this.freeRow(index);
      // A row that reports a change of its own item while it is being drawn is already up to date.
      else if (row !== this.updated) this.updateRenderer(row, index, item);
    }
  }

  private renumber(place: (index: number) => number): void {
    const rows = new Map<number, Renderer>();
    for (const [index, row] of this.rows) {
      row.itemIndex = place(index);
      rows.set(row.itemIndex, row);
    }
    this.rows = rows;
  }

  private rowsChanged(): void {
    this.invalidateSize();
    this.invalidateDisplayList();
  }

  // ---- rows

  /** The number of items, which may be greater than that of rows. */
  override get numElements(): number {
    return this.provider?.length ?? 0;
  }

  /** The row of an item; undefined while the item is out of view. */
  override getElementAt(index: number): Renderer | undefined {
    return this.rows.get(index);
  }

  /** Returns the row of an item, and makes it if the item is out of view. The next layout removes such a row again. */
  override getVirtualElementAt(index: number): Renderer | undefined {
    const row = this.rows.get(index);
    if (row) {
      this.updateRendererIndex(row);
      return row;
    }
    return index >= 0 && index < this.numElements ? this.makeRow(index) : undefined;
  }

  /**
   * Makes the row of an item. Rows depend on the order of these steps: a row is on the stage before it gets its item, knows its index
   * before its data, and is complete with its final size before the next row is placed.
   */
  private makeRow(index: number): Renderer | undefined {
    const item = this.provider?.getItemAt(index);
    const cls = this.classFor(item);
    const used = this.takeUsedRow(cls);
    if (!used && this.canWait()) return undefined;
    const row = used ?? createRenderer(cls, this.itemRendererSkinName);
    if (!row) return undefined;
    if (!used) this.newRows++;
    this.rows.set(index, row);
    if (row.parent !== this) this.addChild(row);
    this.updateRenderer(row, index, item);
    row.settle();
    if (!used) this.rendererAdded(row);
    if (!this.arranging) this.rowsChanged();
    return row;
  }

  /** Whether a new row waits for the next frame. */
  private canWait(): boolean {
    if (this.newRows < this.fewestNewRows || !this.arranging || !this.layout?.useVirtualLayout || !validator.isLate) return false;
    if (!this.isWaiting) callLater(this.goOn, this);
    this.isWaiting = true;
    return true;
  }

  /** Each frame makes at least twice as many rows as the one before, so that a slow device fills a list in a few frames. */
  private goOn(): void {
    this.isWaiting = false;
    this.newRows = 0;
    this.fewestNewRows *= 2;
    this.invalidateDisplayList();
  }

  private classFor(item: unknown): RendererClass {
    return rendererClassOf(item, this.itemRendererFunction, this.itemRenderer);
  }

  /** Returns a free row of the class, or the one that is farthest outside the view. */
  private takeUsedRow(cls: RendererClass): Renderer | undefined {
    const row = this.free.get(cls)?.pop();
    if (row || !this.arranging || !this.layout?.useVirtualLayout) return row;
    const beyond = (index: number) => Math.max(this.first - index, index - this.last);
    let far = -1;
    for (const [index, other] of this.rows)
      if (other.constructor === cls && beyond(index) > 0 && (far < 0 || beyond(index) > beyond(far))) far = index;
    this.freeRow(far);
    return this.free.get(cls)?.pop();
  }

  /** Makes a row free. It stays on the stage until the layout knows whether it is needed again. */
  private freeRow(index: number): void {
    const row = this.rows.get(index);
    if (!row) return;
    this.rows.delete(index);
    const rows = this.free.get(row.constructor);
    if (rows) rows.push(row);
    else this.free.set(row.constructor, [row]);
    if (!this.stage) this.putAway(row);
  }

  /** Makes all rows free, the last one first, so that the next first item gets the first row again. */
  private freeAllRows(): void {
    for (const index of [...this.rows.keys()].sort((a, b) => b - a)) this.freeRow(index);
  }

  /** Hook: a new row is complete. */
  protected rendererAdded(_row: Renderer): void {}

  protected updateRenderer(row: Renderer, index: number, item: unknown): void {
    row.itemIndex = index;
    if (row.parent === this && !this.updateRendererIndex(row)) this.setChildIndex(row, index);
    const outer = this.updated;
    this.updated = row;
    guarded('list row', () => {
      row.data = item;
    });
    this.updated = outer;
  }

  /** Moves a row to its place in the order of `ZOrder012`. Returns false if there is no fixed order. */
  updateRendererIndex(row: Renderer): boolean {
    if (!this.ZOrder012 || !this.layout?.useVirtualLayout || !this.rows.size) return false;
    let lowest = row.itemIndex;
    for (const index of this.rows.keys()) lowest = Math.min(lowest, index);
    const offset = row.itemIndex - lowest;
    if (this.ZOrder012 === 1) this.setChildIndex(row, this.rows.size - offset - 1);
    else if (this.ZOrder012 === 2) this.setChildIndex(row, offset);
    return true;
  }

  // ---- layout

  override get layout(): LayoutBase | undefined {
    return super.layout;
  }
  override set layout(value: LayoutBase | undefined) {
    super.layout = value;
    this.typical = 'unknown';
  }

  override get useVirtualLayout(): boolean {
    return this.virtual;
  }
  override set useVirtualLayout(value: boolean) {
    if (this.virtual === value) return;
    this.virtual = value;
    this.rowsChanged();
  }

  override *layoutElements(): Iterable<UIComponent> {
    for (let i = 0; i < this.numElements; i++) {
      const row = this.getVirtualElementAt(i);
      if (row?.includeInLayout) yield row;
    }
  }

  override setIndicesInView(first: number, last: number): void {
    this.first = first;
    this.last = last;
  }

  /** Rows call this when they have changed their skin, because the size of all rows may have changed. */
  forgetTypicalSize(): void {
    this.typical = 'unknown';
    this.layout?.clearVirtualLayoutCache();
    this.rowsChanged();
  }

  private findTypicalSize(): void {
    if (this.typical === 'known' || !this.layout) return;
    const row = this.typical === 'guessed' ? this.getElementAt(0) : this.getVirtualElementAt(0);
    if (!row && this.typical === 'guessed') return;
    const { width, height } = row?.preferredBounds(bounds) ?? { width: 0, height: 0 };
    if (row) this.typical = width && height ? 'known' : 'guessed';
    this.layout.setTypicalSize(width || this.defaultTypicalWidth, height || this.defaultTypicalHeight);
  }

  protected override measure(): void {
    this.arrange(() => {
      if (this.layout?.useVirtualLayout) {
        this.findTypicalSize();
        if (this.numElements && !this.layout.typicalWidth && !this.layout.typicalHeight) return;
      }
      super.measure();
    });
  }

  protected override updateDisplayList(width: number, height: number): void {
    this.arrange(() => super.updateDisplayList(width, height));
    if (!this.isWaiting) [this.newRows, this.fewestNewRows] = [0, 1];
    if (this.layout?.useVirtualLayout) this.freeRowsOutOfView();
    for (const rows of this.free.values()) for (const row of rows) this.putAway(row);
  }

  private arrange(work: () => void): void {
    this.arranging = true;
    try {
      work();
    } finally {
      this.arranging = false;
    }
  }

  /** Makes the rows outside the view free, except for one next to it. Scrolling in either direction will need a row there soon. */
  private freeRowsOutOfView(): void {
    const { first, last } = this;
    const spare = this.rows.has(first - 1) ? first - 1 : last + 1;
    for (const index of [...this.rows.keys()]) if ((index < first || index > last) && (index !== spare || first < 0)) this.freeRow(index);
  }

  private putAway(row: Renderer): void {
    if (row.parent !== this) return;
    this.removeChild(row);
    row.itemIndex = -1;
  }

  // ---- what waits for the next commit

  protected override commitProperties(): void {
    if (this.providerChanged || this.rendererChanged) {
      this.freeAllRows();
      this.forgetTypicalSize();
    }
    if (this.dataChanged) {
      this.scrollH = this.pendingH;
      this.scrollV = this.pendingV;
      this.pendingH = this.pendingV = 0;
    }
    this.dataChanged = this.providerChanged = this.rendererChanged = false;
    super.commitProperties();
    if (this.zOrderChanged) for (const row of this.sortedRows()) this.updateRendererIndex(row);
    this.zOrderChanged = false;
    if (this.skinNameChanged) this.dressRows();
    this.skinNameChanged = false;
  }

  private sortedRows(): Renderer[] {
    return [...this.rows.values()].sort((a, b) => a.itemIndex - b.itemIndex);
  }

  private dressRows(): void {
    for (const row of [...this.rows.values(), ...[...this.free.values()].flat()])
      if (row instanceof Component) row.skinName = this.itemRendererSkinName;
    this.forgetTypicalSize();
  }

  /** Called when a property from `defineProperties` has changed. */
  propertyWritten(name: string): void {
    if (name === 'ZOrder012') this.zOrderChanged = true;
    else if (name === 'itemRendererSkinName') this.skinNameChanged = true;
    else this.rendererChanged = true;
    this.invalidateProperties();
    this.rowsChanged();
  }

  // ---- scroll position

  override get scrollH(): number {
    return super.scrollH;
  }
  /** While new data wait to be shown, only a way back to the start counts. Any other place belongs to the old data. */
  override set scrollH(value: number) {
    super.scrollH = value;
    if (!value) this.pendingH = 0;
  }

  override get scrollV(): number {
    return super.scrollV;
  }
  override set scrollV(value: number) {
    super.scrollV = value;
    if (!value) this.pendingV = 0;
  }

  get scrollH2(): number {
    return this.scrollH;
  }
  /** Unlike `scrollH`, this also works for data that were just set and are not shown yet. */
  set scrollH2(value: number) {
    if (this.dataChanged) {
      const wanted = Number(value) || 0;
      if (wanted === this.pendingH) return;
      this.pendingH = wanted;
      this.scrollH = wanted;
    } else this.scrollH = value;
  }

  get scrollV2(): number {
    return this.scrollV;
  }
  set scrollV2(value: number) {
    if (this.dataChanged) {
      const wanted = Number(value) || 0;
      if (wanted === this.pendingV) return;
      this.pendingV = wanted;
      this.scrollV = wanted;
    } else this.scrollV = value;
  }

  /** Whether this position of the content is visible. Only lists with a fixed row size can tell. */
  ScrollHPosInView(x: number): boolean {
    return !!this.layout?.typicallExplictSet && this.width !== 0 && x >= this.scrollH && x <= this.scrollH + this.width;
  }

  ScrollVPosInView(y: number): boolean {
    return !!this.layout?.typicallExplictSet && this.height !== 0 && y >= this.scrollV && y <= this.scrollV + this.height;
  }
}

defineProperties(
  DataGroup,
  (group, name) => group.propertyWritten(name),
  { itemRenderer: undefined, itemRendererFunction: undefined, itemRendererSkinName: undefined, ZOrder012: 0 },
  { itemRenderer: 'Class', itemRendererSkinName: 'Class' },
);
defineProperties(DataGroup, () => {}, { keepPreScroll: true, defaultTypicalWidth: 0, defaultTypicalHeight: 0 });
describeProperties(DataGroup, { dataProvider: 'any', useVirtualLayout: 'boolean', scrollH2: 'number', scrollV2: 'number' }, 'dataProvider');
registerComponent('DataGroup', DataGroup);
