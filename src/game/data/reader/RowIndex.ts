import { branch, follow, type Key, type KeyMap, type KeyTree, keyMap } from './KeyMap';

/** One part of an index's key: a column, or a function that computes it from the row. */
export type KeyPart<R> = (keyof R & string) | ((row: R) => Key);

const keyOf = <R>(row: R, part: KeyPart<R>): Key => (typeof part === 'function' ? part(row) : (row[part] as Key));

/** Adds a row to the map that holds its last key part. */
type Put<R, V> = (map: KeyMap<V>, key: Key, row: R) => void;

/** The only key of an index without parts. */
const ALL = '';

/**
 * The rows of a table by key, or all of them under one key. The player waits while the tables are read, so an index only adds rows when it
 * is used. If the table is sorted by the first key part, as most are, it adds only the rows under the keys that are asked for.
 */
abstract class RowIndex<R, V> {
  private readonly parts: readonly KeyPart<R>[];
  /** The number of rows that the index has seen. */
  private count: number;
  /** The first key part of each row, as long as some of these rows are not in `tree`. */
  private sorted?: Uint32Array;

  /** `tree` may already hold the rows that the table has now. */
  constructor(
    private readonly rows: readonly R[],
    parts: readonly KeyPart<R>[],
    private readonly put: Put<R, V>,
    private readonly tree: KeyTree<V> = keyMap(),
  ) {
    this.parts = parts.length ? parts : [() => ALL];
    this.count = rows.length;
  }

  /** The value or the map under a first key part. */
  private at(key: Key): KeyTree<V> | V | undefined {
    if (this.count < this.rows.length) this.seeNewRows();
    const found = this.tree[key];
    if (found !== undefined || !this.sorted) return found;
    const position = positionOf(Number(key), this.sorted);
    if (this.sorted[position] === Number(key)) this.addKey(position, this.sorted);
    return this.tree[key];
  }

  private all(): KeyTree<V> {
    if (this.count < this.rows.length) this.seeNewRows();
    const { sorted } = this;
    if (sorted) for (let position = 0; position < sorted.length; ) position = this.addKey(position, sorted);
    this.sorted = undefined;
    return this.tree;
  }

  private seeNewRows(): void {
    const from = this.count;
    this.count = this.rows.length;
    if (from || Object.keys(this.tree).length) this.all();
    else this.sorted = sortedKeys(this.rows, this.parts[0]);
    if (!this.sorted) addRows(this.tree, this.rows, from, this.count, this.parts, this.put);
  }

  /** Adds the rows with the same first key part as the one at `position`, if they are missing. Returns the position after them. */
  private addKey(position: number, sorted: Uint32Array): number {
    let end = position + 1;
    while (sorted[end] === sorted[position]) end++;
    if (this.tree[sorted[position]] === undefined) addRows(this.tree, this.rows, position, end, this.parts, this.put);
    return end;
  }

  /** The value under these keys. */
  protected find(first: Key = ALL, second?: Key, third?: Key): V | undefined {
    let at = this.at(first);
    if (second !== undefined) at = (at as KeyTree<V> | undefined)?.[second];
    if (third !== undefined) at = (at as KeyTree<V> | undefined)?.[third];
    return at as V | undefined;
  }

  // The map below these keys; the whole index without a key. If several key parts follow, this is a map of maps.

  below<M = KeyMap<V>>(...path: readonly Key[]): M | undefined {
    if (path.length) this.at(path[0]);
    else this.all();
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

/**
 * Adds rows to nested maps. This loop is not in a method, because engines would optimize it again for each class of `this`, and there are
 * hundreds of tables.
 */
function addRows<R, V>(
  tree: KeyTree<V>,
  rows: readonly R[],
  from: number,
  end: number,
  parts: readonly KeyPart<R>[],
  put: Put<R, V>,
): void {
  const last = parts.length - 1;
  for (let n = from; n < end; n++) {
    const row = rows[n];
    let map = tree;
    for (let i = 0; i < last; i++) map = branch(map, keyOf(row, parts[i]));
    put(map as KeyMap<V>, keyOf(row, parts[last]), row);
  }
}

/** The key part of each row, if all are whole numbers in ascending order. */
function sortedKeys<R>(rows: readonly R[], part: KeyPart<R>): Uint32Array | undefined {
  const keys = new Uint32Array(rows.length);
  for (let i = 0; i < rows.length; i++) {
    const key = keyOf(rows[i], part);
    keys[i] = key as number;
    // The list changes whatever is not a whole number from 0 to 4294967295.
    if (keys[i] !== key || key < keys[i - 1]) return undefined;
  }
  return keys;
}

/** The position of the first number that is not less than `key`. */
function positionOf(key: number, sorted: Uint32Array): number {
  let [from, end] = [0, sorted.length];
  while (from < end) {
    const middle = (from + end) >> 1;
    if (sorted[middle] < key) from = middle + 1;
    else end = middle;
  }
  return from;
}

/** Holds the first or the last row for each key. */
export class SingleIndex<R> extends RowIndex<R, R> {
  constructor(rows: readonly R[], parts: readonly KeyPart<R>[], keep: 'first' | 'last', tree?: KeyTree<R>) {
    const put = (map: KeyMap<R>, key: Key, row: R) => {
      if (keep === 'last' || map[key] === undefined) map[key] = row;
    };
    super(rows, parts, put, tree);
  }

  get(first: Key, second?: Key, third?: Key): R | undefined {
    return this.find(first, second, third);
  }
}

/** Holds all rows for each key, or values computed from them, in the order of the table. */
export class ListIndex<R, V = R> extends RowIndex<R, V[]> {
  /** With `distinct`, each value is compared with all others of its list, so the lists should be short. */
  constructor(rows: readonly R[], parts: readonly KeyPart<R>[], make: (row: R) => V, distinct = false) {
    super(rows, parts, (map, key, row) => {
      const list = map[key];
      const value = make(row);
      // Most keys have only one row. A list that grows by `push` would take memory for sixteen.
      if (!list) map[key] = [value];
      else if (!distinct || !list.includes(value)) list.push(value);
    });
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

/** Holds the row with the lowest or the highest number in a column for each key. Among equal numbers, the first row counts. */
export class LimitIndex<R> extends RowIndex<R, R> {
  constructor(
    rows: readonly R[],
    parts: readonly KeyPart<R>[],
    private readonly column: keyof R & string,
    beats: (a: number, b: number) => boolean,
  ) {
    super(rows, parts, (map, key, row) => {
      const best = map[key] as R | undefined;
      if (!best || beats(row[column] as number, best[column] as number)) map[key] = row;
    });
  }

  row(first?: Key, second?: Key, third?: Key): R | undefined {
    return this.find(first, second, third);
  }

  /** The lowest or highest number; 0 for a key without rows. */
  get(first?: Key, second?: Key, third?: Key): number {
    return (this.find(first, second, third)?.[this.column] as number | undefined) ?? 0;
  }
}
