/** Paths, by which a road names the controls that it taps and reads. */
import type { WindowName } from '#game/ui/windows';
import { DisplayObject } from '#platform/display/DisplayObject';
import { getDefinitionByName } from '#platform/registry';
import { Component } from '#platform/ui/Component';
import { DataGroup } from '#platform/ui/list/DataGroup';
import { describe, findView, isMask, openWindows, ownText, shownIn, textsIn } from './screen';
import { scrollThrough } from './scrolling';

/** The registered name of a window, or of a page or sub-view. */
export type ViewName = WindowName | (string & {});

/**
 * One step further into a view:
 * - a name: the part of that name, also if it is in a view inside;
 * - a number: that row of a list, or that child of a group;
 * - `{ TypeID: 301 }` or a function: the first row whose item has these values, or for which the function returns something true;
 * - `/Claim/`: in a list the first row whose text matches, elsewhere the matching text itself.
 */
export type Step = string | number | RegExp | ((item: never) => unknown) | Readonly<Record<string, unknown>>;

/** Begins with a view, or with a text anywhere on the screen. */
export type Path = readonly [from: ViewName | RegExp, ...steps: Step[]];

/** The control at the end of a path doesn't exist, or not yet. */
export class Missing extends Error {}

/** Finds the control at the end of a path. Scrolls lists to find their rows. The control may be hidden. */
export function follow([from, ...steps]: Path): DisplayObject {
  return steps.reduce(take, from instanceof RegExp ? wordsOnScreen(from) : view(from));
}

export const pathText = (path: Path): string =>
  path.map((step) => (typeof step === 'object' && !(step instanceof RegExp) ? JSON.stringify(step) : String(step))).join(' ');

function view(name: string): DisplayObject {
  if (!getDefinitionByName(name)) throw new Error(`no window or view is registered as ${name}`);
  return findView(name) ?? missing(`${name} is not open`);
}

function missing(why: string): never {
  throw new Missing(why);
}

function take(at: DisplayObject, step: Step): DisplayObject {
  if (typeof step === 'string') return part(at, step);
  if (at instanceof DataGroup) return row(at, step);
  if (typeof step === 'number') return at.children[step] ?? missing(`${describe(at)} has ${at.numChildren} children`);
  if (step instanceof RegExp) return wordsIn(at, step) ?? missing(`${describe(at)} does not read ${step}`);
  throw new Error(`${describe(at)} is no list`);
}

/** The view's own part of this name. If it has none, that of the first view inside it that does, such as a page, a slot or a row. */
function part(at: DisplayObject, name: string): DisplayObject {
  const views = [at, ...shownIn(at)].filter((object) => object instanceof Component);
  const found = views.map(({ parts }) => parts[name]).find((one) => one instanceof DisplayObject);
  const own = at instanceof Component ? Object.keys(at.parts) : [];
  return found ?? missing(`${describe(at)} has no part "${name}"${own.length ? `, only ${own.join(' ')}` : ''}`);
}

const wordsIn = (at: DisplayObject, words: RegExp) => shownIn(at).findLast((object) => words.test(ownText(object)) && ownText(object));

/** Finds a text in the topmost window that contains it, above the mask. */
function wordsOnScreen(words: RegExp): DisplayObject {
  for (const host of openWindows()) {
    if (isMask(host)) break;
    const found = wordsIn(host, words);
    if (found) return found;
  }
  return missing(`nothing in front reads ${words}`);
}

export const itemsOf = (list: DataGroup): unknown[] => Array.from({ length: list.numElements }, (_, i) => list.dataProvider?.getItemAt(i));

function row(list: DataGroup, step: Exclude<Step, string>): DisplayObject {
  const absent = () => missing(`none of the ${list.numElements} rows of ${describe(list)} is ${pathText(['', step]).trim()}`);
  if (step instanceof RegExp) {
    const reads = (one?: DisplayObject) => one && textsIn(one).some((text) => step.test(text));
    const rows = () => itemsOf(list).map((_, i) => list.getElementAt(i));
    return scrollThrough(list, () => rows().find(reads)) ?? absent();
  }
  const index = typeof step === 'number' ? (step < 0 ? list.numElements + step : step) : itemsOf(list).findIndex(testOf(step));
  if (index < 0 || index >= list.numElements) absent();
  return scrollThrough(list, () => list.getElementAt(index)) ?? missing(`row ${index} of ${describe(list)} cannot be scrolled to`);
}

function testOf(step: Exclude<Step, string | number | RegExp>): (item: unknown) => unknown {
  if (typeof step === 'function') return (item) => step(item as never);
  return (item) => Object.entries(step).every(([key, value]) => (item as Record<string, unknown> | undefined)?.[key] === value);
}
