import { onReset } from './reset';

let state: number | undefined;

/** The client's only source of random numbers. Returns a fraction in [0, 1). With a seed, the sequence can be repeated. */
export function random(): number {
  if (state === undefined) return Math.random();
  // mulberry32: small, fast, good enough for games
  state = (state + 0x6d2b79f5) | 0;
  let t = Math.imul(state ^ (state >>> 15), 1 | state);
  t = (t + Math.imul(t ^ (t >>> 7), 61 | t)) ^ t;
  return ((t ^ (t >>> 14)) >>> 0) / 4294967296;
}

/** Sets the seed, which makes the following random numbers repeatable. Without a seed, the host's own random numbers are used again. */
export function seedRandom(seed?: number): void {
  state = seed;
}

onReset(() => seedRandom(undefined));
