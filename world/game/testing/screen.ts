/** Finds and describes what is on the screen, by the names in the code and the skins. */

import { SceneMgr } from '#core/scene/SceneMgr';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { UISkinBase } from '#core/window/UISkinBase';
import { viewsOf, WND_INFO } from '#core/window/WND_INFO';
import { WND } from '#game/ui/windows';
import type { DisplayObject } from '#platform/display/DisplayObject';
import type { Stage } from '#platform/display/Stage';
import { nameOfDefinition } from '#platform/registry';
import { Component } from '#platform/ui/Component';
import { DataGroup } from '#platform/ui/list/DataGroup';
import { ScrollBase } from '#platform/ui/scroll/ScrollBase';
import { sightsOf } from './sights';

/** Matches texts that went wrong: a text id without a text, a missing value, a placeholder that was not filled. */
export const UNFINISHED = /ERROR|undefined|NaN|\bnull\b|\[object |\{\d\}|%[sd]\b|<\/?font/;

export function stage(): Stage {
  const { Stage } = SceneMgr.Ins;
  if (!Stage) throw new Error('the client has not started');
  return Stage;
}

/** The object and all that is visible in it, parents first and from the bottom up. */
export function shownIn(object: DisplayObject, found: DisplayObject[] = []): DisplayObject[] {
  if (!object.visible) return found;
  found.push(object);
  for (const child of object.children) shownIn(child, found);
  return found;
}

export function* upFrom(object: DisplayObject | undefined): Iterable<DisplayObject> {
  for (let at = object; at; at = at.parent) yield at;
}

export const isShown = (object: DisplayObject): boolean => !!object.stage && [...upFrom(object)].every(({ visible }) => visible);

/** The text that the object itself shows; empty if it is no text. */
export function ownText(object: DisplayObject): string {
  const { text } = object as { text?: unknown };
  return object.drawing && typeof text === 'string' ? text : '';
}

/** The texts in an object, including those that are scrolled out of view or fading in. */
export const textsIn = (object: DisplayObject): string[] => shownIn(object).map(ownText).filter(Boolean);

/** The open windows, the topmost first. */
export function openWindows(): UISkinBase[] {
  const windows = UIMgr.Ins;
  const hosts = windows.children.filter((child) => child instanceof UISkinBase);
  return hosts.filter((host) => windows.IsWndVisible(host.ID) && host.mControl.curSkin === host).reverse();
}

export const isMask = ({ ID }: UISkinBase): boolean => ID === WND_INFO.BlackID;

/** Whether this is the folded console. Its button lies above everything, but no player has opened it. */
export const isFoldedConsole = (host: UISkinBase): boolean => host.ID === WND.WndPM && !!host.mControl.ctr('btnPM')?.visible;

export const windowOf = (object: DisplayObject): UISkinBase | undefined => [...upFrom(object)].find((at) => at instanceof UISkinBase);

/** The registered name of a window, page, sub-view or row; empty for anything else. */
export function viewName(object: DisplayObject): string {
  const view = object instanceof UISkinBase ? object.mControl : object;
  const name = nameOfDefinition(view) || nameOfDefinition(view.constructor);
  return view instanceof UIBase || 'ui' in view ? name : '';
}

/** Finds the topmost view of this name: an open window, a controller of a window set, or a page or sub-view that is shown. */
export function findView(name: string): DisplayObject | undefined {
  const windows = openWindows();
  const shares = ({ ID }: UISkinBase) => {
    const info = WND_INFO[ID];
    return !!info && viewsOf(info.cls).some((cls) => nameOfDefinition(cls) === name);
  };
  return (
    windows.find((host) => viewName(host) === name || shares(host)) ??
    shownIn(stage()).findLast((object) => !(object instanceof UISkinBase) && viewName(object) === name)
  );
}

/** The way to an object as a road would write it: "WndMail list 2 btnTake". */
export function describe(object: DisplayObject): string {
  const steps: string[] = [];
  for (const at of upFrom(object)) {
    // Of the nameless groups and scrollers only the innermost is told, and only if nothing inside it has a name.
    const holdsParts = at instanceof DataGroup || (at instanceof Component && !(at instanceof ScrollBase));
    const name = holdsParts || !steps.length ? stepTo(at) : '';
    if (name) steps.unshift(name);
  }
  const source = steps.length < 2 && !(object instanceof UISkinBase) && sightsOf(object).find((sight) => sight.source)?.source;
  return (steps.join(' ') || object.constructor.name) + (source ? ` (${source})` : '');
}

function stepTo(object: DisplayObject): string {
  if (object instanceof UISkinBase) return viewName(object);
  if (object.parent instanceof DataGroup) return String((object as { itemIndex?: number }).itemIndex);
  const parts = [...upFrom(object.parent)].flatMap((above) => (above instanceof Component ? Object.entries(above.parts) : []));
  return parts.find(([, part]) => part === object)?.[0] ?? '';
}

const MOST_TEXTS = 40;

/** A line for each open window with its texts, the topmost window first. */
export function describeScreen(): string[] {
  return openWindows()
    .filter((host) => !isMask(host))
    .map((host) => {
      const texts = textsIn(host).map((text) => text.replace(/\s+/g, ' ').slice(0, 60));
      return `${viewName(host)}: ${texts.slice(0, MOST_TEXTS).join(' | ')}${texts.length > MOST_TEXTS ? ' …' : ''}`;
    });
}
