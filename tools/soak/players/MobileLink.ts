import { gGameAdp } from '#core/host/ZXGameAdp';
import { testHost } from '#platform/host/testing/TestHost';
import { random } from '#platform/random';
import { MINUTE_MS, SECOND_MS } from '#platform/time/durations';
import { frameLoop } from '#platform/time/FrameLoop';
import type { TestWorld } from '#world/game/testing/TestWorld';

type Range = readonly [least: number, most: number];

const PAUSE_MS: Range = [2 * MINUTE_MS, 5 * MINUTE_MS];
const GAP_MS: Range = [2 * SECOND_MS, 20 * SECOND_MS];
/** How long each frame takes in a bad area, and how long the player is there. */
const LATE_MS: Range = [3 * SECOND_MS, 9.5 * SECOND_MS];
const BAD_AREA_MS = 40 * SECOND_MS;
const AWAY_MS: Range = [20 * SECOND_MS, 10 * MINUTE_MS];
const USUAL_MS = 60;

const between = ([least, most]: Range): number => least + random() * (most - least);

/** The link of a phone on a train. Most of the time it works. */
export class MobileLink {
  /** Until this time nothing gets through. */
  private gapUntil = 0;
  /** Until this time each frame takes `late` milliseconds. */
  private lateUntil = 0;
  private late = 0;
  private next = testHost.time + MINUTE_MS;

  /** `breaks`: whether it also breaks. The client begins to count anew then, so some players should never see that. */
  constructor(
    private readonly world: TestWorld,
    readonly breaks: boolean,
  ) {
    frameLoop.on('animate', () => {
      const { time } = testHost;
      const delay = Math.max(this.gapUntil - time, time < this.lateUntil ? this.late : USUAL_MS);
      for (const line of world.lines) line.delay = delay;
    });
  }

  /** Whether everything arrives in time. */
  get works(): boolean {
    return !this.world.gameLine.isCut && this.hasReception;
  }

  /** Whether a new connection would work. */
  get hasReception(): boolean {
    return testHost.time > Math.max(this.gapUntil, this.lateUntil + this.late);
  }

  /** Lets the next thing happen if it is time. Returns for how long nothing gets through. */
  travel(): number {
    if (testHost.time < this.next) return 0;
    const dice = random();
    if (dice < 0.2) this.leave(dice < 0.1);
    else if (dice < 0.35) [this.late, this.lateUntil] = [between(LATE_MS), testHost.time + BAD_AREA_MS];
    else if (dice < 0.5 && this.breaks) this.world.gameLine[dice < 0.42 ? 'cut' : 'drop']();
    else this.gapUntil = testHost.time + between(GAP_MS);
    this.next = testHost.time + between(PAUSE_MS);
    return Math.max(0, this.gapUntil - testHost.time);
  }

  /** No frame runs while the page is hidden or the phone is locked. The client is only told of the first. */
  private leave(isTold: boolean): void {
    const { mLifeAdp: page } = gGameAdp;
    if (isTold) page.lifecycle_onPause();
    testHost.time += between(AWAY_MS);
    // What has come in the meantime is read in the first frames.
    this.gapUntil = testHost.time + SECOND_MS;
    if (isTold) page.lifecycle_onResume();
  }
}
