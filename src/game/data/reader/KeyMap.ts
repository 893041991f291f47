export type Key = number | string;

/**
 * Maps a table's keys to what stands under them. A number and its decimal text are one key; walking goes through whole
 * numbers in ascending order first, then through all others as they came. Keys from outside can never reach a prototype.
 */
export type KeyMap<T> = Record<Key, T>;

export function keyMap<T>(): KeyMap<T> {
  return Object.create(null);
}

/** Nested maps: one level a key but the last, whose map holds the values. */
export interface KeyTree<T> {
  [key: Key]: T | KeyTree<T>;
}

/** The map that holds the values of this path; made on the way when missing. */
export function branch<T>(tree: KeyTree<T>, path: readonly Key[]): KeyMap<T> {
  let map: KeyTree<T> = tree;
  for (let i = 0; i < path.length - 1; i++) map = (map[path[i]] ??= keyMap()) as KeyTree<T>;
  return map as KeyMap<T>;
}

/** What stands under this path: a map, a value or nothing. */
export function follow(tree: KeyMap<unknown>, path: readonly Key[]): unknown {
  let at: KeyMap<unknown> | undefined = tree;
  for (const key of path) at = at?.[key] as KeyMap<unknown> | undefined;
  return at;
}
