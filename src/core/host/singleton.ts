import { onReset } from '#platform/reset';

const instances = new Map<object, object>();

/**
 * The one instance of a class, made on first use and kept for the program's life.
 *
 * ```ts
 * static get Ins(): MonthSignInMgr { return singleton(this); }
 * ```
 */
export function singleton<T extends object>(cls: new () => T): T {
  let instance = instances.get(cls) as T | undefined;
  if (!instance) {
    instance = new cls();
    instances.set(cls, instance);
  }
  return instance;
}

/** Gives a class that only declares it the accessor `Ins`. */
export function DclIns(cls: new () => object): void {
  Object.defineProperty(cls, 'Ins', { get: () => singleton(cls), configurable: true });
}

/** Which classes have their instance by now, in the order of creation. */
export function livingSingletons(): object[] {
  return [...instances.values()];
}

onReset(() => instances.clear());
