import { NumberedBus } from '#core/host/Observer';
import type { Listener } from '#platform/events/EventDispatcher';

class PackageObser extends NumberedBus {}

/**
 * Tells of single attributes, and of item types whose count has changed: both are ids of one key space.
 * A second bus tells the same by the package that an item type belongs to.
 */
export class AttrObser extends NumberedBus {
  static addEventListenerPackage(packageType: number | string, cb: Listener, owner?: unknown): void {
    PackageObser.addEventListener(packageType, cb, owner);
  }

  static removeEventListenerPackage(packageType: number | string, cb: Listener, owner?: unknown): void {
    PackageObser.removeEventListener(packageType, cb, owner);
  }

  static dispatchEventPackage(packageType: number | string, data?: unknown): void {
    PackageObser.dispatchEvent(packageType, data);
  }
}
