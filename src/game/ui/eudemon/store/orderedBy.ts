/** Lower comes first, and false before true. */
export type SortKey<T> = (entry: T) => number | boolean;

/** A sorted copy. Each later key orders what the earlier ones leave equal; keys are worked out once for each entry. */
export function orderedBy<T>(entries: readonly T[], keys: readonly SortKey<T>[]): T[] {
  const keyed = entries.map((entry) => ({ entry, values: keys.map((key) => Number(key(entry))) }));
  keyed.sort((a, b) => a.values.reduce((order, value, i) => order || value - b.values[i], 0));
  return keyed.map(({ entry }) => entry);
}
