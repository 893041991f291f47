import { report } from '#platform/log';
import type { Key, KeyMap, KeyTree } from './KeyMap';
import { type KeyPart, LimitIndex, ListIndex, SingleIndex } from './RowIndex';
import type { TBDataInit } from './TBDataMgr';

export type Cell = number | string | readonly unknown[] | null;

/** A table in the archive: its rows under the table's name, and next to them the column names and the key columns. */
export type TableDocument = Record<string, unknown>;

/**
 * Reads one table of the archive and answers queries on it.
 *
 * A table's file is the description of its table: the row's columns, the side indexes, the queries. A column that the archive
 * lacks keeps the empty value that it begins with. Tables that are asked for a row by its key extend `KeyedTable`.
 *
 * ```ts
 * export class s_card_star_item {
 *   sk_card_type = 0;
 *   sk_star = 0;
 * }
 *
 * export class s_card_star extends BaseDataJsonReader<s_card_star_item> {
 *   declare static readonly Ins: s_card_star;
 *   protected override readonly rowCls = s_card_star_item;
 *   private readonly byType = this.list('sk_card_type');
 *
 *   Query(cardType: number, star: number): s_card_star_item | undefined { return this.row(cardType, star); }
 *   QueryByType(cardType: number): s_card_star_item[] { return this.byType.get(cardType); }
 * }
 * TBDataMgr.DclIns(s_card_star, 's_card_star');
 * ```
 */
export abstract class BaseDataJsonReader<R extends object> implements TBDataInit {
  /** The class of the rows; undefined for plain records. */
  itemCls?: new () => R;
  /** The class of which each row is an instance. */
  protected abstract readonly rowCls: new () => R;
  /** The key columns of the few tables that ignore those of the archive; null for none. */
  protected readonly ownKeyPath?: readonly number[] | null;

  /** All rows in the order of the archive. */
  protected readonly records: R[] = [];
  private keys = new SingleIndex<R>(this.records, [], 'last');
  private readonly indexes: { map(): unknown }[] = [];

  /** Called by the loader. */
  Init(dataKey: string, document: TableDocument, itemCls?: new () => R): boolean {
    return this.init(dataKey, document, itemCls ?? this.rowCls);
  }

  /** The rows by key. With several key columns, these are maps of maps. */
  get mapItems(): KeyMap<unknown> {
    return this.keys.map();
  }

  setMapItemsRef(map: KeyMap<unknown>): void {
    this.keys = new SingleIndex(this.records, [], 'last', map as KeyTree<R>);
  }

  /** Reads the whole table. If it has a wrong form, this logs one line and returns false. */
  init(dataKey: string, document: TableDocument, itemCls?: new () => R): boolean {
    const table = dataKey.slice(0, Math.max(0, dataKey.lastIndexOf('_json')));
    const fields = document[`${table}_field`];
    const keyPath = document[`${table}_keyIndex`];
    const rows = document[table];
    this.itemCls = itemCls;
    if (!Array.isArray(fields)) {
      report('error', `${dataKey}新格式错误。。`);
      return false;
    }
    const given = Array.isArray(keyPath) ? (keyPath as number[]) : null;
    const path = this.ownKeyPath === undefined ? given : this.ownKeyPath;
    const fault = faultOfColumns(fields, path, itemCls?.prototype ?? {});
    if (fault) {
      report('error', `${dataKey}: ${fault}`);
      return false;
    }
    if (Array.isArray(rows)) this.read(fields, rows, path);
    return true;
  }

  /** Called with each new row, before it can be found by any key. Tables use it to compute values only once. */
  protected onRow?(row: R): void;

  /** Reads one row. */
  init_sub(fields: readonly string[], row: readonly Cell[], keyPath?: readonly number[]): R | undefined {
    const count = this.records.length;
    this.read(fields, [row], keyPath ?? null);
    return this.records.length > count ? this.records[this.records.length - 1] : undefined;
  }

  private read(fields: readonly string[], rows: readonly (readonly Cell[])[], path: readonly number[] | null): void {
    const columns = (path ?? [0]).map((column) => fields[column] as keyof R & string);
    // With an empty key path, no row has a key.
    this.keys = new SingleIndex(columns.length ? this.records : [], columns, 'last', this.mapItems as KeyTree<R>);
    // Without a key path, rows with the same first value share one record, and later rows overwrite its columns.
    const shares = !path && (this.records.length > 0 || haveRepeats(rows));
    const cls = (this.itemCls ?? Object) as new () => R;
    if (!shares && !this.onRow) {
      addRecords(this.records, cls, fields, rows);
      return;
    }
    for (const row of rows) {
      if (!isRow(fields, row)) continue;
      const known = shares ? this.getItem(row[0] as Key) : undefined;
      // The side indexes still need the old values.
      if (known) for (const index of this.indexes) index.map();
      const record = known ?? new cls();
      fill(record, fields, row);
      this.onRow?.(record);
      this.records.push(record);
    }
  }

  /** The row with this key. With several key columns, this is the map for the first one. */
  getItem(key: Key): R | undefined {
    return this.keys.get(key);
  }

  /** The row with this key, which has a value for each key column. */
  protected row(first: Key, second?: Key, third?: Key): R | undefined {
    return this.keys.get(first, second, third);
  }

  /** The rows by key. In a table with several key columns, `path` holds the first keys, and this is the map below them. */
  protected below<M = KeyMap<R>>(...path: Key[]): M | undefined {
    return this.keys.below<M>(...path);
  }

  /** Like `below`, but it returns an empty map instead of undefined. */
  protected map<M = KeyMap<R>>(...path: Key[]): M {
    return this.keys.map<M>(...path);
  }

  /** The rows in key order. In a table with several key columns, `path` holds all keys but the last. */
  protected rows(...path: Key[]): R[] {
    return Object.values(this.map(...path));
  }

  // Side indexes sort rows by columns or by computed values (`parts`). Without parts, an index has a single entry for the whole table.

  /** A side index with the last row for each key. */
  protected last(...parts: KeyPart<R>[]): SingleIndex<R> {
    return this.indexed(new SingleIndex<R>(this.records, parts, 'last'));
  }

  /** A side index with the first row for each key. */
  protected first(...parts: KeyPart<R>[]): SingleIndex<R> {
    return this.indexed(new SingleIndex<R>(this.records, parts, 'first'));
  }

  /** A side index with all rows for each key, in the order of the table. */
  protected list(...parts: KeyPart<R>[]): ListIndex<R> {
    return this.indexed(new ListIndex<R>(this.records, parts, (row) => row));
  }

  /** A side index with a value computed from each row, in the order of the table. */
  protected listOf<V>(make: (row: R) => V, ...parts: KeyPart<R>[]): ListIndex<R, V> {
    return this.indexed(new ListIndex(this.records, parts, make));
  }

  /** Like `listOf`, but without repeated values. */
  protected distinct<V>(make: (row: R) => V, ...parts: KeyPart<R>[]): ListIndex<R, V> {
    return this.indexed(new ListIndex(this.records, parts, make, true));
  }

  /** A side index with the row that has the lowest number in a column, for each key. */
  protected lowest(column: keyof R & string, ...parts: KeyPart<R>[]): LimitIndex<R> {
    return this.indexed(new LimitIndex(this.records, parts, column, (a, b) => a < b));
  }

  /** A side index with the row that has the highest number in a column, for each key. */
  protected highest(column: keyof R & string, ...parts: KeyPart<R>[]): LimitIndex<R> {
    return this.indexed(new LimitIndex(this.records, parts, column, (a, b) => a > b));
  }

  private indexed<I extends { map(): unknown }>(index: I): I {
    this.indexes.push(index);
    return index;
  }
}

const isRow = (fields: readonly string[], row: unknown) => fields.length > 0 && Array.isArray(row) && row.length > 0;

const haveRepeats = (rows: readonly (readonly Cell[])[]) => new Set(rows.map((row) => String(row?.[0]))).size < rows.length;

function fill(record: object, fields: readonly string[], row: readonly Cell[]): void {
  for (let i = 0; i < fields.length; i++) (record as Record<string, Cell>)[fields[i]] = row[i];
}

/**
 * Creates a record for each row. There are some 200,000 in all tables, and the player waits for them. This loop is not in a method, because
 * engines would optimize it again for each class of `this`.
 */
function addRecords<R extends object>(records: R[], cls: new () => R, fields: readonly string[], rows: readonly (readonly Cell[])[]): void {
  let count = records.length;
  // A list that grows with each row is copied many times.
  records.length += rows.length;
  for (const row of rows) {
    if (!isRow(fields, row)) continue;
    const record = new cls();
    fill(record, fields, row);
    records[count++] = record;
  }
  records.length = count;
}

/** Describes what is wrong with a document's columns; undefined if nothing is. `members` are the members of the row class. */
function faultOfColumns(fields: readonly unknown[], keyPath: readonly number[] | null, members: object): string | undefined {
  const missing = keyPath?.find((column) => fields[column] === undefined);
  if (missing !== undefined) return `there is no key column ${missing}`;
  const wrong = fields.findIndex((name) => typeof name !== 'string' || name in members);
  return wrong < 0 ? undefined : `a column cannot be called ${JSON.stringify(fields[wrong])}`;
}
