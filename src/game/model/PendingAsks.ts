import { GetTime } from '#platform/time/clock';

/** A request without an answer after this time will get none. */
const LOST_AFTER_MS = 30_000;

interface Ask<T> {
  readonly id: number;
  readonly what: T;
  readonly at: number;
}

/** Remembers what was requested about whom. It is for answers that contain only the id; they arrive in the order of the requests. */
export class PendingAsks<T> {
  private asks: readonly Ask<T>[] = [];

  Add(id: number, what: T): void {
    this.asks = [...this.waiting(), { id, what, at: GetTime() }];
  }

  /** What was requested with the answer that has just arrived; undefined if nothing was. */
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
