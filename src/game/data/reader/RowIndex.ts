import { branch, type Key, type KeyMap, type KeyTree, keyMap } from './KeyMap';

/** What a side index files rows under: a column, or a value worked out from the row. */
export type KeyPart<R> = (keyof R & string) | ((row: R) => Key);

/** Rows of a table under keys other than its own. Filled while the table is read. */
abstract class RowIndex<R, V> {
  protected readonly tree: KeyTree<V> = keyMap();

  constructor(private readonly parts: readonly KeyPart<R>[]) {}

  add(row: R): void {
    const path = this.parts.map((part) => (typeof part === 'function' ? part(row) : (row[part] as Key)));
    this.put(branch(this.tree, path), path[path.length - 1], row);
  }

  protected abstract put(map: KeyMap<V>, key: Key, row: R): void;

  /** What stands under this path of keys. */
  protected find(first: Key, second?: Key, third?: Key): V | undefined {
    let at = this.tree[first];
    if (second !== undefined) at = (at as KeyTree<V>)?.[second];
    if (third !== undefined) at = (at as KeyTree<V>)?.[third];
    return at as V | undefined;
  }

  /** The map under the first key, or the whole index: for the queries that walk. */
  map(first?: Key): KeyMap<V> {
    return ((first === undefined ? this.tree : this.tree[first]) ?? keyMap()) as KeyMap<V>;
  }

  clear(): void {
    for (const key in this.tree) delete this.tree[key];
  }
}

/** One row a key: the last one read, or the first. */
export class SingleIndex<R> extends RowIndex<R, R> {
  constructor(
    parts: readonly KeyPart<R>[],
    private readonly keep: 'first' | 'last',
  ) {
    super(parts);
  }

  protected put(map: KeyMap<R>, key: Key, row: R): void {
    if (this.keep === 'last' || map[key] === undefined) map[key] = row;
  }

  get(first: Key, second?: Key, third?: Key): R | undefined {
    return this.find(first, second, third);
  }
}

/** All rows of a key, in the order of the table. */
export class ListIndex<R> extends RowIndex<R, R[]> {
  protected put(map: KeyMap<R[]>, key: Key, row: R): void {
    (map[key] ??= []).push(row);
  }

  /** The table's own list; a key without rows gives a new empty one. */
  get(first: Key, second?: Key, third?: Key): R[] {
    return this.find(first, second, third) ?? [];
  }
}
