import { strGet } from '#core/base/strings';
import type { UISkinBase } from '#core/window/UISkinBase';
import { testHost } from '#platform/host/testing/TestHost';
import { aimAt, endsAt, type Spot } from '#world/game/testing/aim';
import { follow } from '#world/game/testing/paths';
import { isMask, openWindows, stage, windowOf } from '#world/game/testing/screen';
import type { Road } from '#world/game/testing/walk';
import { differences } from '../shared/looks';
import type { DealTap } from './DealWalk';
import { lateFiles } from './lateFiles';
import { canTap, type Deed, Enough, RoadWalk, type Screen, screenNow, windowNames } from './RoadWalk';
import { type Deal, watchDeals } from './watchDeals';

const [ANSWER_MS, FILE_MS] = [1000, 2000];
const TAPS_EVERY_MS = 150;
/** The time in which a player notices that something has answered him, and stops. */
const NOTICES_MS = 500;
const LONGEST_MS = 12_000;
const PATIENCE_MS = 15_000;
const READS_MS = 1000;
const MOST_COVERS = 5;
/** "One moment...", which tells nothing of the result. */
const ONE_MOMENT = 42;

/**
 * How somebody taps. With one thumb, or with two in turn at the two ends of the button, he goes on until something has answered him, and a
 * little longer; the line and the files are slow then. Or he presses with both thumbs together, and lifts the second one when the answer to
 * the first is already there.
 */
export const WAYS = ['one thumb', 'two thumbs', 'two thumbs together'] as const;

/** Taps in one of these ways at one step of a road. If a window covers the spot by then, he reads it and closes it by a double tap there. */
export class EagerWalk extends RoadWalk {
  readonly deals: Deal[] = [];
  /** What the second half of the double tap has brought. */
  readonly blindDeals: Deal[] = [];
  private files?: ReturnType<typeof lateFiles>;

  constructor(
    road: Road,
    private readonly chosen: number,
    private readonly plain: DealTap,
    private readonly way: (typeof WAYS)[number],
  ) {
    super(road);
  }

  protected async act(n: number, { path, run }: Deed): Promise<void> {
    if (!n) this.atEnd((this.files = lateFiles()).leave);
    if (n !== this.chosen) return run();
    const { player } = this;
    for (let waited = 0; waited < PATIENCE_MS && !canTap(path); waited += TAPS_EVERY_MS) await player.wait(TAPS_EVERY_MS);
    // By then it stands still.
    await player.wait(NOTICES_MS);
    if (!canTap(path)) throw new Enough();
    const spot = aimAt(follow(path));
    const ends = this.way === 'one thumb' ? [spot] : endsAt(spot);
    const leave = watchDeals(player, (deal) => this.deals.push(deal));
    this.atEnd(leave);
    const known = openWindows();
    if (this.way === 'two thumbs together') await this.tap(...ends);
    else await this.goOnTapping(ends);
    await player.wait(ANSWER_MS);
    leave();
    player.world.gameLine.delay = 0;
    await this.closeCovers(spot, known);
    throw new Enough();
  }

  private async goOnTapping(ends: readonly Spot[]): Promise<void> {
    const { player } = this;
    this.files?.delay(FILE_MS);
    player.world.gameLine.delay = ANSWER_MS / 2;
    player.tips();
    const before = screenNow();
    const end = testHost.time + LONGEST_MS;
    for (let stopsAt = end, taps = 0; testHost.time < stopsAt; taps++) {
      await this.tap(ends[taps % ends.length]);
      if (stopsAt === end && this.isAnswered(before)) stopsAt = testHost.time + NOTICES_MS;
    }
  }

  private async tap(...thumbs: Spot[]): Promise<void> {
    const { touch } = stage();
    for (const [id, { x, y }] of thumbs.entries()) touch.begin(x, y, id);
    for (const [id, { x, y }] of thumbs.entries()) {
      touch.end(x, y, id);
      await this.player.wait(TAPS_EVERY_MS);
    }
  }

  /** Reads one window after the other that covers the spot, and closes it there. The tap that uncovers the spot is a double tap. */
  private async closeCovers(spot: Spot, known: readonly UISkinBase[]): Promise<void> {
    const isCovered = () => {
      const host = windowOf(stage().hitTest(spot.x, spot.y) ?? stage());
      return !!host && (isMask(host) || !known.includes(host));
    };
    for (let left = MOST_COVERS; left && isCovered(); left--) {
      await this.player.wait(READS_MS);
      await this.tap(spot);
      if (isCovered()) continue;
      this.atEnd(watchDeals(this.player, (deal) => this.blindDeals.push(deal)));
      await this.tap(spot);
      await this.player.wait(ANSWER_MS);
      return;
    }
  }

  /** Whether a window has opened or closed. If the result shows in no window of its own, any other change will do. */
  private isAnswered(before: Screen): boolean {
    const names = windowNames();
    if (names.length !== before.size || names.some((name) => !before.has(name))) return true;
    if (this.plain.answers.size) return false;
    const isTold = this.player.tips().some((tip) => tip !== strGet(ONE_MOMENT));
    return isTold || [...screenNow()].some(([name, look]) => differences(look, before.get(name)).size);
  }
}
