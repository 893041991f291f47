import { report } from '#platform/log';
import { branch, follow, type Key, type KeyMap, type KeyTree, keyMap } from './KeyMap';
import { DistinctIndex, type KeyPart, LimitIndex, ListIndex, SingleIndex } from './RowIndex';
import type { TBDataInit } from './TBDataMgr';

export type Cell = number | string | readonly unknown[] | null;

/** A table as the archive holds it: rows under the table's name, column names and key columns beside them. */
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
  /** The class that the rows were read with; none for plain records. */
  itemCls?: new () => R;
  /** Row records by key; with several key columns, maps of maps. */
  mapItems: KeyMap<unknown> = keyMap();

  /** What the table's rows are made as. */
  protected abstract readonly rowCls: new () => R;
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
    const fault = faultOfColumns(fields, path, itemCls?.prototype ?? {});
    if (fault) {
      report('error', `${dataKey}: ${fault}`);
      return false;
    }
    if (Array.isArray(rows)) for (let i = 0; i < rows.length; i++) this.init_sub(fields, rows[i], path);
    return true;
  }

  /** Called with each row as it is read, before the side indexes get it: the place for what a table works out only once. */
  protected onRow?(row: R): void;

  /** Reads one row. It runs some 200,000 times while the player waits, so it makes nothing but the record. */
  init_sub(fields: readonly string[], row: readonly Cell[], keyPath?: readonly number[]): R | undefined {
    if (!fields.length || !Array.isArray(row) || !row.length) return undefined;
    const { mapItems, indexes, itemCls = Object } = this;
    // Without a key path, rows with the same first value are one record, written over column by column.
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

  /** Like `below`, but an empty map where there is nothing. */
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

  /** Like `listOf`, but each value only once, at its first place. */
  protected distinct<V>(make: (row: R) => V, ...parts: KeyPart<R>[]): ListIndex<R, V> {
    return this.indexed(new DistinctIndex(parts, make));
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

/** What is wrong with a document's columns, if anything. `members` are those that every row has from its class. */
function faultOfColumns(fields: readonly unknown[], keyPath: readonly number[] | undefined, members: object): string | undefined {
  const missing = keyPath?.find((column) => fields[column] === undefined);
  if (missing !== undefined) return `there is no key column ${missing}`;
  const wrong = fields.findIndex((name) => typeof name !== 'string' || name in members);
  return wrong < 0 ? undefined : `a column cannot be called ${JSON.stringify(fields[wrong])}`;
}
