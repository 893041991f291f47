import { UIMgr } from '#core/window/UIMgr';
import type { UISkinBase } from '#core/window/UISkinBase';
import type { DisplayObject } from '#platform/display/DisplayObject';
import { Component } from '#platform/ui/Component';
import { DataGroup } from '#platform/ui/list/DataGroup';
import { RED_DOT } from '#world/game/testing/Gamer';
import { ownText, shownIn, upFrom, viewName } from '#world/game/testing/screen';

/** What a window shows, by the names of the parts around it: texts, pictures, red dots, and controls that are grey or disabled. */
export type Look = ReadonlyMap<string, readonly string[]>;

/** Lines with other players' winnings, which scroll by. */
const TICKER = /(Playername|itemName|^pName)$/;
const MOST_TOLD = 4;
const LONGEST = 160;

export function lookOf(host: DisplayObject): Look {
  const names = new Map<unknown, string>();
  const look = new Map<string, string[]>();
  const shown = host.children.flatMap((child) => shownIn(child));
  const spare = new Set(shown.filter(isSpareRow).flatMap((row) => shownIn(row)));
  for (const object of shown) {
    if (spare.has(object)) continue;
    if (object instanceof Component) for (const [name, part] of Object.entries(object.parts)) names.set(part, name);
    const sights = sightsIn(object);
    if (!sights.length) continue;
    const around = [...upFrom(object)].flatMap((at) => names.get(at) ?? []);
    const place = around.reverse().join(' ');
    if (!TICKER.test(place)) look.set(place, [...(look.get(place) ?? []), ...sights]);
  }
  return look;
}

/** Lists keep a row next to those in the view. */
function isSpareRow(row: DisplayObject): boolean {
  const view = row.parent instanceof DataGroup && row.parent.scrollRect;
  return !!view && (row.x >= view.right || row.x + row.width <= view.x || row.y >= view.bottom || row.y + row.height <= view.y);
}

function sightsIn(object: DisplayObject & { source?: unknown }): string[] {
  const { source, colorMatrix } = object;
  const text = ownText(object);
  return [
    ...(text ? [`"${withoutTimes(text)}"`] : []),
    ...(typeof source === 'string' && source ? [source === RED_DOT ? 'a red dot' : source] : []),
    ...(object instanceof Component && !object.enabled ? ['disabled'] : []),
    ...(colorMatrix ? ['grey'] : []),
    ...(object instanceof DataGroup ? [`${object.numElements} rows`] : []),
  ];
}

/** Countdowns and the dots of "Digging..." differ from second to second. */
const withoutTimes = (text: string) =>
  text
    .replace(/\s+/g, ' ')
    .replace(/\.+$/, '')
    .replace(/\d+(:\d+)+/g, '#')
    .replace(/(\d+ ?(d|h|m|s|days?|hours?|min(utes)?|sec(onds)?)(?![a-z]) ?)+/gi, '#');

/** The parts that look different, with what each shows and what it should show. */
export type Differences = ReadonlyMap<string, string>;

export function differences(shown: Look = new Map(), right: Look = new Map()): Differences {
  const found = new Map<string, string>();
  for (const place of new Set([...shown.keys(), ...right.keys()])) {
    const [now, due] = [shown.get(place) ?? [], right.get(place) ?? []];
    const [extra, missing] = [without(now, due), without(due, now)].map((sights) => sights.join(', ').slice(0, LONGEST) || 'nothing');
    if (extra !== missing) found.set(place, `${place || 'it'} shows ${extra} instead of ${missing}`);
  }
  return found;
}

/** How many sights are only in one of the two. */
export function distance(one: Look, other: Look): number {
  let sum = 0;
  for (const place of new Set([...one.keys(), ...other.keys()])) {
    const [here, there] = [one.get(place) ?? [], other.get(place) ?? []];
    sum += without(here, there).length + without(there, here).length;
  }
  return sum;
}

/** What is in the first list more often than in the second. */
function without(all: readonly string[], some: readonly string[]): string[] {
  const left = [...some];
  return all.filter((one) => {
    const at = left.indexOf(one);
    if (at >= 0) left.splice(at, 1);
    return at < 0;
  });
}

/** Joins differences into one line, those of texts first. */
export function inOneLine(changes: readonly string[]): string {
  const isOfText = (change: string) => change.includes('"');
  const sorted = [...changes.filter(isOfText), ...changes.filter((change) => !isOfText(change))];
  return sorted.slice(0, MOST_TOLD).join('; ') + (sorted.length > MOST_TOLD ? `; and ${sorted.length - MOST_TOLD} more` : '');
}

export const nameOf = (host: UISkinBase): string => viewName(host) || String(host.ID);

/** All open windows, even those that a full-screen window hides. */
export const allOpen = (): UISkinBase[] =>
  [...UIMgr.Ins.QuerySkinBuffer().values()].filter((host) => host.mControl.curSkin === host && host.$HasSkin());
