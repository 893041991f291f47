import { CacheMgr, type ICacheAble } from '#core/base/CacheMgr';
import { RandGet } from '#core/base/random';
import { singleton } from '#core/host/singleton';
import { resources } from '#platform/resource/ResourceManager';
import { guarded, setTimeOut } from '#platform/time/Ticker';

/** An object that waits for a resource. */
export interface IDataAsync {
  /** Called with the resource, or with undefined if it could not be loaded. */
  OnRCLoadedAsync(resource: unknown, key: string): void;
}

/** A callback: a function and its `this`. */
export class CB_DATA implements ICacheAble {
  c?: (...args: never[]) => unknown;
  t?: unknown;

  CAOnRelease(): void {
    this.c = this.t = undefined;
  }
}

/** All objects that wait for the same key. */
export class DataAsncCBSet implements ICacheAble {
  resKey = '';
  /** The objects in the order of their requests. */
  readonly cbs: IDataAsync[] = [];
  /** How often loading has failed so far. */
  hasTryTimes = 0;
  /** Whether the resource is being loaded. Further requests wait for the same load. */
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
/** The priority of what moves. The pictures of a window come first, but groups for later come after it. */
export const AFTER_PICTURES = 5000;

/**
 * Loads missing resources of display objects, once for each key, and retries after a failure.
 * An object that no longer needs a resource calls `DelCBObj`, and is not called back then.
 */
export class DataAsyncMgr {
  static get Ins(): DataAsyncMgr {
    return singleton(this);
  }

  private readonly cbSet = new Map<string, DataAsncCBSet>();

  /** Requests a resource. An unknown key is answered at once with undefined. */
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

  /** Forgets all waiting objects. They are never called back. */
  OnClearCache(): void {
    this.cbSet.clear();
  }

  private load(set: DataAsncCBSet): void {
    if (set.loading || !set.resKey) return;
    set.loading = true;
    resources.load(set.resKey, this.OnResGet, this, AFTER_PICTURES);
  }

  /** Called when a load has ended. */
  OnResGet(resource: unknown, key: string): void {
    const set = this.cbSet.get(key);
    if (!set) return;
    set.loading = false;
    if (!resource && ++set.hasTryTimes < MAX_TRIES) {
      setTimeOut(() => this.load(set), this, RETRY_MS + RandGet(RETRY_SPREAD_MS));
      return;
    }
    this.cbSet.delete(key);
    // A request from within a callback starts a new set.
    for (const waiting of set.cbs) guarded(`resource ${key}`, () => waiting.OnRCLoadedAsync(resource, key));
    CacheMgr.Ins.Delete(set);
  }
}
