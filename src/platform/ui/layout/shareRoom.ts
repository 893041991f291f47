/** What an element asks of the room that is shared: a percentage of all of it, within limits. */
export interface Claim {
  readonly percent: number;
  readonly min: number;
  readonly max: number;
}

/**
 * Splits room by percentages. What others have taken already counts first: of 100 pixels with 40 left, two claims of 50 per
 * cent get 20 each. What one cannot take, or must have beyond its share, is settled among the rest. Returns whole pixels.
 */
export function shareRoom(room: number, left: number, claims: readonly Claim[]): number[] {
  const sizes = claims.map(() => 0);
  let open = claims.map((_, i) => i);
  const percents = () => open.reduce((sum, i) => sum + claims[i].percent, 0);
  let pool = Math.max(0, Math.min(left, (room * Math.min(percents(), 100)) / 100));
  for (;;) {
    const all = percents();
    const share = (i: number) => (all > 0 ? (pool * claims[i].percent) / all : 0);
    const bound = (i: number) => Math.min(Math.max(share(i), claims[i].min), claims[i].max);
    // When the limits add room, those that need more are settled first, else those that can take less.
    const excess = open.reduce((sum, i) => sum + bound(i) - share(i), 0);
    const fixed = open.filter((i) => (excess > 0 ? bound(i) > share(i) : bound(i) < share(i)));
    if (!fixed.length) {
      let end = 0;
      for (const i of open) {
        const from = Math.round(end);
        end += bound(i);
        sizes[i] = Math.round(end) - from;
      }
      return sizes;
    }
    const settled = fixed.map(bound);
    fixed.forEach((i, at) => {
      sizes[i] = settled[at];
      pool -= settled[at];
    });
    pool = Math.max(0, pool);
    open = open.filter((i) => !fixed.includes(i));
  }
}
