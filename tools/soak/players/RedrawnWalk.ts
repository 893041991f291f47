import { redrawWindow } from '#game/ui/redraws';
import type { Path } from '#world/game/testing/paths';
import type { Road } from '#world/game/testing/walk';
import { allOpen, type Differences, differences, nameOf } from '../shared/looks';
import { bringNews } from './bringNews';
import { type Deed, RoadWalk, screenNow } from './RoadWalk';
import { Scrolled } from './Scrolled';

/** These only present something. A redraw begins that anew, or ends it. */
const PRESENTATIONS = ['WndAct_LuckyBoxGet', 'WndActWishLotteryTen', 'WndFamilyKingMain', 'WndFormSkillComb'];
const CALM_MS = 2000;
const DRAWN_MS = 500;
const SCROLLED_MS = 100;

/** What looks different in a window, soon after a tap. */
export interface Change {
  readonly path: Path;
  readonly window: string;
  readonly differences: Differences;
}

const GONE: Differences = new Map([['gone', 'it is gone']]);

/**
 * Some time after each tap, when the player has also scrolled all lists, all open windows draw themselves once more, as they do at midnight,
 * and the servers bring news. Without `redraws` the windows are only watched.
 */
export class RedrawnWalk extends RoadWalk {
  /** What has changed then, by the number of the tap and the name of the window. */
  readonly changes = new Map<string, Change>();

  constructor(
    road: Road,
    private readonly redraws: boolean,
  ) {
    super(road);
  }

  protected async act(n: number, { path, run }: Deed): Promise<void> {
    await run();
    await this.player.wait(CALM_MS);
    const scrolled = new Scrolled();
    await this.player.wait(SCROLLED_MS);
    const before = screenNow();
    if (this.redraws) {
      const windows = allOpen().filter((host) => !PRESENTATIONS.includes(nameOf(host)));
      for (const host of windows) redrawWindow(host);
      bringNews(this.player, windows);
    }
    await this.player.wait(DRAWN_MS);
    const moved = scrolled.takeMoved();
    await this.player.wait(SCROLLED_MS);
    const after = screenNow();
    scrolled.end();
    await this.player.wait(SCROLLED_MS);
    for (const [window, look] of before) {
      const now = after.get(window);
      const changed = new Map(now ? differences(now, look) : GONE);
      const list = moved.get(window);
      if (now && list) changed.set(`${list} scrolled`, `${list} has scrolled by itself`);
      if (changed.size) this.changes.set(`${n} ${window}`, { path, window, differences: changed });
    }
  }
}
