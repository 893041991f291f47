import type { DisplayObject } from '../../display/DisplayObject';
import { Rectangle } from '../../display/geometry';
import { Events } from '../../events/GameEvent';
import { ScrollBase } from './ScrollBase';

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

/** The directions in which a player can scroll what is around an object, those of the innermost scroller first. */
export function tracksAround(object: DisplayObject): Track[] {
  const tracks: Track[] = [];
  for (let scroller = object.parent; scroller; scroller = scroller.parent) {
    if (!(scroller instanceof ScrollBase) || !scroller.viewport) continue;
    const { viewport } = scroller;
    for (const axis of AXES)
      if (scroller[axis.policy] !== 'off' && viewport[axis.content] > viewport[axis.size]) tracks.push(new Track(scroller, viewport, axis));
  }
  return tracks;
}

/**
 * Scrolls everything around an object at once until the whole object is in view, or its middle if it is too large. Returns whether anything
 * moved.
 */
export function scrollIntoView(object: DisplayObject): boolean {
  let moved = false;
  for (const track of tracksAround(object)) {
    const { start, size } = track.axis;
    if (!object[size] || object === track.viewport) continue;
    const box = object.worldMatrix.applyToRect(new Rectangle(0, 0, object.width, object.height));
    const [from, to] = [track.viewport.globalToLocal(box.x, box.y)[start], track.viewport.globalToLocal(box.right, box.bottom)[start]];
    const isTooLarge = to - from > track.size;
    const wanted = isTooLarge ? (from + to - track.size) / 2 : Math.min(from, Math.max(track.position, to - track.size));
    moved = track.moveTo(wanted) || moved;
  }
  return moved;
}
