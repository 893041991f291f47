import { NumberedBus } from '#core/host/Observer';
import type { GameEvent } from '#platform/events/GameEvent';

class PackageObser extends NumberedBus {
  declare static readonly events: Record<number, undefined>;
}

/**
 * Tells listeners about changed attributes, and about item types whose amount has changed. Their ids never overlap. A second bus does the
 * same for the packages of item types.
 */
export class AttrObser extends NumberedBus {
  declare static readonly events: Record<number, undefined>;

  static addEventListenerPackage(packageType: number, cb: (event: GameEvent) => void, owner?: unknown): void {
    PackageObser.addEventListener(packageType, cb, owner);
  }

  static removeEventListenerPackage(packageType: number, cb: (event: GameEvent) => void, owner?: unknown): void {
    PackageObser.removeEventListener(packageType, cb, owner);
  }

  static dispatchEventPackage(packageType: number): void {
    PackageObser.dispatchEvent(packageType);
  }
}
