import type { DisplayObject } from '#platform/display/DisplayObject';
import { Events, type GameEvent } from '#platform/events/GameEvent';
import { TouchEvents, WHEEL } from '#platform/input/TouchEvent';
import { callLater } from '#platform/time/Ticker';
import type { Viewport } from '#platform/ui/Group';
import { Group } from '#platform/ui/Group';
import { HorizontalLayout } from '#platform/ui/layout/HorizontalLayout';
import { DataGroup } from '#platform/ui/list/DataGroup';
import { Scroller } from '#platform/ui/scroll/Scroller';

export const ListAlign = { START: 0, CENTRE: 1, END: 2 } as const;

/** The scroller that contains a control. */
export function GetListScroller(control: DisplayObject | undefined): Scroller | undefined {
  for (let o = control?.parent; o; o = o.parent) if (o instanceof Scroller) return o.viewport ? o : undefined;
  return undefined;
}

const PLAYER_SCROLLS = [TouchEvents.BEGIN, WHEEL];

/** Keeps a viewport at an item until the player touches it. */
class Focus {
  holding = true;
  constructor(
    private readonly viewport: Viewport,
    private readonly offset: number,
    private readonly itemSize: number,
    private readonly align: number,
  ) {
    viewport.addEventListener(Events.PROPERTY_CHANGE, this.onContentSize, this);
    viewport.addEventListener(Events.REMOVED_FROM_STAGE, this.end, this);
    for (const type of PLAYER_SCROLLS) viewport.addEventListener(type, this.release, this);
    if (align) viewport.addEventListener(Events.RESIZE, this.onResize, this);
  }

  apply(horizontal: boolean): void {
    const { viewport, align, itemSize } = this;
    const size = horizontal ? viewport.width : viewport.height;
    const content = horizontal ? viewport.contentWidth : viewport.contentHeight;
    const lead = align === ListAlign.CENTRE ? (size - itemSize) / 2 : align === ListAlign.END ? size - itemSize : 0;
    scrollTo(viewport, horizontal, Math.max(0, Math.min(this.offset - lead, content - size)));
  }

  private onContentSize({ data }: GameEvent): void {
    if (data === 'contentWidth' || data === 'contentHeight') callLater(() => this.holding && this.apply(data === 'contentWidth'));
  }

  private onResize(): void {
    this.apply(isHorizontal(this.viewport));
  }

  /** Called when the player scrolls. */
  release(): void {
    this.holding = false;
    this.viewport.removeEventListener(Events.PROPERTY_CHANGE, this.onContentSize, this);
    this.viewport.removeEventListener(Events.RESIZE, this.onResize, this);
  }

  end(): void {
    this.release();
    this.viewport.removeEventListener(Events.REMOVED_FROM_STAGE, this.end, this);
    for (const type of PLAYER_SCROLLS) this.viewport.removeEventListener(type, this.release, this);
    if (held.get(this.viewport) === this) held.delete(this.viewport);
  }
}

function scrollTo(viewport: Viewport, horizontal: boolean, wanted: number): void {
  // A list that is about to show new data keeps values that are written to these properties.
  const name = viewport instanceof DataGroup ? (horizontal ? 'scrollH2' : 'scrollV2') : horizontal ? 'scrollH' : 'scrollV';
  (viewport as Viewport & Record<typeof name, number>)[name] = wanted;
}

const held = new WeakMap<Viewport, Focus>();
let isNews = false;
const isHorizontal = (viewport: Viewport): boolean => viewport instanceof Group && viewport.layout instanceof HorizontalLayout;

/**
 * Scrolls a list to an item and keeps it there while the list is filled, until the player touches it. `align` only counts with `keep`,
 * which also holds the item when the list changes its size. `direction` 1 scrolls horizontally, 2 vertically, and 0 in the direction of the
 * layout.
 *
 * ```ts
 * MoveListFocus(list, index, 100, ListAlign.CENTRE, true);
 * MoveListFocus(list, 1, 99999); // to the end
 * ```
 */
export function MoveListFocus(list: DataGroup, index: number, itemSize: number, align = 0, keep = false, direction = 0): void {
  const scroller = GetListScroller(list);
  const viewport = scroller?.viewport;
  const offset = index * itemSize;
  if (!viewport || (isNews && isTouched(viewport) && !followsEnd(viewport, offset))) return;
  held.get(viewport)?.end();
  const focus = new Focus(viewport, offset, itemSize, keep ? align : 0);
  held.set(viewport, focus);
  scroller.stopAnimation();
  focus.apply(direction ? direction === 1 : isHorizontal(list));
}

/** Lets news move a list again although the player has touched it. */
export function forgetTouch(list: DataGroup): void {
  const viewport = GetListScroller(list)?.viewport;
  if (viewport) held.get(viewport)?.end();
}

/** Shows the top of a list that has another subject now. What the player has touched was the old one. */
export function showTop(list: DataGroup): void {
  forgetTouch(list);
  MoveListFocus(list, 0, 0);
}

/** Lets `read` take in news that the player has not asked for. The windows that redraw then leave the lists that he has touched where they are. */
export function readAsNews(read: () => void): void {
  const before = isNews;
  isNews = true;
  try {
    read();
  } finally {
    isNews = before;
  }
}

/** Whether the player has touched a viewport since it was last moved to an item. */
const isTouched = (viewport: Viewport): boolean => held.get(viewport)?.holding === false;

export const isAtEnd = ({ scrollV, height, contentHeight }: Viewport): boolean => scrollV + height >= contentHeight - 1;

/** Whether a viewport stands at its end and is led there again, as a chat is by each new line. */
const followsEnd = (viewport: Viewport, offset: number): boolean => offset >= viewport.contentHeight && isAtEnd(viewport);

/** Lets `redraw` fill everything inside an object again. Lists stay where the player has scrolled them. */
export function keepScrolled(inside: DisplayObject, redraw: () => void): void {
  const scrolled = [...viewportsIn(inside)].filter((viewport) => !held.get(viewport)?.holding);
  const places = scrolled.map((viewport) => ({ viewport, h: viewport.scrollH, v: viewport.scrollV }));
  redraw();
  for (const { viewport, h, v } of places) {
    held.get(viewport)?.release();
    scrollTo(viewport, true, h);
    scrollTo(viewport, false, v);
  }
}

/** Puts everything inside an object back to its start, as in a new skin. */
export function scrollToStart(inside: DisplayObject): void {
  for (const viewport of viewportsIn(inside)) {
    held.get(viewport)?.end();
    GetListScroller(viewport)?.stopAnimation();
    viewport.scrollH = viewport.scrollV = 0;
  }
}

function* viewportsIn(object: DisplayObject): Iterable<Viewport> {
  if (object instanceof Scroller && object.viewport) yield object.viewport;
  for (const child of object.children) yield* viewportsIn(child);
}
