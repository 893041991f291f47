/** Scrolls lists and pages at once, but only as far as a player could. */
import type { DisplayObject } from '#platform/display/DisplayObject';
import { Rectangle } from '#platform/display/geometry';
import { Events } from '#platform/events/GameEvent';
import { ScrollBase } from '#platform/ui/scroll/ScrollBase';
import { upFrom } from './screen';

const AXES = [
  { policy: 'scrollPolicyV', scroll: 'scrollV', content: 'contentHeight', size: 'height', start: 'y' },
  { policy: 'scrollPolicyH', scroll: 'scrollH', content: 'contentWidth', size: 'width', start: 'x' },
] as const;

/** One direction of one scroller. */
class Track {
  constructor(
    private readonly scroller: ScrollBase,
    readonly viewport: NonNullable<ScrollBase['viewport']>,
    readonly axis: (typeof AXES)[number],
  ) {}

  get size(): number {
    return this.viewport[this.axis.size];
  }

  /** The last position. */
  get end(): number {
    return this.viewport[this.axis.content] - this.size;
  }

  get position(): number {
    return this.viewport[this.axis.scroll];
  }

  /** Scrolls to this position, or as near as possible. Returns whether anything moved. */
  moveTo(wanted: number): boolean {
    const { scroller, viewport, axis, position } = this;
    const possible = Math.max(0, Math.min(wanted, this.end));
    if (Math.abs(possible - position) < 1) return false;
    viewport[axis.scroll] = possible;
    scroller.emit(Events.CHANGE);
    scroller.validateNow();
    return true;
  }
}

/** The directions in which the scrollers around an object can scroll, those of the innermost scroller first. */
function tracksAround(object: DisplayObject): Track[] {
  return [...upFrom(object.parent)].flatMap((scroller) => {
    if (!(scroller instanceof ScrollBase) || !scroller.viewport) return [];
    const { viewport } = scroller;
    const open = AXES.filter(({ policy, content, size }) => scroller[policy] !== 'off' && viewport[content] > viewport[size]);
    return open.map((axis) => new Track(scroller, viewport, axis));
  });
}

/**
 * Calls `look` at the list's present position, then at each position from its start, until `look` finds something. If it finds nothing, the
 * list returns to where it was.
 */
export function scrollThrough<T>(list: DisplayObject, look: () => T | undefined): T | undefined {
  const [track] = tracksAround(list);
  let found = look();
  if (found || !track) return found;
  const before = track.position;
  track.moveTo(0);
  found = look();
  // Some lists scroll back at once, so the position is counted here.
  for (let at = 0; !found && at < track.end; found = look()) {
    at += Math.max(1, track.size / 2);
    track.moveTo(at);
  }
  if (!found) track.moveTo(before);
  return found;
}

/**
 * Scrolls everything around an object until the whole object is in view, or its middle if it is too large. Returns whether anything moved.
 */
export function scrollIntoView(object: DisplayObject): boolean {
  return tracksAround(object).some((track) => {
    const { start, size } = track.axis;
    const box = object.worldMatrix.applyToRect(new Rectangle(0, 0, object.width, object.height));
    const [from, to] = [track.viewport.globalToLocal(box.x, box.y)[start], track.viewport.globalToLocal(box.right, box.bottom)[start]];
    if (!object[size] || object === track.viewport) return false;
    if (to - from > track.size) return track.moveTo((from + to - track.size) / 2);
    return track.moveTo(Math.min(from, Math.max(track.position, to - track.size)));
  });
}
