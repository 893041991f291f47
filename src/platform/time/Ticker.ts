import { reportFailure } from '../log';
import { onReset } from '../reset';
import { GetTime } from './clock';

/** Receives the engine time in milliseconds. Returns true if a frame must be drawn at once. */
export type TickCallback = (timeStamp: number) => boolean | undefined;

interface TickEntry {
  readonly fn: TickCallback;
  readonly owner: unknown;
  gone: boolean;
}

interface Timeout {
  readonly id: number;
  readonly due: number;
  readonly run: () => void;
}

/** Runs a callback. If it fails, the error is logged and the rest of the frame goes on. */
export function guarded(what: string, run: () => void): void {
  try {
    run();
  } catch (error) {
    reportFailure(what, error);
  }
}

/** Runs the client's periodic callbacks up to 60 times a second, its time-outs, and calls that are postponed until the next drawing. */
class Ticker {
  private entries: TickEntry[] = [];
  private timeouts: Timeout[] = [];
  private later: (() => void)[] = [];
  private nextId = 1;

  /** Adds a callback. The same function with the same owner is only added once. */
  add(fn: TickCallback, owner?: unknown): void {
    if (!this.entries.some((e) => e.fn === fn && e.owner === owner)) this.entries = [...this.entries, { fn, owner, gone: false }];
  }

  remove(fn: TickCallback, owner?: unknown): void {
    const entry = this.entries.find((e) => e.fn === fn && e.owner === owner);
    if (!entry) return;
    entry.gone = true;
    this.entries = this.entries.filter((e) => e !== entry);
  }

  /** Starts a time-out and returns its id. The id is never 0, so that 0 can mean that there is no time-out. */
  setTimeout(fn: () => void, owner: unknown, ms: number): number {
    const id = this.nextId++;
    const due = GetTime() + Math.max(0, ms);
    const at = this.timeouts.findIndex((t) => t.due > due);
    const timeout = { id, due, run: () => fn.call(owner) };
    if (at < 0) this.timeouts.push(timeout);
    else this.timeouts.splice(at, 0, timeout);
    return id;
  }

  clearTimeout(id: number): void {
    const at = this.timeouts.findIndex((t) => t.id === id);
    if (at >= 0) this.timeouts.splice(at, 1);
  }

  /** Postpones a call until just before the next drawing. Calls run in the order in which they were requested. */
  callLater<A extends unknown[]>(fn: (...args: A) => void, owner?: unknown, ...args: A): void {
    this.later.push(() => fn.apply(owner, args));
  }

  /** Runs all callbacks and the time-outs that are due. Returns whether a callback asked for a drawing. */
  tick(now: number): boolean {
    let draw = false;
    for (const entry of this.entries)
      if (!entry.gone)
        guarded('ticker', () => {
          if (entry.fn.call(entry.owner, now)) draw = true;
        });
    // Time-outs that are set meanwhile wait for the next tick. Otherwise a time-out of 0 ms that renews itself would never end.
    const newest = this.nextId;
    for (;;) {
      const at = this.timeouts.findIndex((t) => t.due > now || t.id < newest);
      if (at < 0 || this.timeouts[at].due > now) break;
      guarded('time-out', this.timeouts.splice(at, 1)[0].run);
    }
    return draw;
  }

  /** Runs the postponed calls. Calls that these postpone wait for the next frame. */
  runLater(): void {
    const calls = this.later;
    this.later = [];
    for (const call of calls) guarded('call later', call);
  }

  /** The numbers of registered callbacks, time-outs and calls. Tests use them to find what was not removed. */
  get load(): { callbacks: number; timeouts: number; later: number } {
    return { callbacks: this.entries.length, timeouts: this.timeouts.length, later: this.later.length };
  }

  clear(): void {
    this.entries = [];
    this.timeouts = [];
    this.later = [];
  }
}

export const ticker = new Ticker();

onReset(() => ticker.clear());

export const setTimeOut = (fn: () => void, owner: unknown, ms: number): number => ticker.setTimeout(fn, owner, ms);
export const clearTimeOut = (id: number): void => ticker.clearTimeout(id);
export const callLater: Ticker['callLater'] = (fn, owner, ...args) => ticker.callLater(fn, owner, ...args);

/** Returns a function that runs `fn` when it is first called. If nobody calls it in time, `fn` runs after `ms`. It never runs twice. */
export function onceWithin(ms: number, fn: () => void): () => void {
  let isOver = false;
  const end = () => {
    if (isOver) return;
    isOver = true;
    clearTimeOut(limit);
    fn();
  };
  const limit = setTimeOut(end, undefined, ms);
  return end;
}
