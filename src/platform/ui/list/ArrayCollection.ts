import { EventDispatcher } from '../../events/EventDispatcher';
import { GameEvent } from '../../events/GameEvent';
import { describeProperties, registerComponent } from '../properties';

export const COLLECTION_CHANGE = 'collectionChange';

/**
 * What happened to a collection. "update": the same items with new content; "replace": others in the same places;
 * "reset": everything may be different; "refresh": the same items in another order or look.
 */
export interface CollectionChange<T = unknown> {
  readonly kind: 'add' | 'remove' | 'replace' | 'update' | 'reset' | 'refresh';
  /** Where the block of changed items begins. */
  readonly location: number;
  /** The items that are there now; for "remove" those that were. */
  readonly items: readonly T[];
}

/** What lists show: items in a fixed order, and an event for each change of them. */
export interface Collection<T = unknown> extends EventDispatcher {
  readonly length: number;
  getItemAt(index: number): T | undefined;
  /** -1 when it is not there. */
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

  /** The array itself. Who changes it by hand calls `refresh` afterwards. */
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

  /** The array that was shown stays as it is: it may be the model's own. */
  removeAll(): void {
    const items = this.list;
    this.list = [];
    if (items.length) this.tell('remove', 0, items);
  }

  /** Returns the item that stood there before. */
  replaceItemAt(item: T, index: number): T | undefined {
    if (!(index in this.list)) return undefined;
    const old = this.list[index];
    this.list[index] = item;
    this.tell('replace', index, [item]);
    return old;
  }

  /** New content in the old places: rows in view get their new items, and lists stay where they are scrolled to. */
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

  /** The item is the same, but what is in it has changed: its row is drawn anew. Equal items are drawn anew together. */
  itemUpdated(item: T): void {
    for (let i = 0; i < this.list.length; i++) if (Object.is(this.list[i], item)) this.tell('update', i, [item]);
  }

  /** Like `itemUpdated`, for every item. Lists stay where they are scrolled to. */
  allUpdated(): void {
    if (this.list.length) this.tell('update', 0, this.list);
  }

  /** To be called after the source was sorted or changed by hand. */
  refresh(): void {
    this.tell('refresh', 0, this.list);
  }

  private tell(kind: CollectionChange['kind'], location: number, items: readonly T[]): void {
    this.dispatchEvent(new GameEvent<CollectionChange<T>>(COLLECTION_CHANGE, false, { kind, location, items }));
  }
}

describeProperties(ArrayCollection, { source: 'Array' }, 'source');
registerComponent('ArrayCollection', ArrayCollection);
