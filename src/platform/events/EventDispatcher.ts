import { GameEvent } from './GameEvent';

// biome-ignore lint/suspicious/noExplicitAny: a listener names the event class that it expects
export type Listener = (event: any) => void;

interface Entry {
  readonly fn: Listener;
  readonly owner: unknown;
  readonly priority: number;
  once: boolean;
  gone: boolean;
}

/**
 * Calls listeners as soon as something happens, in the order of their priority and then of their registration.
 *
 * A listener is a function together with the object on which it is called. The same pair is registered only once. Listeners may be added
 * and removed during a dispatch: removed ones are no longer called, and new ones are called from the next event on.
 *
 * ```ts
 * button.addEventListener(TouchEvents.TAP, this.onTap, this);
 * ```
 */
export class EventDispatcher {
  private bubbling?: Map<string, Entry[]>;
  private capturing?: Map<string, Entry[]>;

  addEventListener(type: string | number, fn: Listener, owner?: unknown, capture = false, priority = 0): void {
    const map: Map<string, Entry[]> = capture ? (this.capturing ??= new Map()) : (this.bubbling ??= new Map());
    const key = String(type);
    const old = map.get(key) ?? [];
    if (old.some((e) => e.fn === fn && e.owner === owner)) return;
    const at = old.findIndex((e) => e.priority < priority);
    const entry: Entry = { fn, owner, priority, once: false, gone: false };
    // Lists are replaced and never changed, so that a running dispatch can go on through its own list.
    map.set(key, at < 0 ? [...old, entry] : [...old.slice(0, at), entry, ...old.slice(at)]);
    this.listenersChanged(key);
  }

  /** Calls the listener for the next event only. Until then it can be removed like any other. */
  once(type: string | number, fn: Listener, owner?: unknown): void {
    this.addEventListener(type, fn, owner);
    const entry = this.bubbling?.get(String(type))?.find((e) => e.fn === fn && e.owner === owner);
    if (entry) entry.once = true;
  }

  removeEventListener(type: string | number, fn: Listener, owner?: unknown, capture = false): void {
    const map = capture ? this.capturing : this.bubbling;
    const key = String(type);
    const entry = map?.get(key)?.find((e) => e.fn === fn && e.owner === owner);
    if (!map || !entry) return;
    entry.gone = true;
    const rest = (map.get(key) ?? []).filter((e) => e !== entry);
    if (rest.length) map.set(key, rest);
    else map.delete(key);
    this.listenersChanged(key);
  }

  /** Removes all listeners. Objects that are used again need this, so that they no longer call the listeners of their earlier use. */
  removeAllEventListeners(): void {
    const types = new Set([...(this.bubbling?.keys() ?? []), ...(this.capturing?.keys() ?? [])]);
    for (const map of [this.bubbling, this.capturing]) for (const list of map?.values() ?? []) for (const e of list) e.gone = true;
    this.bubbling = this.capturing = undefined;
    for (const type of types) this.listenersChanged(type);
  }

  hasEventListener(type: string | number): boolean {
    const key = String(type);
    return !!this.bubbling?.has(key) || !!this.capturing?.has(key);
  }

  /** The number of listeners for one type, or for all types. Tests use it to find listeners that were not removed. */
  listenerCount(type?: string | number): number {
    let n = 0;
    for (const map of [this.bubbling, this.capturing])
      for (const [key, list] of map ?? []) if (type === undefined || key === String(type)) n += list.length;
    return n;
  }

  /** Sends an event to the listeners. Returns false if one of them prevented the event's default. */
  dispatchEvent(event: GameEvent): boolean {
    event.target ??= this;
    event.currentTarget = this;
    this.notify(event, true);
    this.notify(event, false);
    return !event.defaultPrevented;
  }

  /** Sends a simple event. If nobody listens, the event isn't even created. */
  emit(type: string | number, data?: unknown): void {
    const key = String(type);
    if (this.hasEventListener(key)) this.dispatchEvent(new GameEvent(key, false, data));
  }

  /** Calls this object's own listeners of one phase. */
  protected notify(event: GameEvent, capture: boolean): void {
    const list = (capture ? this.capturing : this.bubbling)?.get(event.type);
    if (!list) return;
    for (const entry of list) {
      if (entry.gone) continue;
      if (entry.once) this.removeEventListener(event.type, entry.fn, entry.owner);
      entry.fn.call(entry.owner, event);
    }
  }

  /** Hook: a listener for `type` was added or removed. */
  protected listenersChanged(_type: string): void {}
}
