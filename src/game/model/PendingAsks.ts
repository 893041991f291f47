import { GetTime } from '#platform/time/clock';

/** A request that has had no answer for so long will get none. */
const LOST_AFTER_MS = 30_000;

interface Ask<T> {
  readonly id: number;
  readonly what: T;
  readonly at: number;
}

/** Remembers what was asked about whom, for answers that only say whom they speak of. They come in the order of the requests. */
export class PendingAsks<T> {
  private asks: readonly Ask<T>[] = [];

  Add(id: number, what: T): void {
    this.asks = [...this.waiting(), { id, what, at: GetTime() }];
  }

  /** What the answer that has just come was asked for; nothing when nobody has asked. */
  Take(id: number): T | undefined {
    const waiting = this.waiting();
    const ask = waiting.find((each) => each.id === id);
    this.asks = waiting.filter((each) => each !== ask);
    return ask?.what;
  }

  Clear(): void {
    this.asks = [];
  }

  private waiting(): readonly Ask<T>[] {
    return this.asks.filter(({ at }) => GetTime() - at < LOST_AFTER_MS);
  }
}
