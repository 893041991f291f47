import { GetTime } from '#platform/time/clock';

/** If the same is requested again after this time, the older request will get no answer. */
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
    const at = GetTime();
    this.asks = [...this.asks.filter((ask) => ask.id !== id || at - ask.at < LOST_AFTER_MS), { id, what, at }];
  }

  /** What was requested with the answer that has just arrived; undefined if nothing was. */
  Take(id: number): T | undefined {
    const ask = this.asks.find((each) => each.id === id);
    this.asks = this.asks.filter((each) => each !== ask);
    return ask?.what;
  }

  Clear(): void {
    this.asks = [];
  }
}
