/** The part of the shared room that an element needs: a percentage of the whole, within limits. */
export interface Claim {
  readonly percent: number;
  readonly min: number;
  readonly max: number;
}

/**
 * Divides room by percentages. Only the room that other elements leave is divided: if 40 of 100 pixels are left, two claims of 50 percent
 * get 20 each. If the limits of a claim change its share, the others share the difference. Returns whole pixels.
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
    // If the limits require more room in total, the claims with a larger minimum are settled first. Otherwise those with a smaller maximum
    // are.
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
