import { log } from '#core/host/log';
import { singleton } from '#core/host/singleton';
import { nameOfDefinition } from '#platform/registry';
import { onReset } from '#platform/reset';

/** Optional members with which pooled classes control their recycling. */
export interface ICacheAble {
  /** Called for each instance that leaves the pool, and for each new one. */
  CAOnNew?(): void;
  /** Called before an instance returns to the pool. References and listeners should be removed here. */
  CAOnRelease?(): void;
  /** How many free instances the pool keeps at most; 30 by default and for 0. */
  readonly CAMaxCount?: number;
}

type Class<T> = new () => T;
type Pooled<T> = Class<T> & { zxCachePool?: T[] };

const DEFAULT_MAX = 30;
const pooledClasses = new Set<Pooled<object>>();

onReset(() => {
  for (const cls of pooledClasses) delete cls.zxCachePool;
  pooledClasses.clear();
});

/**
 * Recycles display objects and small records that come and go often. Each class has a pool of its own.
 *
 * ```ts
 * const tip = CacheMgr.Ins.New(WndFlyInfo);
 * CacheMgr.Ins.Delete(tip);
 * ```
 */
export class CacheMgr {
  static get Ins(): CacheMgr {
    return singleton(this);
  }

  /** The instance returned last, or a new one. */
  New<T extends object>(cls: Class<T>): T {
    const instance = poolOf(cls)?.pop() ?? new cls();
    (instance as ICacheAble).CAOnNew?.();
    return instance;
  }

  /** Returns an instance to the pool. The result is whether the pool keeps it; if not, it is simply no longer used. */
  Delete(instance: object | null | undefined): boolean {
    if (!instance) return false;
    const cls = instance.constructor as Pooled<object>;
    const pool = poolOf(cls) ?? makePool(cls);
    if (pool.includes(instance)) {
      log.error(`CacheMgr Delete Error: ${nameOfDefinition(cls) || cls.name}`);
      return false;
    }
    const item = instance as ICacheAble;
    item.CAOnRelease?.();
    if (pool.length >= (item.CAMaxCount || DEFAULT_MAX)) return false;
    pool.push(instance);
    return true;
  }

  /** Returns all elements and empties the list. */
  Clear(list: object[]): void {
    for (const instance of list) this.Delete(instance);
    list.length = 0;
  }

  /** Returns all values and removes their keys. */
  ClearObj(items: Record<string, object>): void {
    for (const key of Object.keys(items)) {
      this.Delete(items[key]);
      delete items[key];
    }
  }

  GetFreeAmount(cls: Class<object>): number {
    return poolOf(cls)?.length ?? 0;
  }

  /** Removes free instances until `count` are left, the latest first. */
  FreeAmountTo(cls: Class<object>, count = 0): void {
    const pool = poolOf(cls);
    if (pool && pool.length > count) pool.length = count;
  }
}

/** Subclasses inherit static members, so only a class's own pool counts. */
function poolOf<T>(cls: Pooled<T>): T[] | undefined {
  return Object.hasOwn(cls, 'zxCachePool') ? cls.zxCachePool : undefined;
}

function makePool(cls: Pooled<object>): object[] {
  pooledClasses.add(cls);
  return (cls.zxCachePool = []);
}
