import { report } from '#platform/log';
import { branch, follow, type Key, type KeyMap, type KeyTree, keyMap } from './KeyMap';
import { DistinctIndex, type KeyPart, LimitIndex, ListIndex, SingleIndex } from './RowIndex';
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
  /** The rows by key. With several key columns, these are maps of maps. */
  mapItems: KeyMap<unknown> = keyMap();

  /** The class of which each row is an instance. */
  protected abstract readonly rowCls: new () => R;
  /** False for the few tables that always use their first column as the key, whatever the archive says. */
  protected readonly followsKeyPath: boolean = true;

  private readonly indexes: { add(row: R): void }[] = [];

  /** Called by the loader. */
  Init(dataKey: string, document: TableDocument, itemCls?: new () => R): boolean {
    return this.init(dataKey, document, itemCls ?? this.rowCls);
  }

  setMapItemsRef(map: KeyMap<unknown>): void {
    this.mapItems = map;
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
    const path = Array.isArray(keyPath) && this.followsKeyPath ? (keyPath as number[]) : undefined;
    const fault = faultOfColumns(fields, path, itemCls?.prototype ?? {});
    if (fault) {
      report('error', `${dataKey}: ${fault}`);
      return false;
    }
    if (Array.isArray(rows)) for (let i = 0; i < rows.length; i++) this.init_sub(fields, rows[i], path);
    return true;
  }

  /** Called with each new row, before the side indexes get it. Tables use it to compute values only once. */
  protected onRow?(row: R): void;

  /** Reads one row. This runs some 200,000 times while the player waits, so it creates no other objects than the row. */
  init_sub(fields: readonly string[], row: readonly Cell[], keyPath?: readonly number[]): R | undefined {
    if (!fields.length || !Array.isArray(row) || !row.length) return undefined;
    const { mapItems, indexes, itemCls = Object } = this;
    // Without a key path, rows with the same first value share one record, and later rows overwrite its columns.
    const record = (keyPath ? new itemCls() : (mapItems[row[0]] ??= new itemCls())) as R;
    for (let i = 0; i < fields.length; i++) (record as Record<string, Cell>)[fields[i]] = row[i];
    if (keyPath?.length) {
      const last = keyPath.length - 1;
      let map = mapItems as KeyTree<R>;
      for (let i = 0; i < last; i++) map = branch(map, row[keyPath[i]]);
      map[row[keyPath[last]]] = record;
    }
    this.onRow?.(record);
    for (let i = 0; i < indexes.length; i++) indexes[i].add(record);
    return record;
  }

  /** The row with this key. With several key columns, this is the map for the first one. */
  getItem(key: Key): R | undefined {
    return this.mapItems[key] as R | undefined;
  }

  /** The row with this key, which has a value for each key column. */
  protected row(first: Key, second?: Key, third?: Key): R | undefined {
    let at = this.mapItems[first];
    if (second !== undefined) at = (at as KeyMap<unknown> | undefined)?.[second];
    if (third !== undefined) at = (at as KeyMap<unknown> | undefined)?.[third];
    return at as R | undefined;
  }

  /** The rows by key. In a table with several key columns, `path` holds the first keys, and this is the map below them. */
  protected below<M = KeyMap<R>>(...path: Key[]): M | undefined {
    return follow(this.mapItems, path) as M | undefined;
  }

  /** Like `below`, but it returns an empty map instead of undefined. */
  protected map<M = KeyMap<R>>(...path: Key[]): M {
    return this.below<M>(...path) ?? (keyMap() as M);
  }

  /** The rows in key order. In a table with several key columns, `path` holds all keys but the last. */
  protected rows(...path: Key[]): R[] {
    return Object.values(this.map(...path));
  }

  // Side indexes sort rows by columns or by computed values (`parts`). Without parts, an index has a single entry for the whole table.

  /** A side index with the last row for each key. */
  protected last(...parts: KeyPart<R>[]): SingleIndex<R> {
    return this.indexed(new SingleIndex<R>(parts, 'last'));
  }

  /** A side index with the first row for each key. */
  protected first(...parts: KeyPart<R>[]): SingleIndex<R> {
    return this.indexed(new SingleIndex<R>(parts, 'first'));
  }

  /** A side index with all rows for each key, in the order of the table. */
  protected list(...parts: KeyPart<R>[]): ListIndex<R> {
    return this.indexed(new ListIndex<R>(parts, (row) => row));
  }

  /** A side index with a value computed from each row, in the order of the table. */
  protected listOf<V>(make: (row: R) => V, ...parts: KeyPart<R>[]): ListIndex<R, V> {
    return this.indexed(new ListIndex(parts, make));
  }

  /** Like `listOf`, but without repeated values. */
  protected distinct<V>(make: (row: R) => V, ...parts: KeyPart<R>[]): ListIndex<R, V> {
    return this.indexed(new DistinctIndex(parts, make));
  }

  /** A side index with the row that has the lowest number in a column, for each key. */
  protected lowest(column: keyof R & string, ...parts: KeyPart<R>[]): LimitIndex<R> {
    return this.indexed(new LimitIndex(parts, column, (a, b) => a < b));
  }

  /** A side index with the row that has the highest number in a column, for each key. */
  protected highest(column: keyof R & string, ...parts: KeyPart<R>[]): LimitIndex<R> {
    return this.indexed(new LimitIndex(parts, column, (a, b) => a > b));
  }

  private indexed<I extends { add(row: R): void }>(index: I): I {
    this.indexes.push(index);
    return index;
  }
}

/** Describes what is wrong with a document's columns; undefined if nothing is. `members` are the members of the row class. */
function faultOfColumns(fields: readonly unknown[], keyPath: readonly number[] | undefined, members: object): string | undefined {
  const missing = keyPath?.find((column) => fields[column] === undefined);
  if (missing !== undefined) return `there is no key column ${missing}`;
  const wrong = fields.findIndex((name) => typeof name !== 'string' || name in members);
  return wrong < 0 ? undefined : `a column cannot be called ${JSON.stringify(fields[wrong])}`;
}
