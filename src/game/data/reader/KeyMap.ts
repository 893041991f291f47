export type Key = number | string;

/**
 * Maps a table's keys to rows or other values. A number and its decimal text are the same key. The entries are in this order: whole numbers
 * ascending, then all other keys as they were added. No key exists from the start, not even "constructor".
 */
export type KeyMap<T> = Record<Key, T>;

/**
 * An object without members, as the prototype of all maps. Maps without a prototype would also work, but engines store those in a slower,
 * larger form.
 */
const NOTHING: object = Object.create(null);

export function keyMap<T>(): KeyMap<T> {
  return Object.create(NOTHING);
}

/** Nested maps with one level for each key. The maps on the last level hold the values. */
export interface KeyTree<T> {
  [key: Key]: T | KeyTree<T>;
}

/** The map under a key. It is created if it is missing. */
export function branch<T>(tree: KeyTree<T>, key: Key): KeyTree<T> {
  return (tree[key] ??= keyMap()) as KeyTree<T>;
}

/** The map or value at the end of a path of keys; undefined if there is none. */
export function follow(tree: KeyMap<unknown>, path: readonly Key[]): unknown {
  let at: KeyMap<unknown> | undefined = tree;
  for (const key of path) at = at?.[key] as KeyMap<unknown> | undefined;
  return at;
}
