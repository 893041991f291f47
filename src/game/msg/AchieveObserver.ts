import { type Heard, NumberedBus } from '#core/host/Observer';
import type { GameEvent } from '#platform/events/GameEvent';

class TypeObserver extends NumberedBus {
  declare static readonly events: Record<number, undefined>;
}

/** The events bring the types that have changed. */
type GroupEvents = Record<number, readonly number[]>;

class GroupObserver extends NumberedBus {
  declare static readonly events: GroupEvents;
}

export type GroupListener = (event: Heard<GroupEvents, number>) => void;

/** Tells listeners about achievements, by type. A second bus does the same for the groups in which they are shown. */
export class AchieveObserver {
  static addEventListener(type: number, cb: (event: GameEvent) => void, owner?: unknown): void {
    TypeObserver.addEventListener(type, cb, owner);
  }

  static removeEventListener(type: number, cb: (event: GameEvent) => void, owner?: unknown): void {
    TypeObserver.removeEventListener(type, cb, owner);
  }

  static dispatchEvent(type: number): void {
    TypeObserver.dispatchEvent(type);
  }

  static addEventListenerGroup(group: number, cb: GroupListener, owner?: unknown): void {
    GroupObserver.addEventListener(group, cb, owner);
  }

  static removeEventListenerGroup(group: number, cb: GroupListener, owner?: unknown): void {
    GroupObserver.removeEventListener(group, cb, owner);
  }

  static dispatchEventGroup(group: number, types: readonly number[]): void {
    GroupObserver.dispatchEvent(group, types);
  }
}
