import { Events, type GameEvent } from '../../events/GameEvent';
import { WHEEL, type WheelTurn } from '../../input/TouchEvent';
import { Tween } from '../../tween/Tween';
import type { Viewport } from '../Group';
import { type Axis, axisX, axisY } from '../layout/Axis';
import { registerComponent } from '../properties';
import { validator } from '../Validator';
import { ScrollBase } from './ScrollBase';
import { type ScrollAxis, TouchScroll } from './TouchScroll';

/** One axis of the viewport, for the axis's `TouchScroll`. */
class ViewportAxis implements ScrollAxis {
  /** The value of `max` after the last complete layout. */
  private settledMax = 0;

  constructor(
    private readonly scroller: Scroller,
    private readonly axis: Axis,
  ) {}

  get position(): number {
    return this.scroller.viewport?.[this.axis.scroll] ?? 0;
  }
  set position(value: number) {
    const { viewport } = this.scroller;
    if (!viewport || viewport[this.axis.scroll] === value) return;
    viewport[this.axis.scroll] = value;
    this.scroller.emit(Events.CHANGE);
  }

  get max(): number {
    const { viewport } = this.scroller;
    return viewport ? Math.max(0, viewport[this.axis.content] - viewport[this.axis.size]) : 0;
  }

  ended(): void {
    this.scroller.axisEnded();
  }

  /** Moves the position to the new end if the content has become shorter. Otherwise the player would see an empty view. */
  follow(): void {
    const { position, max, settledMax } = this;
    const { viewport } = this.scroller;
    this.settledMax = max;
    if (viewport && position > max && position <= settledMax) viewport[this.axis.scroll] = max;
  }
}

/**
 * Lets the player scroll the viewport. The content follows the finger, goes on moving when the finger is lifted, and returns if it was
 * pulled beyond its end.
 *
 * Sends `CHANGE_START` when a touch becomes a drag, `CHANGE` with each move, and `CHANGE_END` when the content stops.
 *
 * ```ts
 * scroller.viewport = list;
 * scroller.scrollPolicyH = 'off';
 * ```
 */
export class Scroller extends ScrollBase {
  private readonly axisH = new ViewportAxis(this, axisX);
  private readonly axisV = new ViewportAxis(this, axisY);
  protected touchScrollH = this.createTracker(this.axisH);
  protected touchScrollV = this.createTracker(this.axisV);

  /** True between `CHANGE_START` and `CHANGE_END`. */
  private scrolling = false;
  /** Whether the present touch has stopped moving content. */
  private interrupting = false;
  private following = false;

  constructor() {
    super();
    this.addEventListener(WHEEL, this.onWheel, this);
  }

  /** Hook: subclasses can return a tracker that ends touches differently. */
  protected createTracker(axis: ScrollAxis): TouchScroll {
    return new TouchScroll(axis);
  }

  private get trackers(): TouchScroll[] {
    return [this.touchScrollH, this.touchScrollV];
  }

  /** Stops the content where it is. */
  stopAnimation(): void {
    for (const tracker of this.trackers) tracker.stop();
    this.axisEnded();
  }

  /** The trackers call this when one of the axes has stopped. */
  axisEnded(): void {
    if (!this.scrolling || this.trackers.some((tracker) => tracker.started || tracker.isMoving)) return;
    this.scrolling = false;
    this.emit(Events.CHANGE_END);
  }

  // ---- touch

  protected override touchBegan(x: number, y: number): void {
    this.interrupting = this.trackers.some((tracker) => tracker.isMoving);
    this.stopAnimation();
    if (this.canScrollH) this.touchScrollH.start(x);
    if (this.canScrollV) this.touchScrollV.start(y);
  }

  /** Whether this is a drag along an axis that can be scrolled. A drag that goes more along the other axis is left to an outer scroller. */
  protected override isDrag(dx: number, dy: number): boolean {
    const own = Math.max(this.canScrollH ? Math.abs(dx) : 0, this.canScrollV ? Math.abs(dy) : 0);
    if (own < ScrollBase.scrollThreshold) return false;
    return own >= Math.max(Math.abs(dx), Math.abs(dy)) || !this.isNested;
  }

  private get isNested(): boolean {
    for (let o = this.parent; o; o = o.parent) if (o instanceof ScrollBase) return true;
    return false;
  }

  protected override dragged(x: number, y: number): void {
    if (!this.scrolling) this.takeOver();
    this.scrolling = true;
    if (this.canScrollH && this.touchScrollH.started) this.touchScrollH.update(x);
    if (this.canScrollV && this.touchScrollV.started) this.touchScrollV.update(y);
  }

  protected override touchEnded(dragged: boolean): void {
    for (const tracker of this.trackers) {
      if (!tracker.started) continue;
      if (dragged || this.interrupting) tracker.finish(tracker.axis.position, tracker.axis.max);
      else tracker.stop();
    }
  }

  /**
   * Scrolls with the mouse wheel. A vertical wheel also scrolls content that only moves horizontally. At the end of the content, the wheel
   * scrolls an outer scroller instead.
   */
  private onWheel(event: WheelTurn): void {
    if (event.defaultPrevented || this.touch || !this.checkScrollPolicy()) return;
    const dx = event.dx || (this.canScrollV ? 0 : event.dy);
    const movedH = this.canScrollH && this.touchScrollH.turn(dx);
    const movedV = this.canScrollV && this.touchScrollV.turn(event.dy);
    if (!movedH && !movedV) return;
    this.takeOver();
    event.preventDefault();
  }

  /** Stops tweens with which a window is scrolling the content, because the player scrolls now. */
  private takeOver(): void {
    const { viewport } = this;
    if (viewport) for (const axis of [axisX, axisY]) Tween.removeTweens(viewport, axis.scroll);
  }

  // ---- what happens to the viewport

  protected override viewportAdded(viewport: Viewport): void {
    viewport.addEventListener(Events.PROPERTY_CHANGE, this.onViewportChange, this);
    viewport.addEventListener(Events.RESIZE, this.followContent, this);
    viewport.addEventListener(Events.CONTENT_SHIFT, this.onContentShift, this);
    this.followContent();
  }

  protected override viewportRemoved(viewport: Viewport): void {
    viewport.removeEventListener(Events.PROPERTY_CHANGE, this.onViewportChange, this);
    viewport.removeEventListener(Events.RESIZE, this.followContent, this);
    viewport.removeEventListener(Events.CONTENT_SHIFT, this.onContentShift, this);
    this.stopAnimation();
  }

  private onViewportChange(event: GameEvent): void {
    if (event.data === 'contentWidth' || event.data === 'contentHeight') this.followContent();
  }

  /** Corrects the scroll position after the layout, when the sizes are final. */
  private followContent(): void {
    if (this.following) return;
    this.following = true;
    validator.whenSettled(() => {
      this.following = false;
      if (this.trackers.some((tracker) => tracker.started || tracker.isMoving)) return;
      this.axisH.follow();
      this.axisV.follow();
    });
  }

  private onContentShift(event: GameEvent<{ h: number; v: number }>): void {
    this.touchScrollH.shift(event.data?.h ?? 0);
    this.touchScrollV.shift(event.data?.v ?? 0);
  }

  /** If the content is still moving, puts it at once to a position within its limits. */
  protected override removedFromStage(): void {
    super.removedFromStage();
    const moving = this.trackers.some((tracker) => tracker.isMoving);
    this.stopAnimation();
    if (moving) for (const { axis } of this.trackers) axis.position = Math.min(Math.max(axis.position, 0), axis.max);
  }
}

registerComponent('Scroller', Scroller);
