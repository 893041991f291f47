/** One shake of the screen. */
export class CameraShakeInfo {
  /** Milliseconds that it has lasted. */
  CameraShakePassT = 0;

  constructor(
    /** How far it moves the screen, in pixels. */
    readonly CameraShakeX: number,
    readonly CameraShakeY: number,
    /** Milliseconds from one end to the other and back. */
    readonly CameraShakeT: number,
    /** Milliseconds that it lasts. */
    readonly CameraShakeShowT: number,
  ) {}

  /** Moves on. Returns the current offset as a part of the reach, or undefined when the shake is over. */
  step(ms: number): number | undefined {
    if (this.CameraShakePassT >= this.CameraShakeShowT) return undefined;
    this.CameraShakePassT = Math.min(this.CameraShakePassT + ms, this.CameraShakeShowT);
    return Math.sin(((this.CameraShakePassT % this.CameraShakeT) / this.CameraShakeT) * 2 * Math.PI);
  }
}
