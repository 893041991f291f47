import { NumberedBus } from '#core/host/Observer';
import type { Listener } from '#platform/events/EventDispatcher';

class TypeObserver extends NumberedBus {}
class GroupObserver extends NumberedBus {}

/**
 * Tells listeners about achievements, by type. A second bus does the same for the groups in which they are shown; its events bring the
 * types that have changed.
 */
export class AchieveObserver {
  static addEventListener(type: number | string, cb: Listener, owner?: unknown): void {
    TypeObserver.addEventListener(type, cb, owner);
  }

  static removeEventListener(type: number | string, cb: Listener, owner?: unknown): void {
    TypeObserver.removeEventListener(type, cb, owner);
  }

  static dispatchEvent(type: number | string, data?: unknown): void {
    TypeObserver.dispatchEvent(type, data);
  }

  static addEventListenerGroup(group: number | string, cb: Listener, owner?: unknown): void {
    GroupObserver.addEventListener(group, cb, owner);
  }

  static removeEventListenerGroup(group: number | string, cb: Listener, owner?: unknown): void {
    GroupObserver.removeEventListener(group, cb, owner);
  }

  static dispatchEventGroup(group: number | string, types: readonly number[]): void {
    GroupObserver.dispatchEvent(group, types);
  }
}
