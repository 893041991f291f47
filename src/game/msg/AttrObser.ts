import { NumberedBus } from '#core/host/Observer';
import type { Listener } from '#platform/events/EventDispatcher';

class PackageObser extends NumberedBus {}

/**
 * Tells listeners about changed attributes, and about item types whose amount has changed. Their ids never overlap. A second bus does the
 * same for the packages of item types.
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
