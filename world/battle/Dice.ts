/** Random numbers for a fight. The same seed gives the same numbers, so that a report can be repeated. */
export class Dice {
  constructor(private state: number) {}

  /** A number from 0 to 1, excluding 1. */
  throw(): number {
    this.state = (this.state + 0x6d2b79f5) | 0;
    let t = Math.imul(this.state ^ (this.state >>> 15), 1 | this.state);
    t = (t + Math.imul(t ^ (t >>> 7), 61 | t)) ^ t;
    return ((t ^ (t >>> 14)) >>> 0) / 4294967296;
  }

  hits(percent: number): boolean {
    return this.throw() * 100 < percent;
  }

  /** A whole number from `low` to `high`, including both. */
  between(low: number, high: number): number {
    return low + Math.floor(this.throw() * (high - low + 1));
  }

  pick<T>(list: readonly T[]): T {
    return list[this.between(0, list.length - 1)];
  }
}
