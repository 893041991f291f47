import { branch, follow, type Key, type KeyMap, type KeyTree, keyMap } from './KeyMap';

/** What a side index files rows under: a column, or a value worked out from the row. */
export type KeyPart<R> = (keyof R & string) | ((row: R) => Key);

const keyOf = <R>(row: R, part: KeyPart<R>): Key => (typeof part === 'function' ? part(row) : (row[part] as Key));

/** Where everything stands in an index without parts. */
const ALL = '';

/** Rows of a table under keys other than its own, or simply all of them. Filled while the table is read. */
abstract class RowIndex<R, V> {
  protected readonly tree: KeyTree<V> = keyMap();
  private readonly parts: readonly KeyPart<R>[];

  constructor(parts: readonly KeyPart<R>[]) {
    this.parts = parts.length ? parts : [() => ALL];
  }

  add(row: R): void {
    const { parts } = this;
    const last = parts.length - 1;
    let map = this.tree;
    for (let i = 0; i < last; i++) map = branch(map, keyOf(row, parts[i]));
    this.put(map as KeyMap<V>, keyOf(row, parts[last]), row);
  }

  protected abstract put(map: KeyMap<V>, key: Key, row: R): void;

  /** What stands under this path of keys. */
  protected find(first: Key = ALL, second?: Key, third?: Key): V | undefined {
    let at = this.tree[first];
    if (second !== undefined) at = (at as KeyTree<V>)?.[second];
    if (third !== undefined) at = (at as KeyTree<V>)?.[third];
    return at as V | undefined;
  }

  // For the queries that walk: what follows these keys, or the whole index without a key. Of several keys left it is a map of maps.

  below<M = KeyMap<V>>(...path: readonly Key[]): M | undefined {
    return follow(this.tree, path) as M | undefined;
  }

  /** Like `below`, but an empty map where there is nothing. */
  map<M = KeyMap<V>>(...path: readonly Key[]): M {
    return this.below<M>(...path) ?? (keyMap() as M);
  }

  /** All that stands under these keys, in key order. */
  values(...path: readonly Key[]): V[] {
    let found: unknown[] = [this.map(...path)];
    for (let depth = path.length; depth < this.parts.length; depth++) found = found.flatMap((map) => Object.values(map as object));
    return found as V[];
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
    protected readonly make: (row: R) => V,
  ) {
    super(parts);
  }

  protected put(map: KeyMap<V[]>, key: Key, row: R): void {
    const list = map[key];
    // Most keys have one row, and a list that grows takes room for sixteen.
    if (list) list.push(this.make(row));
    else map[key] = [this.make(row)];
  }

  /** The table's own list; a key without rows gives a new empty one. */
  get(first?: Key, second?: Key, third?: Key): V[] {
    return this.find(first, second, third) ?? [];
  }

  /** The same, but nothing for a key without rows. */
  ifAny(first: Key, second?: Key, third?: Key): V[] | undefined {
    return this.find(first, second, third);
  }
}

/** A list index without repeated values. For short lists: each new value is compared with all of them. */
export class DistinctIndex<R, V> extends ListIndex<R, V> {
  protected override put(map: KeyMap<V[]>, key: Key, row: R): void {
    const [list, value] = [(map[key] ??= []), this.make(row)];
    if (!list.includes(value)) list.push(value);
  }
}

/** The row of a key that has the least or the greatest number in a column; of several the first. */
export class LimitIndex<R> extends RowIndex<R, R> {
  constructor(
    parts: readonly KeyPart<R>[],
    private readonly column: keyof R & string,
    private readonly beats: (a: number, b: number) => boolean,
  ) {
    super(parts);
  }

  protected put(map: KeyMap<R>, key: Key, row: R): void {
    const best = map[key] as R | undefined;
    if (!best || this.beats(row[this.column] as number, best[this.column] as number)) map[key] = row;
  }

  row(first?: Key, second?: Key, third?: Key): R | undefined {
    return this.find(first, second, third);
  }

  /** The number itself; 0 for a key without rows. */
  get(first?: Key, second?: Key, third?: Key): number {
    return (this.find(first, second, third)?.[this.column] as number | undefined) ?? 0;
  }
}
