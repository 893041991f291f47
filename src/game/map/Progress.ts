/** An animation that stands still for so long will not end by itself: its pictures are missing, or nobody sees it. */
const STUCK_MS = 2000;

/** Watches whether an animation gets on, for who waits for its end and must not wait for ever. */
export class Progress {
  private frame = 0;
  private ms = 0;

  restart(): void {
    this.ms = 0;
  }

  /** Returns whether the animation is stuck. */
  step(frame: number, dt: number): boolean {
    this.ms = frame === this.frame ? this.ms + dt : 0;
    this.frame = frame;
    return this.ms > STUCK_MS;
  }
}
