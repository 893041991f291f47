import { onReset } from '../reset';
import { GetTime } from './clock';
import { guarded, ticker } from './Ticker';

type Step = () => void;

/** Callbacks come at most this often: countdowns count them, and must not run double on a 120 Hz screen. */
const TICK_MS = 1000 / 60;

/**
 * The order of a frame: animations move on; ticker callbacks, which read where those stand; then, at the frame rate,
 * the calls put off, the layout, the drawing, the enter-frame events and last whatever cleans up behind them.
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

  /** Adds work to one stretch of the frame; returns what takes it out again. */
  on(stretch: keyof FrameLoop['steps'], step: Step): () => void {
    this.steps[stretch].push(step);
    return () => {
      const at = this.steps[stretch].indexOf(step);
      if (at >= 0) this.steps[stretch].splice(at, 1);
    };
  }

  /** To be called as often as the host draws. */
  step(): void {
    if (this.paused) return;
    const now = GetTime();
    // Two milliseconds of slack: browsers call a little early now and then, and a skipped call would halve the rate.
    if (now < this.tickDue - 2) return;
    // Counted from when it was due, not from when it came: or a screen of 90 Hz would get 45 ticks. What a long pause missed is let go.
    this.tickDue = Math.max(this.tickDue + TICK_MS, now + TICK_MS / 4);
    for (const step of this.steps.animate) guarded('animate', step);
    const wanted = ticker.tick(now);
    if (wanted || now - this.lastDraw >= 1000 / this.frameRate - TICK_MS / 2) this.frame(now);
  }

  /** The next step ticks and draws, however short a time ago the last one did. */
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
