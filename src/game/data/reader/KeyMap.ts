export type Key = number | string;

/**
 * Maps a table's keys to what stands under them. A number and its decimal text are one key; walking goes through whole
 * numbers in ascending order first, then through all others as they came. No key, not even "constructor", is there by itself.
 */
export type KeyMap<T> = Record<Key, T>;

/** Has no members at all. Maps that have no prototype themselves would do as well, but engines keep those in a slower, larger form. */
const NOTHING: object = Object.create(null);

export function keyMap<T>(): KeyMap<T> {
  return Object.create(NOTHING);
}

/** Nested maps: one level a key but the last, whose map holds the values. */
export interface KeyTree<T> {
  [key: Key]: T | KeyTree<T>;
}

/** The map one level down; made when it is missing. */
export function branch<T>(tree: KeyTree<T>, key: Key): KeyTree<T> {
  return (tree[key] ??= keyMap()) as KeyTree<T>;
}

/** What stands under this path: a map, a value or nothing. */
export function follow(tree: KeyMap<unknown>, path: readonly Key[]): unknown {
  let at: KeyMap<unknown> | undefined = tree;
  for (const key of path) at = at?.[key] as KeyMap<unknown> | undefined;
  return at;
}
