/** Columns whose names are built: `sk_skill1`, `sk_skill2`, … */
export function column(row: object, name: string): unknown {
  return (row as Record<string, unknown>)[name];
}

/** Reads a column as a number; 0 where the row has none. */
export function numberIn(row: object, name: string): number {
  return (column(row, name) as number) || 0;
}

/** Numbered columns from 1 on, empty ones as 0. */
export function numberedColumns(row: object, name: string, count: number): number[] {
  return Array.from({ length: count }, (_, i) => numberIn(row, `${name}${i + 1}`));
}

/** Numbered columns from 1 on, up to the first empty one. */
export function filledColumns(row: object, name: string): number[] {
  return numberedPairs(row, name, name).map(([value]) => value);
}

/** Pairs of numbered columns from 1 on, up to the first pair of which either is missing or 0. */
export function numberedPairs(row: object, first: string, second: string): [number, number][] {
  const pairs: [number, number][] = [];
  for (let n = 1; ; n++) {
    const a = numberIn(row, first + n);
    const b = numberIn(row, second + n);
    if (!a || !b) return pairs;
    pairs.push([a, b]);
  }
}
