import { reportFailure } from '../log';
import { onReset } from '../reset';
import { GetTime } from '../time/clock';
import { frameLoop } from '../time/FrameLoop';

/** An object that is animated while it is on the stage. */
export interface Animated {
  /** Moves the animation on. It runs before all other work of the tick, so that frame numbers and bones are up to date for everybody. */
  advance(ms: number): void;
  /** Updates what is visible. It runs with the layout, before the frame is drawn. */
  show?(): void;
}

/** The longest time that one step counts. So after a pause of the host, animations continue almost where they stopped. */
const LONGEST_STEP_MS = 1000;

/** Advances all animations of the client. */
class AnimationClock {
  /** An animation that is removed leaves `undefined` in its place until the next step. */
  private running: (Animated | undefined)[] = [];
  private gaps = 0;
  private lastTime = 0;

  /** An animation that is added during a step moves for the first time in the next one. */
  add(animated: Animated): void {
    if (!this.running.includes(animated)) this.running.push(animated);
  }

  remove(animated: Animated): void {
    const at = this.running.indexOf(animated);
    if (at < 0) return;
    this.running[at] = undefined;
    this.gaps++;
  }

  get size(): number {
    return this.running.length - this.gaps;
  }

  step(): void {
    const now = GetTime();
    const ms = Math.min(Math.max(0, now - this.lastTime), LONGEST_STEP_MS);
    this.lastTime = now;
    if (this.gaps) this.running = this.running.filter((animated) => animated !== undefined);
    this.gaps = 0;
    const count = this.running.length;
    for (let i = 0; i < count; i++)
      try {
        this.running[i]?.advance(ms);
      } catch (error) {
        reportFailure('animation', error);
      }
  }

  show(): void {
    for (let i = 0; i < this.running.length; i++)
      try {
        this.running[i]?.show?.();
      } catch (error) {
        reportFailure('animation', error);
      }
  }

  clear(): void {
    this.running = [];
    this.gaps = 0;
    this.lastTime = 0;
  }
}

export const animationClock = new AnimationClock();

frameLoop.on('animate', () => animationClock.step());
frameLoop.on('layout', () => animationClock.show());
onReset(() => animationClock.clear());
