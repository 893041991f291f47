import { GetTime } from '../../time/clock';
import { ticker } from '../../time/Ticker';

/** The interface through which a `TouchScroll` moves one axis of a scroller. */
export interface ScrollAxis {
  /** The scroll position. Setting it moves the content. */
  position: number;
  /** The farthest position that leaves no gap behind the content. */
  readonly max: number;
  /** Called when the content has stopped. */
  ended(): void;
}

/** The part of the speed that is left after a millisecond, within the content and beyond its ends. */
const FRICTION = 0.998;
const FRICTION_BEYOND = 0.98;
/** The lowest speed, in pixels per millisecond. Slower content stops. */
const LEAST_SPEED = 0.02;
/** The last milliseconds of a drag, from which the speed of the finger is computed. */
const SPEED_WINDOW = 100;
/** Beyond its ends, the content moves only this part of the finger's way. */
const STRETCH = 0.5;
const RETURN_TIME = 300;

/**
 * Moves the content along one axis with the finger, and lets it go on moving when the finger is lifted. A scroller has one of these for
 * each axis. Subclasses can end the touch differently.
 */
export class TouchScroll {
  /** Whether a finger is on the content. */
  started = false;

  /** The sum of the finger's and the content's position, which is constant during a drag. */
  private grip = 0;
  private samples: { time: number; touch: number }[] = [];
  private speed = 0;
  private slide?: { from: number; to: number; begin: number; time: number };
  private lastTick = 0;
  /** The position to which this object last moved the content. If the present one differs, other code has moved the content since. */
  private written = 0;
  private drawn = 0;

  constructor(readonly axis: ScrollAxis) {}

  get isMoving(): boolean {
    return this.speed !== 0 || !!this.slide;
  }

  /** Called when a finger touches the content at this position of the stage. */
  start(touch: number): void {
    this.stop();
    this.started = true;
    this.samples = [{ time: GetTime(), touch }];
    this.hold(touch);
    this.run();
  }

  /** Called when the finger has moved to this position of the stage. */
  update(touch: number): void {
    if (this.axis.position !== this.written) this.hold(this.samples[this.samples.length - 1]?.touch ?? touch);
    this.samples.push({ time: GetTime(), touch });
    this.move(this.stretched(this.grip - touch));
  }

  /** Called when the finger is lifted. */
  finish(position: number, max: number): void {
    this.letGo();
    const speed = this.fingerSpeed();
    if (position < 0 || position > max || Math.abs(speed) < LEAST_SPEED) this.rest();
    else {
      this.speed = speed;
      this.run();
    }
  }

  /** Scrolls by this many pixels for the mouse wheel. Returns whether the content has moved. */
  turn(distance: number): boolean {
    const { position, max } = this.axis;
    const to = Math.min(Math.max(position + distance, 0), max);
    if (to === position) return false;
    this.stop();
    this.axis.position = to;
    this.axis.ended();
    return true;
  }

  /** Slides the content to a position. */
  throwTo(position: number, time = RETURN_TIME): void {
    this.speed = 0;
    this.slide = { from: this.axis.position, to: position, begin: GetTime(), time };
    this.run();
  }

  /** Stops the content where it is. */
  stop(): void {
    this.letGo();
    this.speed = 0;
    this.slide = undefined;
  }

  /** Called when the content has moved together with its scroll position. A movement in progress continues from the new position. */
  shift(by: number): void {
    this.written += by;
    this.grip += by;
    if (!this.slide) return;
    this.slide.from += by;
    this.slide.to += by;
  }

  /** Ends the touch, after which the content stops moving. */
  protected letGo(): void {
    this.started = false;
    ticker.remove(this.tick, this);
  }

  /** Called when the movement is over. Content beyond its end returns; otherwise the scroll ends. */
  protected rest(): void {
    const { position, max } = this.axis;
    const end = Math.min(Math.max(Math.round(position), 0), max);
    this.stop();
    if (Math.abs(end - position) >= 1) this.throwTo(end);
    else {
      if (end !== position) this.axis.position = end;
      this.axis.ended();
    }
  }

  private run(): void {
    this.written = this.drawn = this.axis.position;
    this.lastTick = GetTime();
    ticker.add(this.tick, this);
  }

  private hold(touch: number): void {
    const { position, max } = this.axis;
    const beyond = Math.min(position, 0) + Math.max(position - max, 0);
    this.grip = touch + position + beyond * (1 / STRETCH - 1);
    this.written = position;
  }

  private stretched(position: number): number {
    const beyond = Math.min(position, 0) + Math.max(position - this.axis.max, 0);
    return position - beyond * (1 - STRETCH);
  }

  private move(position: number): void {
    this.axis.position = position;
    this.written = this.axis.position;
  }

  /** Returns true if the content has moved, so that it is drawn as often as the screen allows. */
  private tick(now: number): boolean {
    const elapsed = now - this.lastTick;
    this.lastTick = now;
    if (!this.started) {
      // If a window has scrolled the content itself, this movement ends.
      if (this.axis.position !== this.written) {
        this.stop();
        this.axis.ended();
      } else if (this.slide) this.slideOn(this.slide, now);
      else this.runOn(elapsed);
    }
    const moved = this.axis.position !== this.drawn;
    this.drawn = this.axis.position;
    return moved;
  }

  private slideOn({ from, to, begin, time }: { from: number; to: number; begin: number; time: number }, now: number): void {
    const left = time > 0 ? Math.max(0, 1 - (now - begin) / time) : 0;
    this.move(left ? to - (to - from) * left ** 3 : to);
    if (!left) this.rest();
  }

  private runOn(elapsed: number): void {
    const { position, max } = this.axis;
    const friction = position < 0 || position > max ? FRICTION_BEYOND : FRICTION;
    const left = friction ** elapsed;
    const way = (this.speed * (left - 1)) / Math.log(friction);
    this.speed *= left;
    this.move(position + way);
    if (Math.abs(this.speed) < LEAST_SPEED) this.rest();
  }

  /** The speed that the finger gives the content, in pixels per millisecond. It is opposite to the finger's. */
  private fingerSpeed(): number {
    const now = GetTime();
    const recent = this.samples.findIndex((sample) => now - sample.time <= SPEED_WINDOW);
    if (recent < 0) return 0;
    // The sample before the last stretch is included, because on a slow device all its moves may come in one frame.
    const first = this.samples[Math.max(0, recent - 1)];
    const last = this.samples[this.samples.length - 1];
    return now > first.time ? (first.touch - last.touch) / (now - first.time) : 0;
  }
}
