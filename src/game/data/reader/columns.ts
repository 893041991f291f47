/** Columns whose names are built: `sk_skill1`, `sk_skill2`, … */
export function column(row: object, name: string): unknown {
  return (row as Record<string, unknown>)[name];
}

/** Pairs of numbered columns from 1 on, up to the first pair of which either is missing or 0. */
export function numberedPairs(row: object, first: string, second: string): [number, number][] {
  const pairs: [number, number][] = [];
  for (let n = 1; ; n++) {
    const a = column(row, first + n) as number;
    const b = column(row, second + n) as number;
    if (!a || !b) return pairs;
    pairs.push([a, b]);
  }
}
