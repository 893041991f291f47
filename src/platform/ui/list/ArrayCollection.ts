import { EventDispatcher } from '../../events/EventDispatcher';
import { GameEvent } from '../../events/GameEvent';
import { describeProperties, registerComponent } from '../properties';

export const COLLECTION_CHANGE = 'collectionChange';

/**
 * A change of a collection. "update" means the same items with new content, "replace" other items at the same indexes, "reset" that
 * everything may have changed, and "refresh" the same items in another order or look.
 */
export interface CollectionChange<T = unknown> {
  readonly kind: 'add' | 'remove' | 'replace' | 'update' | 'reset' | 'refresh';
  /** The index of the first changed item. */
  readonly location: number;
  /** The changed items as they are now. For "remove" these are the removed items. */
  readonly items: readonly T[];
}

/** The items of a list in their order. It sends an event for each change. */
export interface Collection<T = unknown> extends EventDispatcher {
  readonly length: number;
  getItemAt(index: number): T | undefined;
  /** The index of an item, or -1 if the collection doesn't contain it. */
  getItemIndex(item: T): number;
}

export function isCollection(value: unknown): value is Collection {
  return value instanceof EventDispatcher && 'getItemAt' in value && 'getItemIndex' in value;
}

/**
 * A collection over an array. Items may be anything, also equal numbers or `false`.
 *
 * ```ts
 * const rows = new ArrayCollection([3, 5]);
 * list.dataProvider = rows;
 * rows.addItem(8);
 * ```
 */
export class ArrayCollection<T = unknown> extends EventDispatcher implements Collection<T> {
  private list: T[];

  constructor(source: T[] = []) {
    super();
    this.list = source;
  }

  /** The array itself. Call `refresh` after changing it directly. */
  get source(): T[] {
    return this.list;
  }
  set source(value: T[]) {
    this.list = value;
    this.tell('reset', 0, this.list);
  }

  get length(): number {
    return this.list.length;
  }

  getItemAt(index: number): T | undefined {
    return this.list[index];
  }

  getItemIndex(item: T): number {
    return this.list.indexOf(item);
  }

  addItem(item: T): void {
    this.addItemAt(item, this.list.length);
  }

  addItemAt(item: T, index: number): void {
    const at = Math.max(0, Math.min(index, this.list.length));
    this.list.splice(at, 0, item);
    this.tell('add', at, [item]);
  }

  removeItemAt(index: number): T | undefined {
    if (!(index in this.list)) return undefined;
    const [item] = this.list.splice(index, 1);
    this.tell('remove', index, [item]);
    return item;
  }

  /** Removes all items from the collection. The old array is not changed, because it may belong to the model. */
  removeAll(): void {
    const items = this.list;
    this.list = [];
    if (items.length) this.tell('remove', 0, items);
  }

  /** Replaces an item, and returns the old one. */
  replaceItemAt(item: T, index: number): T | undefined {
    if (!(index in this.list)) return undefined;
    const old = this.list[index];
    this.list[index] = item;
    this.tell('replace', index, [item]);
    return old;
  }

  /** Replaces all items. Visible rows get their new items, and lists keep their scroll position. */
  replaceAll(items: readonly T[]): void {
    const kept = Math.min(this.list.length, items.length);
    const removed = this.list.splice(kept);
    if (removed.length) this.tell('remove', kept, removed);
    for (let i = 0; i < kept; i++) this.list[i] = items[i];
    if (kept) this.tell('replace', 0, this.list.slice());
    const added = items.slice(kept);
    for (const item of added) this.list.push(item);
    if (added.length) this.tell('add', kept, added);
  }

  /** Redraws the row of an item whose content has changed. If the collection contains the item several times, all its rows are redrawn. */
  itemUpdated(item: T): void {
    for (let i = 0; i < this.list.length; i++) if (Object.is(this.list[i], item)) this.tell('update', i, [item]);
  }

  /** Like `itemUpdated`, but for every item. Lists keep their scroll position. */
  allUpdated(): void {
    if (this.list.length) this.tell('update', 0, this.list);
  }

  /** Call this after sorting or changing the source directly. */
  refresh(): void {
    this.tell('refresh', 0, this.list);
  }

  private tell(kind: CollectionChange['kind'], location: number, items: readonly T[]): void {
    this.dispatchEvent(new GameEvent<CollectionChange<T>>(COLLECTION_CHANGE, false, { kind, location, items }));
  }
}

describeProperties(ArrayCollection, { source: 'Array' }, 'source');
registerComponent('ArrayCollection', ArrayCollection);
