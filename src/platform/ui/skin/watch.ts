import { EventDispatcher } from '../../events/EventDispatcher';
import { Events, type GameEvent } from '../../events/GameEvent';

type Listener = () => void;

interface Watched {
  readonly listeners: Set<Listener>;
  /** Removes the accessor and the listeners from the object. */
  readonly restore: () => void;
}

const watchedObjects = new WeakMap<object, Map<string, Watched>>();

/**
 * Calls the listener when a property of an object changes. Returns a function that ends this.
 *
 * While a property is watched, the object has its own accessor for it. This works for plain records and component classes without any
 * change to them, and nothing is polled. Components also report values that change without being set.
 */
export function watch(object: object, name: string, listener: Listener): () => void {
  let properties = watchedObjects.get(object);
  if (!properties) watchedObjects.set(object, (properties = new Map()));
  let watched = properties.get(name);
  if (!watched) {
    const listeners = new Set<Listener>();
    const tell = () => {
      for (const l of [...listeners]) l();
    };
    const uncover = intercept(object, name, tell);
    const unlisten = listen(object, name, tell);
    const restore = () => {
      uncover();
      unlisten();
    };
    properties.set(name, (watched = { listeners, restore }));
  }
  const { listeners, restore } = watched;
  listeners.add(listener);
  return () => {
    if (!listeners.delete(listener) || listeners.size) return;
    properties.delete(name);
    restore();
  };
}

/** Replaces a property by an accessor that reports changes. Returns a function that restores the property. */
function intercept(object: object, name: string, tell: Listener): () => void {
  const own = Object.getOwnPropertyDescriptor(object, name);
  const property = own ?? inherited(object, name);
  const readOnly = property && !property.writable && !property.set;
  if (readOnly || own?.configurable === false || !Object.isExtensible(object)) return () => {};

  let value: unknown = property?.value;
  const read = () => (property?.set ? property.get?.call(object) : value);
  Object.defineProperty(object, name, {
    get: read,
    set(next: unknown) {
      const before = read();
      if (property?.set) property.set.call(object, next);
      else value = next;
      if (!Object.is(before, read())) tell();
    },
    configurable: true,
    enumerable: property?.enumerable ?? false,
  });
  return () => {
    Reflect.deleteProperty(object, name);
    if (own?.set) Object.defineProperty(object, name, own);
    else if (!property?.set && (own || value !== undefined)) (object as Record<string, unknown>)[name] = value;
  };
}

function inherited(object: object, name: string): PropertyDescriptor | undefined {
  for (let o = Object.getPrototypeOf(object); o; o = Object.getPrototypeOf(o)) {
    const descriptor = Object.getOwnPropertyDescriptor(o, name);
    if (descriptor) return descriptor;
  }
  return undefined;
}

/** Listens for values that change without being set, such as sizes that a layout decides and texts that the player types. */
function listen(object: object, name: string, tell: Listener): () => void {
  if (!(object instanceof EventDispatcher)) return () => {};
  const named = (event: GameEvent) => {
    if (event.data === name) tell();
  };
  const whole = name === 'width' || name === 'height' ? Events.RESIZE : Events.CHANGE;
  object.addEventListener(Events.PROPERTY_CHANGE, named);
  object.addEventListener(whole, tell);
  return () => {
    object.removeEventListener(Events.PROPERTY_CHANGE, named);
    object.removeEventListener(whole, tell);
  };
}
