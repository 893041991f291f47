import { CacheMgr, type ICacheAble } from '#core/base/CacheMgr';
import { RandGet } from '#core/base/random';
import { singleton } from '#core/host/singleton';
import { resources } from '#platform/resource/ResourceManager';
import { guarded, setTimeOut } from '#platform/time/Ticker';

/** Something that waits for a resource. */
export interface IDataAsync {
  /** With the resource, or with none when it cannot be had. */
  OnRCLoadedAsync(resource: unknown, key: string): void;
}

/** A general callback record: a function and the object it runs on. */
export class CB_DATA implements ICacheAble {
  c?: (...args: never[]) => unknown;
  t?: unknown;

  CAOnRelease(): void {
    this.c = this.t = undefined;
  }
}

/** Everybody who waits for one key. */
export class DataAsncCBSet implements ICacheAble {
  resKey = '';
  /** In the order in which they asked. */
  readonly cbs: IDataAsync[] = [];
  /** Failed loads so far. */
  hasTryTimes = 0;
  /** A load is under way; whoever else asks is served by it. */
  loading = false;

  CAOnRelease(): void {
    this.resKey = '';
    this.cbs.length = 0;
    this.hasTryTimes = 0;
    this.loading = false;
  }
}

const MAX_TRIES = 3;
const RETRY_MS = 5000;
const RETRY_SPREAD_MS = 2500;

/**
 * Loads what display objects miss, one load a key for all who want it, and tries again when it fails.
 * Who doesn't want it any more says so with `DelCBObj` and is not called.
 */
export class DataAsyncMgr {
  static get Ins(): DataAsyncMgr {
    return singleton(this);
  }

  private readonly cbSet = new Map<string, DataAsncCBSet>();

  /** A key that nobody knows is answered at once. */
  GetRes(key: string, waiting?: IDataAsync): void {
    if (!waiting) return;
    if (!resources.has(key)) {
      waiting.OnRCLoadedAsync(undefined, key);
      return;
    }
    let set = this.cbSet.get(key);
    if (set?.cbs.includes(waiting)) return;
    if (!set) {
      set = CacheMgr.Ins.New(DataAsncCBSet);
      set.resKey = key;
      this.cbSet.set(key, set);
    }
    set.cbs.push(waiting);
    this.load(set);
  }

  DelCBObj(key: string, waiting: IDataAsync): void {
    const cbs = this.cbSet.get(key)?.cbs ?? [];
    const at = cbs.indexOf(waiting);
    if (at >= 0) cbs.splice(at, 1);
  }

  IsWaitingFor(key: string): boolean {
    return this.cbSet.has(key);
  }

  /** Forgets all who wait; they are never called. */
  OnClearCache(): void {
    this.cbSet.clear();
  }

  private load(set: DataAsncCBSet): void {
    if (set.loading || !set.resKey) return;
    set.loading = true;
    resources.load(set.resKey, this.OnResGet, this);
  }

  /** The end of a load. */
  OnResGet(resource: unknown, key: string): void {
    const set = this.cbSet.get(key);
    if (!set) return;
    set.loading = false;
    if (!resource && ++set.hasTryTimes < MAX_TRIES) {
      setTimeOut(() => this.load(set), this, RETRY_MS + RandGet(RETRY_SPREAD_MS));
      return;
    }
    this.cbSet.delete(key);
    // Whoever asks again from inside its callback begins a new set.
    for (const waiting of set.cbs) guarded(`resource ${key}`, () => waiting.OnRCLoadedAsync(resource, key));
    CacheMgr.Ins.Delete(set);
  }
}
