import { BaseDataJsonReader } from './BaseDataJsonReader';
import type { Key, KeyMap } from './KeyMap';

/** A table with one key column, asked for a row by its key. */
export abstract class KeyedTable<R extends object> extends BaseDataJsonReader<R> {
  Query(key: Key): R | undefined {
    return this.getItem(key);
  }

  /** By key. */
  QueryAll(): KeyMap<R> {
    return this.map();
  }
}
