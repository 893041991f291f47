import { EventDispatcher, type Listener } from '#platform/events/EventDispatcher';
import type { GameEvent } from '#platform/events/GameEvent';
import { onReset } from '#platform/reset';

type EventId = number | string;

/** What the events of `Observer` carry, by their ids. The game lists its own in `src/game/msg/EventData.ts`; others carry nothing. */
// biome-ignore lint/suspicious/noEmptyInterface: the game adds its events
export interface EventData {}

/** What an event carries, if `Events` lists all that a bus has. A mere `number` could be any event, so it cannot be raised. */
export type DataOf<Events, Id> = Id extends keyof Events ? Events[Id] : number extends Id ? never : undefined;

/** An event as its listeners get it. */
export type Heard<Events, Id> = GameEvent & { readonly data: DataOf<Events, Id> };

/** The argument for an event's data. It can be left out if the event may come without data. */
type Carried<Data> = undefined extends Data ? [data?: Data] : [data: Data];

/**
 * A bus of numbered events. Each subclass is a separate bus, so the same number can have different meanings. It declares what its events
 * carry:
 *
 * ```ts
 * export class WeatherObser extends NumberedBus {
 *   declare static readonly events: { [WeatherEvt.rain]: Rain };
 * }
 * ```
 */
export abstract class NumberedBus {
  declare static readonly events: object;
  private static readonly buses = new Map<object, EventDispatcher>();

  private static get bus(): EventDispatcher {
    let bus = NumberedBus.buses.get(this);
    if (!bus) NumberedBus.buses.set(this, (bus = new EventDispatcher()));
    return bus;
  }

  /** The callback gets an event with `data`, and `owner` is its `this`. The same pair is only registered once. */
  static addEventListener<Bus extends typeof NumberedBus, const Id extends EventId>(
    this: Bus,
    id: Id,
    cb: (event: Heard<Bus['events'], Id>) => void,
    owner?: unknown,
    priority = 0,
  ): void {
    this.bus.addEventListener(id, cb, owner, false, priority);
  }

  static removeEventListener(id: EventId, cb: Listener, owner?: unknown): void {
    this.bus.removeEventListener(id, cb, owner);
  }

  static hasEventListener(id: EventId): boolean {
    return this.bus.hasEventListener(id);
  }

  static dispatchEvent<Bus extends typeof NumberedBus, const Id extends EventId>(
    this: Bus,
    id: Id,
    ...[data]: Carried<DataOf<Bus['events'], Id>>
  ): void {
    this.bus.emit(id, data);
  }

  static addEventListenerGroup<Bus extends typeof NumberedBus, const Id extends EventId>(
    this: Bus,
    ids: readonly Id[],
    cb: (event: Heard<Bus['events'], Id>) => void,
    owner?: unknown,
  ): void {
    for (const id of ids) this.addEventListener(id, cb, owner);
  }

  static removeEventListenerGroup(ids: readonly EventId[], cb: Listener, owner?: unknown): void {
    for (const id of ids) this.removeEventListener(id, cb, owner);
  }

  static dispatchEventGroup(ids: readonly EventId[], data?: unknown): void {
    for (const id of ids) this.bus.emit(id, data);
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
export class Observer extends NumberedBus {
  declare static readonly events: EventData;
}

onReset(() => NumberedBus.forgetAll());
