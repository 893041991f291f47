import { type HostClock, host } from '#platform/host/Host';

/**
 * A clock for the gallery that can run faster or slower. A clock must never go back, so this one stays in use after its first use. While it
 * is stopped, nothing on the stage moves, so its controls must be elements of the page.
 */
class TimeLens implements HostClock {
  private clock?: HostClock;
  private real = 0;
  private shown = 0;
  private factor = 1;

  private install(): void {
    if (this.clock) return;
    this.clock = host.clock;
    this.real = this.shown = this.clock.now();
    host.clock = this;
  }

  now(): number {
    const now = this.clock?.now() ?? 0;
    this.shown += (now - this.real) * this.factor;
    this.real = now;
    return this.shown;
  }

  wall(): number {
    return this.clock?.wall() ?? 0;
  }

  /** The speed of time: 1 is normal, and 0 stops it. */
  get rate(): number {
    return this.factor;
  }
  set rate(rate: number) {
    this.install();
    this.now();
    this.factor = rate;
  }

  /** Advances the time at once, to show the next picture. */
  skip(ms: number): void {
    this.install();
    this.now();
    this.shown += ms;
  }
}

export const timeLens = new TimeLens();
