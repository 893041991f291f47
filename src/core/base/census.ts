import { NumberedBus } from '#core/host/Observer';
import { livingSingletons } from '#core/host/singleton';
import { SceneMgr } from '#core/scene/SceneMgr';
import type { DisplayObject } from '#platform/display/DisplayObject';
import { EventDispatcher } from '#platform/events/EventDispatcher';
import { registerDefinition } from '#platform/registry';
import { ticker } from '#platform/time/Ticker';
import { Tween } from '#platform/tween/Tween';

/**
 * Fields that are not counted. `rendered`: what is drawn follows the enemies that happen to be in view; a leak there shows in the objects,
 * the textures and the memory. `waitBuffer` keeps spare records for as many locks as there ever were; `waitID` beside it has only real ones.
 */
const LEFT_OUT = ['rendered', 'waitBuffer'];

/**
 * Counts the objects that the client holds at the moment, and the entries in the fields of the singletons. Players leave the game open for
 * days, so a number that rises with each battle is a leak.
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
  for (const [field, value] of singletons.flatMap(dataOf)) {
    // Counted by field names, because class names are different in the built scripts.
    counts[`.${field}`] = (counts[`.${field}`] ?? 0) + countEntries(value, seen);
  }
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

/** Counts the entries of all lists, maps and records that an object refers to. Display objects are skipped. */
function countEntries(owner: unknown, seen: Set<unknown>): number {
  if (typeof owner !== 'object' || !owner || owner instanceof EventDispatcher || ArrayBuffer.isView(owner) || seen.has(owner)) return 0;
  seen.add(owner);
  const values = owner instanceof Map || owner instanceof Set ? [...owner.values()] : dataOf(owner).map(([, value]) => value);
  return values.reduce<number>((count, value) => count + countEntries(value, seen), values.length);
}

/** The fields of an object. Getters are not called, because they might create something. */
const dataOf = (owner: object): [field: string, value: unknown][] =>
  Object.entries(Object.getOwnPropertyDescriptors(owner)).flatMap(([field, { value }]) =>
    LEFT_OUT.includes(field) ? [] : [[field, value]],
  );

registerDefinition('zx.core.census', census);
