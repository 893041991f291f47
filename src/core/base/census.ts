import { NumberedBus } from '#core/host/Observer';
import { livingSingletons } from '#core/host/singleton';
import { SceneMgr } from '#core/scene/SceneMgr';
import type { DisplayObject } from '#platform/display/DisplayObject';
import { EventDispatcher } from '#platform/events/EventDispatcher';
import { registerDefinition } from '#platform/registry';
import { ticker } from '#platform/time/Ticker';
import { Tween } from '#platform/tween/Tween';

/**
 * How much of everything the client keeps at the moment, and how much is in the lists of each singleton. Players leave the game open
 * for days: what is more after each battle is a leak.
 */
export function census(): Record<string, number> {
  const { Stage } = SceneMgr.Ins;
  const { callbacks, timeouts } = ticker.load;
  const [objects, listeners] = Stage ? countObjects(Stage) : [0, 0];
  const counts: Record<string, number> = {
    tweens: Tween.count,
    callbacks,
    timeouts,
    objects,
    listeners: listeners + NumberedBus.totalListeners(),
  };
  const singletons = livingSingletons();
  const seen = new Set<unknown>(singletons);
  for (const one of singletons) counts[one.constructor.name] = (counts[one.constructor.name] ?? 0) + countEntries(one, seen);
  return counts;
}

function countObjects(object: DisplayObject): [objects: number, listeners: number] {
  let [objects, listeners] = [1, object.listenerCount()];
  for (const child of object.children) {
    const [more, others] = countObjects(child);
    objects += more;
    listeners += others;
  }
  return [objects, listeners];
}

/** Entries of all lists, maps and records within reach that are not on the screen. */
function countEntries(owner: object, seen: Set<unknown>): number {
  const values = owner instanceof Map || owner instanceof Set ? [...owner.values()] : dataOf(owner);
  let count = values.length;
  for (const value of values) {
    if (typeof value !== 'object' || !value || value instanceof EventDispatcher || ArrayBuffer.isView(value) || seen.has(value)) continue;
    seen.add(value);
    count += countEntries(value, seen);
  }
  return count;
}

const dataOf = (owner: object): unknown[] => Object.values(Object.getOwnPropertyDescriptors(owner)).map(({ value }) => value as unknown);

registerDefinition('zx.core.census', census);
