import { report } from '../log';
import { onReset } from '../reset';
import { GetTime } from '../time/clock';
import { frameLoop } from '../time/FrameLoop';

/** Something that moves on with time while it is on the stage. */
export interface Animated {
  /** Called before anybody else's work of the tick, so that who reads a frame number or a bone finds the present one. */
  advance(ms: number): void;
  /** Called before the drawing: brings what is seen in line. */
  show?(): void;
}

/** After a pause of the host, animations go on nearly where they stood instead of rushing to their end. */
const LONGEST_STEP_MS = 1000;

/** Moves all animations of the client on. */
class AnimationClock {
  /** A gap is left by who goes during a step. */
  private running: (Animated | undefined)[] = [];
  private gaps = 0;
  private lastTime = 0;

  /** Who is added during a step waits for the next one. */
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
        this.complain(error);
      }
  }

  show(): void {
    for (let i = 0; i < this.running.length; i++)
      try {
        this.running[i]?.show?.();
      } catch (error) {
        this.complain(error);
      }
  }

  private complain(error: unknown): void {
    report('error', `animation: ${error instanceof Error ? (error.stack ?? error.message) : String(error)}`);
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
