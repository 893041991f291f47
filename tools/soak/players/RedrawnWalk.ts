import { redrawWindow } from '#game/ui/redraws';
import type { Path } from '#world/game/testing/paths';
import type { Road } from '#world/game/testing/walk';
import { allOpen, type Differences, differences, nameOf } from '../shared/looks';
import { type Deed, RoadWalk, screenNow } from './RoadWalk';

/** These only present something. A redraw begins that anew, or ends it. */
const PRESENTATIONS = ['WndAct_LuckyBoxGet', 'WndActWishLotteryTen', 'WndFamilyKingMain', 'WndFormSkillComb'];
const CALM_MS = 2000;
const DRAWN_MS = 500;

/** What looks different in a window, soon after a tap. */
export interface Change {
  readonly path: Path;
  readonly window: string;
  readonly differences: Differences;
}

const GONE: Differences = new Map([['gone', 'it is gone']]);

/** Some time after each tap, all open windows draw themselves once more, as they do at midnight. Without `redraws` they are only watched. */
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
    const before = screenNow();
    if (this.redraws) redrawAll();
    await this.player.wait(DRAWN_MS);
    const after = screenNow();
    for (const [window, look] of before) {
      const now = after.get(window);
      const changed = now ? differences(now, look) : GONE;
      if (changed.size) this.changes.set(`${n} ${window}`, { path, window, differences: changed });
    }
  }
}

function redrawAll(): void {
  for (const host of allOpen()) if (!PRESENTATIONS.includes(nameOf(host))) redrawWindow(host);
}
