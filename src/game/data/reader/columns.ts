/** Reads a column whose name is composed, such as `sk_skill1`. */
export function column(row: object, name: string): unknown {
  return (row as Record<string, unknown>)[name];
}

/** Reads a column as a number; 0 if the row does not have it. */
export function numberIn(row: object, name: string): number {
  return (column(row, name) as number) || 0;
}

/** The numbered columns from 1 to `count`. Empty ones are 0. */
export function numberedColumns(row: object, name: string, count: number): number[] {
  return Array.from({ length: count }, (_, i) => numberIn(row, `${name}${i + 1}`));
}

/** The numbered columns from 1 to the last one before an empty one. */
export function filledColumns(row: object, name: string): number[] {
  return numberedPairs(row, name, name).map(([value]) => value);
}

/** The pairs of numbered columns from 1 on. They end before the first pair in which a value is missing or 0. */
export function numberedPairs(row: object, first: string, second: string): [number, number][] {
  const pairs: [number, number][] = [];
  for (let n = 1; ; n++) {
    const a = numberIn(row, first + n);
    const b = numberIn(row, second + n);
    if (!a || !b) return pairs;
    pairs.push([a, b]);
  }
}
