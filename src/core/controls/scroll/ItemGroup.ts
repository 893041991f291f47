/*
 * Keeps an array of renderers parallel to the items of a collection. A new collection, a reset or
 * another renderer class only marks the group, and the next `commitProperties` replaces all
 * renderers. Smaller changes are applied to the existing renderers at once, unless a replacement
 * for new data is already due. Subclasses learn of a replacement through `rebuilt`, and can
 * override `itemsAdded` and `itemsRemoved` to follow the smaller changes.
 */
import type { GameEvent } from '#platform/events/GameEvent';
import { guarded } from '#platform/time/Ticker';
import { Group } from '#platform/ui/Group';
import { COLLECTION_CHANGE, type Collection, type CollectionChange, isCollection } from '#platform/ui/list/ArrayCollection';
import { createRenderer, type Renderer, type RendererClass, rendererClassOf } from '#platform/ui/list/renderers';
import { defineProperties, describeProperties } from '#platform/ui/properties';

/** Shows a few items, each in a renderer that exists as long as the item. Subclasses place the renderers. */
export abstract class ItemGroup extends Group {
  declare itemRenderer: RendererClass | undefined;

  /** Renderers by item index; undefined for an item without a fitting renderer class. */
  protected renderers: (Renderer | undefined)[] = [];

  private provider?: Collection;
  /**
   * True from a reset until the next commit. It is separate from `rebuildWanted`, because after a
   * mere change of renderer class the old renderers still match the items and can take single
   * changes.
   */
  private dataChanged = false;
  private rebuildWanted = false;
  /**
   * The renderer that is receiving its item just now, so that `updateItem` does not pass it the
   * item again from within.
   */
  private updated?: Renderer;

  get dataProvider(): Collection | undefined {
    return this.provider;
  }
  set dataProvider(value: Collection | undefined) {
    // A value that is not a collection is ignored and the old one stays; undefined removes it.
    if (this.provider === value || (value && !isCollection(value))) return;
    // Otherwise changes in the old collection would still alter the renderers of the new one.
    this.provider?.removeEventListener(COLLECTION_CHANGE, this.onCollectionChange, this);
    this.provider = value;
    value?.addEventListener(COLLECTION_CHANGE, this.onCollectionChange, this);
    this.itemsReset();
    this.itemsChanged();
  }

  protected get itemCount(): number {
    return this.provider?.length ?? 0;
  }

  protected onCollectionChange(event: GameEvent<CollectionChange>): void {
    const change = event.data;
    if (!change) return;
    const { kind, location, items } = change;
    if (kind === 'reset' || kind === 'refresh') this.itemsReset();
    // If the data have changed, the renderers belong to the old items until the next commit.
    else if (!this.dataChanged) {
      // Any other kind keeps the number of items, so the renderers stay and only get their items
      // again.
      if (kind === 'add') this.itemsAdded(location, items.length);
      else if (kind === 'remove') this.itemsRemoved(location, items.length);
      else for (let i = location; i < location + items.length; i++) this.updateItem(i);
    }
    this.itemsChanged();
  }

  private itemsReset(): void {
    this.dataChanged = true;
    this.wantRebuild();
  }

  private itemsChanged(): void {
    this.invalidateSize();
    this.invalidateDisplayList();
  }

  protected itemsAdded(location: number, count: number): void {
    // Opens the gap first, so that later renderers move to their new indices. Adding two items at
    // 1 turns [A, B] into [A, -, -, B], and B gets index 3 before the gap is filled.
    this.renderers.splice(location, 0, ...new Array<undefined>(count).fill(undefined));
    this.renumber();
    for (let i = location; i < location + count; i++) this.createOneRenderer(i);
  }

  protected itemsRemoved(location: number, count: number): void {
    // The children must go while their indices still hold; the array is shortened afterwards.
    for (let i = location + count - 1; i >= location; i--) this.removeRenderer(i);
    this.renderers.splice(location, count);
    this.renumber();
  }

  private renumber(): void {
    this.renderers.forEach((renderer, i) => {
      if (renderer) renderer.itemIndex = i;
    });
  }

  // ---- renderers

  protected createRenderers(): void {
    for (let i = 0; i < this.itemCount; i++) this.createOneRenderer(i);
  }

  protected createOneRenderer(index: number): void {
    const renderer = createRenderer(rendererClassOf(undefined, undefined, this.itemRenderer));
    // Stored before the item is passed, so that a change reported meanwhile finds this renderer.
    // If no class fits, the empty place keeps later indices aligned.
    this.renderers[index] = renderer;
    if (!renderer) return;
    this.dress(renderer);
    this.addChild(renderer);
    this.updateRenderer(renderer, index, this.provider?.getItemAt(index));
    renderer.settle();
  }

  /** Called before a renderer is added. */
  protected dress(_renderer: Renderer): void {}

  protected updateRenderer(renderer: Renderer, index: number, item: unknown): void {
    // Updates can nest when passing one item changes another, so the outer renderer is remembered
    // and put back.
    const outer = this.updated;
    this.updated = renderer;
    // Set before `data`, so that the renderer already knows its index when the item arrives.
    renderer.itemIndex = index;
    guarded('list row', () => {
      renderer.data = item;
    });
    this.updated = outer;
  }

  /** Passes the item to its renderer again. Returns false if one of them is missing. */
  protected updateItem(index: number): boolean {
    const renderer = this.renderers[index];
    if (!renderer || index >= this.itemCount) return false;
    // Skipping the renderer being updated prevents endless recursion when it changes its own item.
    // The result is still true, because both exist.
    if (renderer !== this.updated) this.updateRenderer(renderer, index, this.provider?.getItemAt(index));
    return true;
  }

  private removeRenderer(index: number): void {
    const renderer = this.renderers[index];
    // A renderer that has meanwhile moved to another parent is left there.
    if (renderer?.parent === this) this.removeChild(renderer);
  }

  protected removeAllRenderers(): void {
    for (let i = this.renderers.length - 1; i >= 0; i--) this.removeRenderer(i);
    this.renderers = [];
  }

  // ---- commit

  /** Called by `defineProperties` and by subclasses to run the commit again. */
  wantRebuild(): void {
    this.rebuildWanted = true;
    this.invalidateProperties();
  }

  protected override commitProperties(): void {
    if (this.rebuildWanted) {
      const { dataChanged } = this;
      // Cleared before the work, so that a rebuild requested while renderers are created is kept
      // for another commit. The copy tells `rebuilt` whether the items or just the class changed.
      this.rebuildWanted = this.dataChanged = false;
      this.removeAllRenderers();
      this.createRenderers();
      this.rebuilt(dataChanged);
    }
    super.commitProperties();
  }

  /** Called when all renderers were created anew. */
  protected abstract rebuilt(dataChanged: boolean): void;
}

// A new `itemRenderer` replaces the renderers without marking the data as changed.
defineProperties(ItemGroup, (group) => group.wantRebuild(), { itemRenderer: undefined }, { itemRenderer: 'Class' });
describeProperties(ItemGroup, { dataProvider: 'any' }, 'dataProvider');
