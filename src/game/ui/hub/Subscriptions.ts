import { ZXTimer } from '#core/base/ZXTimer';
import type { Heard, NumberedBus } from '#core/host/Observer';
import { UIBase } from '#core/window/UIBase';
import type { ZXFlagBase } from '#game/flag/ZXFlagBase';
import { AchieveObserver, type GroupListener } from '#game/msg/AchieveObserver';
import type { Listener } from '#platform/events/EventDispatcher';
import { Events } from '#platform/events/GameEvent';

interface Bus {
  addEventListener(event: number | string, cb: Listener, owner?: unknown): void;
  removeEventListener(event: number | string, cb: Listener, owner?: unknown): void;
}

/** A timer, a control, or the bus of achievements. */
type Sender = Bus & { readonly events?: undefined };

/**
 * What a window listens to while it is open, in addition to the event bus: attributes, achievements, roles, timers and red dots. The
 * listeners of a window end when it hides. Any other owner has to call `end`.
 *
 * ```ts
 * override OnInit(): void {
 *   this.subscriptions.on(AttrObser, Attr.gold, this.PartUI_Money);
 *   this.subscriptions.every(SECOND_MS, this.PartUI_TimeLeft);
 * }
 * ```
 */
export class Subscriptions {
  private ends: (() => void)[] = [];
  private timers = new Map<Listener, ZXTimer>();

  constructor(private readonly owner: object) {
    if (owner instanceof UIBase) owner.EndWithShowing(this);
  }

  on<B extends typeof NumberedBus, const Id extends number | string>(
    bus: B,
    event: Id,
    ...callbacks: ((event: Heard<B['events'], Id>) => void)[]
  ): void;
  on(bus: Sender, event: number | string, ...callbacks: Listener[]): void;
  on(bus: Bus, event: number | string, ...callbacks: Listener[]): void {
    for (const cb of callbacks) {
      bus.addEventListener(event, cb, this.owner);
      this.ends.push(() => bus.removeEventListener(event, cb, this.owner));
    }
  }

  /** Listens to all achievements of a group. */
  onGroup(group: number, cb: GroupListener): void {
    AchieveObserver.addEventListenerGroup(group, cb, this.owner);
    this.ends.push(() => AchieveObserver.removeEventListenerGroup(group, cb, this.owner));
  }

  onFlag(flag: ZXFlagBase, changed: () => void): void {
    flag.RegToListnen(changed, this.owner);
    this.ends.push(() => flag.UnRegFromListnen(changed, this.owner));
  }

  /** Calls `callback` every `periodMs` milliseconds. */
  every(periodMs: number, callback: Listener): void {
    if (this.timers.has(callback)) return;
    const timer = new ZXTimer(periodMs);
    this.timers.set(callback, timer);
    timer.addEventListener(Events.TIMER, callback, this.owner);
    timer.start();
  }

  end(): void {
    for (const end of this.ends.splice(0)) end();
    for (const timer of this.timers.values()) timer.stop();
    this.timers.clear();
  }
}
