/** A source of chance that gives the same numbers for the same seed, so that each build draws the same picture. */
export type Chance = (from?: number, to?: number) => number;

export function chance(seed: number): Chance {
  let state = seed >>> 0;
  return (from = 0, to = 1) => {
    state = (state + 0x6d2b79f5) >>> 0;
    let t = Math.imul(state ^ (state >>> 15), state | 1);
    t ^= t + Math.imul(t ^ (t >>> 7), t | 61);
    return from + (((t ^ (t >>> 14)) >>> 0) / 2 ** 32) * (to - from);
  };
}
