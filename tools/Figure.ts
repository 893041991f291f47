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
