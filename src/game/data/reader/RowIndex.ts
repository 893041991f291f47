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

  /** For the queries that walk: the map of what follows these keys, or the whole index without a key. */
  below(...path: readonly Key[]): KeyTree<V> | undefined {
    let at: KeyTree<V> | undefined = this.tree;
    for (const key of path) at = at?.[key] as KeyTree<V> | undefined;
    return at;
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

/** All rows of a key in the order of the table, or what is made of each. */
export class ListIndex<R, V = R> extends RowIndex<R, V[]> {
  constructor(
    parts: readonly KeyPart<R>[],
    private readonly make: (row: R) => V,
  ) {
    super(parts);
  }

  protected put(map: KeyMap<V[]>, key: Key, row: R): void {
    (map[key] ??= []).push(this.make(row));
  }

  /** The table's own list; a key without rows gives a new empty one. */
  get(first: Key, second?: Key, third?: Key): V[] {
    return this.find(first, second, third) ?? [];
  }
}

/** One number a key: the least or the greatest that its rows have in a column. */
export class LimitIndex<R> extends RowIndex<R, number> {
  constructor(
    parts: readonly KeyPart<R>[],
    private readonly column: keyof R & string,
    private readonly choose: (a: number, b: number) => number,
  ) {
    super(parts);
  }

  protected put(map: KeyMap<number>, key: Key, row: R): void {
    const value = row[this.column] as number;
    map[key] = map[key] === undefined ? value : this.choose(map[key], value);
  }

  /** 0 for a key without rows. */
  get(first: Key, second?: Key): number {
    return this.find(first, second) ?? 0;
  }
}
