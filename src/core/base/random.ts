import { random } from '#platform/random';

/** A whole number from 0 to `n` - 1. */
export function RandGet(n: number): number {
  return Math.trunc(random() * n);
}

/** A whole number from `low` to `high`, both included. */
export function RandRange(low: number, high: number): number {
  return Math.floor(random() * (high - low + 1)) + low;
}

/** True in `rate` of 10000 cases. */
export function RateHitTest(rate: number): boolean {
  return RandGet(10000) < rate;
}

export function random_shuffle(list: unknown[]): void {
  for (let i = 1; i < list.length; i++) {
    const j = Math.floor(random() * (i + 1));
    [list[i], list[j]] = [list[j], list[i]];
  }
}
