/** An animation that has not moved for this time will not end by itself: its pictures are missing, or it is not shown. */
const STUCK_MS = 2000;

/** Checks whether an animation moves on, so that nobody waits for its end for ever. */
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
