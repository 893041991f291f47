import { UIEvent } from '#core/window/UIEvent';
import { UIMgr } from '#core/window/UIMgr';
import type { Path } from '#world/game/testing/paths';
import { type Deed, RoadWalk, windowNames } from './RoadWalk';
import { type Deal, watchDeals } from './watchDeals';

/** These may come after any tap, and answer none. */
const OFFERS = ['WndLimitedTimeBreach', 'WndPassMapGift', 'WndSurprisedGift'];

export interface DealTap {
  readonly path: Path;
  readonly deals: Deal[];
  /** The windows that have answered the tap. */
  readonly answers: Set<string>;
}

/** Walks a road as it is, and notes what each tap buys, and which windows it opens, even if they come late. */
export class DealWalk extends RoadWalk {
  readonly taps: DealTap[] = [];
  /** The tap whose answers may still come. */
  private last?: DealTap;
  private before: readonly string[] = [];

  protected async act(n: number, { path, run }: Deed): Promise<void> {
    if (!n) this.watchAll();
    this.before = windowNames();
    this.taps[n] = this.last = { path, deals: [], answers: new Set() };
    await run();
  }

  private watchAll(): void {
    const { player } = this;
    this.atEnd(watchDeals(player, (deal) => this.last?.deals.push(deal)));
    UIMgr.Ins.AddListener(UIEvent.ON_SHOW_WINDOW, () => {
      const known = [...this.before, ...OFFERS];
      for (const name of windowNames()) if (!known.includes(name)) this.last?.answers.add(name);
    });
    // What comes after the next login answers no tap.
    const { relogin } = player;
    player.relogin = (away) => {
      this.last = undefined;
      return relogin.call(player, away);
    };
  }
}
