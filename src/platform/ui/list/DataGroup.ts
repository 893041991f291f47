import { Rectangle } from '../../display/geometry';
import type { GameEvent } from '../../events/GameEvent';
import { guarded } from '../../time/Ticker';
import { Component, type SkinClass } from '../Component';
import { Group } from '../Group';
import type { LayoutBase } from '../layout/LayoutBase';
import { VerticalLayout } from '../layout/VerticalLayout';
import { defineProperties, describeProperties, registerComponent } from '../properties';
import type { UIComponent } from '../UIComponent';
import { COLLECTION_CHANGE, type Collection, type CollectionChange } from './ArrayCollection';
import { createRenderer, type Renderer, type RendererChooser, type RendererClass, rendererClassOf } from './renderers';

const bounds = new Rectangle();

/**
 * Shows the items of a collection, each in a renderer, or row.
 *
 * Rows are made when the layout asks for them, which under a virtual layout it does for those in view only. A row that has
 * left the view is used again for the next item of its class.
 *
 * ```ts
 * group.itemRenderer = FriendRow;
 * group.dataProvider = new ArrayCollection(friends);
 * ```
 */
export class DataGroup extends Group {
  declare itemRenderer: RendererClass | undefined;
  /** Chooses the class item by item; what it leaves open falls to `itemRenderer`. */
  declare itemRendererFunction: RendererChooser | undefined;
  declare itemRendererSkinName: string | SkinClass | undefined;
  /** What is on top where rows overlap: 0 as it comes, 1 earlier items above later ones, 2 later above earlier. */
  declare ZOrder012: number;
  /** Whether the scroll position outlives a reset or refresh of the collection. */
  declare keepPreScroll: boolean;
  /** What a row counts as while there is none to measure. */
  declare defaultTypicalWidth: number;
  declare defaultTypicalHeight: number;
  /** The skin that the rows last came with. A row that comes with another calls `forgetTypicalSize`. */
  ZXSkinLoad: unknown = '';

  private provider?: Collection;
  private virtual = true;
  private rows = new Map<number, Renderer>();
  private readonly free = new Map<unknown, Renderer[]>();
  private first = -1;
  private last = -1;
  /** While the layout runs, rows out of view may be taken for others. */
  private arranging = false;
  private updated?: Renderer;
  /** "guessed": the first row had no full size yet, and counts again as soon as it has one. */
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
  /** Other data begin at the top, whatever the old were scrolled to. */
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
    // Further down, the first row would be made for nothing but to be measured.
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
      // A row that reports its own item as changed while it is drawn is right already.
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

  /** The number of items, not of rows. */
  override get numElements(): number {
    return this.provider?.length ?? 0;
  }

  /** The row of an item; none while the item is out of view. */
  override getElementAt(index: number): Renderer | undefined {
    return this.rows.get(index);
  }

  /** The row of an item, made now if the item is out of view. The next layout takes such a row away again. */
  override getVirtualElementAt(index: number): Renderer | undefined {
    const row = this.rows.get(index);
    if (row) {
      this.updateRendererIndex(row);
      return row;
    }
    return index >= 0 && index < this.numElements ? this.makeRow(index) : undefined;
  }

  /**
   * The order matters to what a row does at each of these steps: it is on the stage before it hears of its item, knows its
   * place before its data, and is complete, with its final size, before the next row is placed.
   */
  private makeRow(index: number): Renderer | undefined {
    const item = this.provider?.getItemAt(index);
    const cls = this.classFor(item);
    const used = this.takeUsedRow(cls);
    const row = used ?? createRenderer(cls, this.itemRendererSkinName);
    if (!row) return undefined;
    this.rows.set(index, row);
    if (row.parent !== this) this.addChild(row);
    this.updateRenderer(row, index, item);
    row.settle();
    if (!used) this.rendererAdded(row);
    if (!this.arranging) this.rowsChanged();
    return row;
  }

  private classFor(item: unknown): RendererClass {
    return rendererClassOf(item, this.itemRendererFunction, this.itemRenderer);
  }

  /** A free row of the class, else the one that has gone farthest out of view. */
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

  /** The row stays where it is until the layout knows whether it is needed again. */
  private freeRow(index: number): void {
    const row = this.rows.get(index);
    if (!row) return;
    this.rows.delete(index);
    const rows = this.free.get(row.constructor);
    if (rows) rows.push(row);
    else this.free.set(row.constructor, [row]);
    if (!this.stage) this.putAway(row);
  }

  /** From the last down, so that the next first item gets the first row again. */
  private freeAllRows(): void {
    for (const index of [...this.rows.keys()].sort((a, b) => b - a)) this.freeRow(index);
  }

  /** Hook: a row was made, and is complete. */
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

  /** Puts a row where `ZOrder012` wants it; returns whether that has a say. */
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

  /** For rows that have changed their skin: the rows may be of another size now. */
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

  /** One row beside the view stays: it is the next to be needed, whichever way the list is scrolled. */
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

  /** For `defineProperties`. */
  propertyWritten(name: string): void {
    if (name === 'ZOrder012') this.zOrderChanged = true;
    else if (name === 'itemRendererSkinName') this.skinNameChanged = true;
    else this.rendererChanged = true;
    this.invalidateProperties();
    this.rowsChanged();
  }

  // ---- scroll position

  get scrollH2(): number {
    return this.scrollH;
  }
  /** Unlike `scrollH`, it also holds for data that were set just before and are not shown yet. */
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

  /** Whether this place of the content is in view. Only lists whose row size is given can tell. */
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
