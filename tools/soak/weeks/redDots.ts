import type { DisplayObject } from '#platform/display/DisplayObject';
import { TouchEvents } from '#platform/input/TouchEvent';
import { Component } from '#platform/ui/Component';
import { ToggleButton } from '#platform/ui/controls/ToggleButton';
import { DataGroup } from '#platform/ui/list/DataGroup';
import { scrollIntoView } from '#platform/ui/scroll/scrollIntoView';
import { middleOf, type Spot } from '#world/game/testing/aim';
import { RED_DOT } from '#world/game/testing/Gamer';
import { describe, isShown, openWindows, shownIn, stage, textsIn, upFrom, viewName, windowOf } from '#world/game/testing/screen';
import { scrollThrough } from '#world/game/testing/scrolling';
import type { Visitor } from './Visitor';

/** A finger that aims at a dot hits the button whose corner the dot marks. */
const AROUND_A_DOT = [
  [0, 0],
  [-20, 20],
  [-40, 30],
  [20, 20],
  [0, 40],
];
/** He looks through no list of a window that is longer than this. Some hubs have twenty tabs. */
const MOST_ROWS = 24;
/** Some tabs are rows of a list, or groups. */
const TAB = / (TypeList |list_type |gBtn\d$)/;

export interface Dot {
  /** The control that it marks, with its words but without their numbers. */
  readonly name: string;
  readonly words: string;
  readonly isTab: boolean;
  /** Looks for the control again, because others may have been scrolled into view since. */
  readonly spot: () => Spot | undefined;
  /** Whether the window in which it is still shows it, also below others. */
  readonly isLit: () => boolean;
}

/** The dots that a finger can reach in the window in front, or on the main screens. */
export const dotsOf = (visitor: Visitor): Dot[] =>
  inFront(visitor)
    .filter((object) => (object as { source?: unknown }).source === RED_DOT)
    .flatMap((dot) => {
      const control = markedBy(dot)?.control;
      const isLit = () => !!dot.stage && [...upFrom(dot)].every((at) => at.visible || at === windowOf(dot));
      const spot = () => markedBy(dot)?.spot;
      return control ? { name: nameOf(control), words: wordsOf(control), isTab: isTab(control), spot, isLit } : [];
    });

const inFront = (visitor: Visitor): DisplayObject[] => (visitor.front ? inPopups(visitor) : openWindows().flatMap((host) => shownIn(host)));

const popups = (player: Visitor['player']) => openWindows().filter((host) => player.popups.includes(viewName(host)));

/** Everything that is shown in the windows over the main screens. */
export const inPopups = ({ player }: Visitor): DisplayObject[] => popups(player).flatMap((host) => shownIn(host));

/** Looks for something, also further down in the lists of the main screens, and in short ones of the windows over them. */
export function lookThrough<T>(visitor: Visitor, look: () => T | undefined): T | undefined {
  const isLookedThrough = (object: DisplayObject) =>
    object instanceof DataGroup && (!visitor.front || (object.dataProvider?.length ?? 0) <= MOST_ROWS);
  let found = look();
  for (const list of inFront(visitor).filter(isLookedThrough)) found ??= scrollThrough(list, look);
  return found;
}

function markedBy(dot: DisplayObject): { control: DisplayObject; spot: Spot } | undefined {
  if (!isShown(dot)) return undefined;
  scrollIntoView(dot);
  const { x, y } = middleOf(dot);
  for (const [dx, dy] of AROUND_A_DOT) {
    const spot = { x: x + dx, y: y + dy };
    const hit = stage().hitTest(spot.x, spot.y);
    const control = hit && windowOf(hit) === windowOf(dot) ? [...upFrom(hit)].find(takesTaps) : undefined;
    if (control && [...upFrom(control)].every((at) => !(at instanceof Component) || at.enabled)) return { control, spot };
  }
  return undefined;
}

export const takesTaps = (object: DisplayObject): boolean =>
  !!windowOf(object) && windowOf(object) !== object && [TouchEvents.TAP, TouchEvents.BEGIN].some((event) => object.hasEventListener(event));

export const isTab = (control: DisplayObject): boolean => control instanceof ToggleButton || TAB.test(describe(control));

const rowOf = (object: DisplayObject) => [...upFrom(object)].find((at) => at.parent && 'numElements' in at.parent);

const wordsOf = (control: DisplayObject) => textsIn(rowOf(control) ?? control).join(' ');
export const nameOf = (control: DisplayObject): string =>
  `${describe(control).replace(/ \(.*/, '')} "${wordsOf(control)
    .replace(/[\d:.,/%]+/g, '#')
    .slice(0, 50)}"`;
