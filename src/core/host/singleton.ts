import { onReset } from '#platform/reset';
import { Observer } from './Observer';

/** The event at the end of a player's session. In the game it is called `Evt.relogin`. */
const RELOGIN = 55;

/** A singleton with data of the player. */
interface Forgetful {
  ReloginClearData(): void;
}

const instances = new Map<object, object>();

/**
 * The one instance of a class, made on first use and kept for the program's life.
 *
 * ```ts
 * static get Ins(): MonthSignInMgr { return singleton(this); }
 * ```
 *
 * From then on each relogin calls its `ReloginClearData`, if it has one. What it keeps on purpose, the class names with the reason
 * as a comment; the relogin test reports everything else that is left.
 *
 * ```ts
 * // The popped-up marks hold for the whole run.
 * static readonly keptAtRelogin = ['mPoppedUp'];
 * ```
 */
export function singleton<T extends object>(cls: new () => T): T {
  let instance = instances.get(cls) as T | undefined;
  if (!instance) {
    instance = new cls();
    instances.set(cls, instance);
    if (isForgetful(instance)) Observer.addEventListener(RELOGIN, instance.ReloginClearData, instance);
  }
  return instance;
}

/** Defines the accessor `Ins` of a class that only declares it. */
export function DclIns(cls: new () => object): void {
  Object.defineProperty(cls, 'Ins', { get: () => singleton(cls), configurable: true });
}

/** All instances so far, in the order of their creation. */
export function livingSingletons(): object[] {
  return [...instances.values()];
}

const isForgetful = (instance: object): instance is Forgetful => 'ReloginClearData' in instance;

onReset(() => instances.clear());
