import { type HostClock, host } from '#platform/host/Host';

/**
 * The clock of the gallery, as fast or as slow as one likes. It never goes back, so it stays in force once it has been used.
 * While it stands still, nothing that is drawn moves: controls for it have to be the page's own.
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

  /** 1 is as ever, 0 stands still. */
  get rate(): number {
    return this.factor;
  }
  set rate(rate: number) {
    this.install();
    this.now();
    this.factor = rate;
  }

  /** Moves on at once, to look at the next picture. */
  skip(ms: number): void {
    this.install();
    this.now();
    this.shown += ms;
  }
}

export const timeLens = new TimeLens();
