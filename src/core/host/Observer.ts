import { EventDispatcher, type Listener } from '#platform/events/EventDispatcher';
import { onReset } from '#platform/reset';

type EventId = number | string;

/** A bus of numbered events. Each subclass is a separate bus, so the same number can have different meanings. */
export abstract class NumberedBus {
  private static readonly buses = new Map<object, EventDispatcher>();

  private static get bus(): EventDispatcher {
    let bus = NumberedBus.buses.get(this);
    if (!bus) NumberedBus.buses.set(this, (bus = new EventDispatcher()));
    return bus;
  }

  /** The callback gets an event with `data`, and `owner` is its `this`. The same pair is only registered once. */
  static addEventListener(id: EventId, cb: Listener, owner?: unknown, priority = 0): void {
    this.bus.addEventListener(id, cb, owner, false, priority);
  }

  static removeEventListener(id: EventId, cb: Listener, owner?: unknown): void {
    this.bus.removeEventListener(id, cb, owner);
  }

  static hasEventListener(id: EventId): boolean {
    return this.bus.hasEventListener(id);
  }

  static dispatchEvent(id: EventId, data?: unknown): void {
    this.bus.emit(id, data);
  }

  static addEventListenerGroup(ids: readonly EventId[], cb: Listener, owner?: unknown): void {
    for (const id of ids) this.addEventListener(id, cb, owner);
  }

  static removeEventListenerGroup(ids: readonly EventId[], cb: Listener, owner?: unknown): void {
    for (const id of ids) this.removeEventListener(id, cb, owner);
  }

  static dispatchEventGroup(ids: readonly EventId[], data?: unknown): void {
    for (const id of ids) this.dispatchEvent(id, data);
  }

  /** The number of listeners on this bus. Tests use it to find forgotten ones. */
  static listenerCount(): number {
    return this.bus.listenerCount();
  }

  /** The number of listeners on all buses. */
  static totalListeners(): number {
    return [...NumberedBus.buses.values()].reduce((sum, bus) => sum + bus.listenerCount(), 0);
  }

  static forgetAll(): void {
    NumberedBus.buses.clear();
  }
}

/** The client's main bus. `Evt` lists its events. */
export class Observer extends NumberedBus {}

onReset(() => NumberedBus.forgetAll());
