import { GetTime } from '../../time/clock';
import { ticker } from '../../time/Ticker';

/** One axis of a scroller, as the tracker of that axis sees it. */
export interface ScrollAxis {
  /** Where the content is scrolled to. Writing it moves the content. */
  position: number;
  /** The farthest position that leaves no gap behind the content. */
  readonly max: number;
  /** To be called when the content has come to rest. */
  ended(): void;
}

/** What is left of the speed after a millisecond, within the content and beyond its ends. */
const FRICTION = 0.998;
const FRICTION_BEYOND = 0.98;
/** Pixels a millisecond: slower is standing still. */
const LEAST_SPEED = 0.02;
/** Only the last stretch of a drag tells how fast the finger was. */
const SPEED_WINDOW = 100;
/** Beyond its ends the content follows the finger half as far. */
const STRETCH = 0.5;
const RETURN_TIME = 300;

/**
 * Follows the finger on one axis and lets the content run on when it is lifted. A scroller has one for each axis; a
 * subclass may end the touch in another way.
 */
export class TouchScroll {
  /** A finger is on the content. */
  started = false;

  /** Finger and content position together stay the same during a drag. */
  private grip = 0;
  private samples: { time: number; touch: number }[] = [];
  private speed = 0;
  private slide?: { from: number; to: number; begin: number; time: number };
  private lastTick = 0;
  /** Where this tracker has moved the content to; it stands elsewhere when somebody else has moved it since. */
  private written = 0;
  private drawn = 0;

  constructor(readonly axis: ScrollAxis) {}

  get isMoving(): boolean {
    return this.speed !== 0 || !!this.slide;
  }

  /** Called when the finger is put on the content at this place of the stage. */
  start(touch: number): void {
    this.stop();
    this.started = true;
    this.samples = [{ time: GetTime(), touch }];
    this.hold(touch);
    this.run();
  }

  /** Called when the finger has moved to this place of the stage. */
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

  /** The mouse wheel was turned by this many pixels; returns whether that moves the content. */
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

  /** The content stays where it is. */
  stop(): void {
    this.letGo();
    this.speed = 0;
    this.slide = undefined;
  }

  /** The content was moved together with its scroll position: what is under way goes on from there. */
  shift(by: number): void {
    this.written += by;
    this.grip += by;
    if (!this.slide) return;
    this.slide.from += by;
    this.slide.to += by;
  }

  /** Ends the touch without moving the content on. */
  protected letGo(): void {
    this.started = false;
    ticker.remove(this.tick, this);
  }

  /** Everything has run out: content pulled beyond its end goes back, else this is the end. */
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

  /** Returns whether to draw at once: a moving list is drawn as often as the screen allows. */
  private tick(now: number): boolean {
    const elapsed = now - this.lastTick;
    this.lastTick = now;
    if (!this.started) {
      // A window that scrolls the content itself has the last word.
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

  /** Of the content, in pixels a millisecond: opposite to the finger. */
  private fingerSpeed(): number {
    const now = GetTime();
    const recent = this.samples.findIndex((sample) => now - sample.time <= SPEED_WINDOW);
    if (recent < 0) return 0;
    // From the sample before: on a slow device all moves of the last stretch may come in one frame.
    const first = this.samples[Math.max(0, recent - 1)];
    const last = this.samples[this.samples.length - 1];
    return now > first.time ? (first.touch - last.touch) / (now - first.time) : 0;
  }
}
