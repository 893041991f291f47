import { onReset } from '../reset';
import { GetTime } from './clock';
import { guarded, ticker } from './Ticker';

type Step = () => void;

/** The shortest time between two ticks. Countdowns count them, and must not run twice as fast on a 120 Hz screen. */
const TICK_MS = 1000 / 60;

/**
 * Runs the work of each frame in order. Each tick moves the animations and then calls the ticker's callbacks, which read the new positions.
 * At the frame rate, postponed calls, the layout, the drawing, the enter-frame events and the cleaning up follow.
 */
class FrameLoop {
  frameRate = 30;
  paused = false;
  private readonly steps: Record<'animate' | 'layout' | 'draw' | 'enterFrame' | 'cleanUp', Step[]> = {
    animate: [],
    layout: [],
    draw: [],
    enterFrame: [],
    cleanUp: [],
  };
  private tickDue = Number.NEGATIVE_INFINITY;
  private lastDraw = Number.NEGATIVE_INFINITY;

  /** Adds work to one phase of the frame. Returns a function that removes it. */
  on(stretch: keyof FrameLoop['steps'], step: Step): () => void {
    this.steps[stretch].push(step);
    return () => {
      const at = this.steps[stretch].indexOf(step);
      if (at >= 0) this.steps[stretch].splice(at, 1);
    };
  }

  /** The host calls this whenever it can draw. */
  step(): void {
    if (this.paused) return;
    const now = GetTime();
    // Browsers sometimes call up to two milliseconds early. Skipping such a call would halve the rate.
    if (now < this.tickDue - 2) return;
    // The next tick is counted from when this one was due, because a 90 Hz screen would otherwise get only 45 ticks. Ticks that a long
    // pause missed are dropped.
    this.tickDue = Math.max(this.tickDue + TICK_MS, now + TICK_MS / 4);
    for (const step of this.steps.animate) guarded('animate', step);
    const wanted = ticker.tick(now);
    if (wanted || now - this.lastDraw >= 1000 / this.frameRate - TICK_MS / 2) this.frame(now);
  }

  /** How long the present frame has taken so far, in milliseconds. */
  get elapsed(): number {
    return GetTime() - this.lastDraw;
  }

  /** Makes the next call of `step` tick and draw, even if the last tick was only a moment ago. */
  drawSoon(): void {
    this.tickDue = this.lastDraw = Number.NEGATIVE_INFINITY;
  }

  private frame(now: number): void {
    this.lastDraw = now;
    ticker.runLater();
    for (const stretch of ['layout', 'draw', 'enterFrame', 'cleanUp'] as const)
      for (const step of [...this.steps[stretch]]) guarded(stretch, step);
  }

  restart(): void {
    this.drawSoon();
    this.paused = false;
    this.frameRate = 30;
  }
}

export const frameLoop = new FrameLoop();

onReset(() => frameLoop.restart());
