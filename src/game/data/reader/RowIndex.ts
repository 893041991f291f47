import { branch, follow, type Key, type KeyMap, type KeyTree, keyMap } from './KeyMap';

/** One part of an index's key: a column, or a function that computes it from the row. */
export type KeyPart<R> = (keyof R & string) | ((row: R) => Key);

const keyOf = <R>(row: R, part: KeyPart<R>): Key => (typeof part === 'function' ? part(row) : (row[part] as Key));

/** The only key of an index without parts. */
const ALL = '';

/** The rows of a table under other keys than its own, or all of them under one key. It is filled while the table is read. */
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

  /** The value under these keys. */
  protected find(first: Key = ALL, second?: Key, third?: Key): V | undefined {
    let at = this.tree[first];
    if (second !== undefined) at = (at as KeyTree<V>)?.[second];
    if (third !== undefined) at = (at as KeyTree<V>)?.[third];
    return at as V | undefined;
  }

  // The map below these keys; the whole index without a key. If several key parts follow, this is a map of maps.

  below<M = KeyMap<V>>(...path: readonly Key[]): M | undefined {
    return follow(this.tree, path) as M | undefined;
  }

  /** Like `below`, but it returns an empty map instead of undefined. */
  map<M = KeyMap<V>>(...path: readonly Key[]): M {
    return this.below<M>(...path) ?? (keyMap() as M);
  }

  /** All values below these keys, in key order. */
  values(...path: readonly Key[]): V[] {
    let found: unknown[] = [this.map(...path)];
    for (let depth = path.length; depth < this.parts.length; depth++) found = found.flatMap((map) => Object.values(map as object));
    return found as V[];
  }
}

/** Holds the first or the last row for each key. */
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

/** Holds all rows for each key, or values computed from them, in the order of the table. */
export class ListIndex<R, V = R> extends RowIndex<R, V[]> {
  constructor(
    parts: readonly KeyPart<R>[],
    protected readonly make: (row: R) => V,
  ) {
    super(parts);
  }

  protected put(map: KeyMap<V[]>, key: Key, row: R): void {
    const list = map[key];
    // Most keys have only one row. A list that grows by `push` would take memory for sixteen.
    if (list) list.push(this.make(row));
    else map[key] = [this.make(row)];
  }

  /** The index's own list, not a copy. A key without rows gives a new empty list. */
  get(first?: Key, second?: Key, third?: Key): V[] {
    return this.find(first, second, third) ?? [];
  }

  /** Like `get`, but undefined for a key without rows. */
  ifAny(first: Key, second?: Key, third?: Key): V[] | undefined {
    return this.find(first, second, third);
  }
}

/** A list index without repeated values. It is meant for short lists, because each new value is compared with all others. */
export class DistinctIndex<R, V> extends ListIndex<R, V> {
  protected override put(map: KeyMap<V[]>, key: Key, row: R): void {
    const [list, value] = [(map[key] ??= []), this.make(row)];
    if (!list.includes(value)) list.push(value);
  }
}

/** Holds the row with the lowest or the highest number in a column for each key. Among equal numbers, the first row counts. */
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

  /** The lowest or highest number; 0 for a key without rows. */
  get(first?: Key, second?: Key, third?: Key): number {
    return (this.find(first, second, third)?.[this.column] as number | undefined) ?? 0;
  }
}
