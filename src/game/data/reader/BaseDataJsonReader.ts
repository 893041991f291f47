import { report } from '#platform/log';
import { branch, follow, type Key, type KeyMap, keyMap } from './KeyMap';
import { type KeyPart, LimitIndex, ListIndex, SingleIndex } from './RowIndex';
import type { TBDataInit } from './TBDataMgr';

export type Cell = number | string | readonly unknown[] | null;

/** A table as the archive holds it: rows under the table's name, column names and key columns beside them. */
export type TableDocument = Record<string, unknown>;

/**
 * Reads one table of the archive and answers queries on it.
 *
 * A table class is the description of its table: the row's columns, the side indexes, the queries. Tables that are only asked
 * for a row by its key extend `KeyedTable` and say nothing more.
 *
 * ```ts
 * export interface s_card_star_item {
 *   sk_card_type: number;
 *   sk_star: number;
 * }
 *
 * export class s_card_star extends BaseDataJsonReader<s_card_star_item> {
 *   declare static readonly Ins: s_card_star;
 *   private readonly byType = this.list('sk_card_type');
 *
 *   Query(cardType: number, star: number): s_card_star_item | undefined { return this.row(cardType, star); }
 *   QueryByType(cardType: number): s_card_star_item[] { return this.byType.get(cardType); }
 * }
 * TBDataMgr.DclIns(s_card_star, 's_card_star');
 * ```
 *
 * Rows that work something out are a class, which the table names in `rowCls`.
 */
export abstract class BaseDataJsonReader<R extends object = Record<string, Cell>> implements TBDataInit {
  /** The class of the row records in force. */
  itemCls?: new () => R;
  /** Row records by key; with several key columns, maps of maps. */
  mapItems: KeyMap<unknown> = keyMap();

  /** What the table's rows are made as; a table without a class of its own gets one here, since records of one class read fastest. */
  protected readonly rowCls: new () => R = class {} as new () => R;
  /** False for the few tables that are keyed by their first column whatever the archive says. */
  protected readonly followsKeyPath: boolean = true;

  private readonly indexes: { add(row: R): void }[] = [];

  /** The loader's entry. */
  Init(dataKey: string, document: TableDocument, itemCls?: new () => R): boolean {
    return this.init(dataKey, document, itemCls ?? this.rowCls);
  }

  setMapItemsRef(map: KeyMap<unknown>): void {
    this.mapItems = map;
  }

  /** Reads the whole table; false, with one line in the log, when it is not in the expected form. */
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
    const missing = path?.find((column) => !(column in fields));
    if (missing !== undefined) {
      report('error', `${dataKey}: there is no key column ${missing}`);
      return false;
    }
    if (Array.isArray(rows)) for (const row of rows) this.init_sub(fields as string[], row as Cell[], path);
    return true;
  }

  /** Called with each row as it is read: the place for what a table works out only once. */
  protected onRow(_row: R): void {}

  /** Reads one row. */
  init_sub(fields: readonly string[], row: readonly Cell[], keyPath?: readonly number[]): R | undefined {
    if (!fields.length || !Array.isArray(row) || !row.length) return undefined;
    let record: Record<string, unknown>;
    if (keyPath) {
      record = this.newRecord();
      for (let i = 0; i < fields.length; i++) record[fields[i]] = row[i];
      if (keyPath.length === 1) this.mapItems[row[keyPath[0]] as Key] = record;
      else if (keyPath.length) {
        const keys = keyPath.map((column) => row[column] as Key);
        branch(this.mapItems as KeyMap<never>, keys)[keys[keys.length - 1]] = record as never;
      }
    } else {
      // Rows with the same first value are one record, written over column by column.
      record = (this.mapItems[row[0] as Key] ??= this.newRecord()) as Record<string, unknown>;
      for (let i = 0; i < fields.length; i++) record[fields[i]] = row[i];
    }
    this.onRow(record as R);
    for (const index of this.indexes) index.add(record as R);
    return record as R;
  }

  private newRecord(): Record<string, unknown> {
    return (this.itemCls ? new this.itemCls() : {}) as Record<string, unknown>;
  }

  /** The row of a key; with several key columns, the map below it. */
  getItem(key: Key): R | undefined {
    return this.mapItems[key] as R | undefined;
  }

  /** The row under the table's whole key. */
  protected row(first: Key, second?: Key, third?: Key): R | undefined {
    let at = this.mapItems[first];
    if (second !== undefined) at = (at as KeyMap<unknown> | undefined)?.[second];
    if (third !== undefined) at = (at as KeyMap<unknown> | undefined)?.[third];
    return at as R | undefined;
  }

  /** The rows by their keys; of a table with several key columns, what follows these keys. */
  protected below<M = KeyMap<R>>(...path: Key[]): M | undefined {
    return follow(this.mapItems, path) as M | undefined;
  }

  /** The same, but an empty map where there is nothing. */
  protected map<M = KeyMap<R>>(...path: Key[]): M {
    return this.below<M>(...path) ?? (keyMap() as M);
  }

  /** The rows in key order; of a table with several key columns, those under all keys but the last. */
  protected rows(...path: Key[]): R[] {
    return Object.values(this.map(...path));
  }

  // Side indexes file rows under columns or under what is worked out from them. Without any they hold the whole table.

  /** Side index: one row a key, the last one read. */
  protected last(...parts: KeyPart<R>[]): SingleIndex<R> {
    return this.indexed(new SingleIndex<R>(parts, 'last'));
  }

  /** Side index: one row a key, the first one read. */
  protected first(...parts: KeyPart<R>[]): SingleIndex<R> {
    return this.indexed(new SingleIndex<R>(parts, 'first'));
  }

  /** Side index: all rows of a key in the order of the table. */
  protected list(...parts: KeyPart<R>[]): ListIndex<R> {
    return this.indexed(new ListIndex<R>(parts, (row) => row));
  }

  /** Side index: what is made of each row of a key, in the order of the table. */
  protected listOf<V>(make: (row: R) => V, ...parts: KeyPart<R>[]): ListIndex<R, V> {
    return this.indexed(new ListIndex(parts, make));
  }

  /** Side index: the row of a key with the least number in a column. */
  protected lowest(column: keyof R & string, ...parts: KeyPart<R>[]): LimitIndex<R> {
    return this.indexed(new LimitIndex(parts, column, (a, b) => a < b));
  }

  /** Side index: the one with the greatest. */
  protected highest(column: keyof R & string, ...parts: KeyPart<R>[]): LimitIndex<R> {
    return this.indexed(new LimitIndex(parts, column, (a, b) => a > b));
  }

  private indexed<I extends { add(row: R): void }>(index: I): I {
    this.indexes.push(index);
    return index;
  }
}
