import { type ScrollAxis, TouchScroll } from '#platform/ui/scroll/TouchScroll';
import type { StepScroller } from './StepScroller';

/** After a touch, scrolls to a multiple of the scroller's step, independently of the finger's speed. */
export class StepTouchScroll extends TouchScroll {
  private startScroll = 0;

  constructor(
    private readonly stepScroller: StepScroller,
    axis: ScrollAxis,
  ) {
    super(axis);
  }

  override start(touch: number): void {
    super.start(touch);
    this.startScroll = this.axis.position;
  }

  /** The position after a drag. A long drag leads to the next step in its direction, a short one back to the start. */
  getNearestPos(position: number, max: number): number {
    const { step, scrollStartLength } = this.stepScroller;
    const way = position - this.startScroll;
    if (Math.abs(way) < scrollStartLength) return this.startScroll - (this.startScroll % step);
    const beyond = position % step;
    // For a drag backwards, the step below the position is already the next one.
    const steps = way > 0 ? 1 : beyond > 0 ? 0 : -1;
    return Math.min(Math.max(position - beyond + steps * step, 0), max);
  }

  override finish(position: number, max: number): void {
    this.letGo();
    const target = this.getNearestPos(position, max);
    if (target === this.axis.position) this.rest();
    else this.throwTo(target, this.stepScroller.scrollDuration);
  }

  /** The mouse wheel scrolls from step to step. */
  override turn(distance: number): boolean {
    const { position, max } = this.axis;
    const { step, scrollDuration } = this.stepScroller;
    const next = distance > 0 ? Math.floor(position / step) + 1 : Math.ceil(position / step) - 1;
    const to = Math.min(Math.max(next * step, 0), max);
    if (this.isMoving) return true;
    if (to === position) return false;
    this.throwTo(to, scrollDuration);
    return true;
  }
}
