/**
 * A result of a benchmark. It compares a value with another one from the same run, because a time alone says more about the machine than
 * about the code.
 */
export interface Figure {
  name: string;
  value: string;
  against: string;
  ratio: number;
  /** The greatest allowed ratio, if there is one. */
  limit?: number;
}

export const median = (values: readonly number[]): number => [...values].sort((a, b) => a - b)[values.length >> 1];

/**
 * Runs the functions in turn, so that a busy moment of the machine affects all of them, and returns the best time of each. `before` comes
 * before each run and does not count.
 */
export function bestTimes(rounds: number, runs: readonly (() => unknown)[], before?: () => void): number[] {
  const best = runs.map(() => Number.POSITIVE_INFINITY);
  for (let round = 0; round < rounds; round++)
    runs.forEach((run, i) => {
      before?.();
      const start = performance.now();
      run();
      best[i] = Math.min(best[i], performance.now() - start);
    });
  return best;
}
