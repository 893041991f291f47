import { BaseDataJsonReader } from './BaseDataJsonReader';
import type { Key, KeyMap } from './KeyMap';

/** A table with one key column, whose rows are found by key. */
export abstract class KeyedTable<R extends object> extends BaseDataJsonReader<R> {
  Query(key: Key): R | undefined {
    return this.getItem(key);
  }

  /** All rows by key. */
  QueryAll(): KeyMap<R> {
    return this.map();
  }
}
