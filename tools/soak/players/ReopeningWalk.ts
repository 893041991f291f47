import { UIMgr } from '#core/window/UIMgr';
import type { UISkinBase } from '#core/window/UISkinBase';
import { DataGroup } from '#platform/ui/list/DataGroup';
import { freeSpotOfMask } from '#world/game/testing/aim';
import { CLOSERS } from '#world/game/testing/Gamer';
import { shownIn } from '#world/game/testing/screen';
import { distance, type Look, lookOf, nameOf } from '../shared/looks';
import { passQuickly } from '../shared/passQuickly';
import { canTap, type Deed, hosts, RoadWalk, type Screen, windowNames } from './RoadWalk';
import { turnTo } from './turnTo';

const SETTLED_MS = 1500;
const OPENING_MS = 2000;
const DRAWN_MS = 100;
const MOST_WINDOWS = 20;
const MAIN_SCREEN = 'WndBattle';
/** It belongs to whatever window is below it, so no tap opens it. */
const TOP_BAR = 'WndTop2';

/** A tap that has opened a window. */
interface Opening {
  readonly n: number;
  readonly deed: Deed;
  /** The window in which it was. */
  readonly from?: string;
}

/** A walk on which the player can open his windows anew, by the taps that have led to them. */
export abstract class ReopeningWalk extends RoadWalk {
  private readonly openings = new Map<string, Opening>();
  /** What he has chosen in a window since it has opened. */
  private readonly choices = new Map<string, Deed[]>();
  /** The windows to which he has gone back. They show nothing but what the same taps lead to, so he need not look for anything else. */
  private repeated?: readonly string[];
  /** How far the lists of each window were scrolled. */
  private readonly scrolled = new Map<string, readonly Pick<DataGroup, 'scrollH' | 'scrollV'>[]>();

  /**
   * Call this before tap number `n`. The returned function remembers the tap as one that can be repeated, and returns the windows that it has
   * opened.
   */
  protected watchTap(n: number, deed: Deed): () => string[] {
    const { player, tips } = this;
    const [before, told] = [player.windows, tips.length];
    const [front] = windowNames();
    return () => {
      const [place] = deed.path;
      const from = before.find((name) => name === place) ?? front;
      const now = player.windows;
      // The buttons of the main screen turn the pages of the windows that they open.
      const opened = now.filter((name) => name !== MAIN_SCREEN && name !== TOP_BAR && (place === MAIN_SCREEN || !before.includes(name)));
      for (const name of opened) {
        this.openings.set(name, { n, deed, from });
        this.choices.delete(name);
      }
      // A tip answers taps that are refused.
      const isChoice = !opened.length && now.join() === before.join() && tips.length === told;
      if (from && isChoice) this.choices.set(from, [...(this.choices.get(from) ?? []), deed]);
      return opened;
    };
  }

  /** Those of the windows that he can open anew. */
  protected reachable(names: readonly string[]): string[] {
    return names.filter((name) => this.openings.has(name));
  }

  /**
   * Opens the topmost of these windows that he can reach, and with it those behind it, and chooses there what he has chosen before. Returns
   * whether he can reach any.
   */
  protected async goBackTo(names: readonly string[]): Promise<boolean> {
    this.repeated = names;
    const front = await this.reachFirst(names);
    if (front) await this.repeatChoices(front);
    return !!front;
  }

  /** Opens these windows in the same way, and returns what they show, like `lookAtEach`. */
  protected async openAnew(shown: Screen): Promise<Screen> {
    // Some of them may have closed since. They are a part of the way.
    await this.reachFirst(this.repeated ?? shown.keys());
    return this.lookAtEach(shown);
  }

  /** The same after a new login. */
  protected async openAfterLogin(shown: Screen): Promise<Screen> {
    await this.logInAnew();
    return this.openAnew(shown);
  }

  protected async logInAnew(): Promise<void> {
    const { player } = this;
    await player.relogin();
    await passQuickly(player, SETTLED_MS);
    // The game may ask him to empty his treasure chest.
    while (player.world.shows === 'question') await player.decline();
    UIMgr.Ins.CloseAllWindow();
  }

  /** Closes one window after the other, and looks at each when it is in front. He first turns it to what it has `shown` before. */
  protected async lookAtEach(shown?: Screen): Promise<Screen> {
    const { player } = this;
    const screen = new Map<string, Look>();
    for (let closed = 0; player.popups.length && closed < MOST_WINDOWS; closed++) {
      await passQuickly(player, SETTLED_MS);
      const [host] = hosts();
      const wanted = host && shown?.get(nameOf(host));
      if (host && !screen.has(nameOf(host))) screen.set(nameOf(host), await (wanted ? this.turnBack(host, wanted) : this.look(host)));
      if (host && this.hasWayOut(host)) UIMgr.Ins.CloseWindow(host.ID);
      else UIMgr.Ins.CloseAllWindow();
    }
    return screen;
  }

  /** Whether a window can be closed alone. A hub has no way out of its own: it closes together with its page. */
  private hasWayOut(host: UISkinBase): boolean {
    return CLOSERS.some((part) => this.player.shows(nameOf(host), part)) || !!freeSpotOfMask();
  }

  /** Looks at a window. Its lists are scrolled to where they were when he looked at it for the first time. */
  private async look(host: UISkinBase): Promise<Look> {
    const lists = shownIn(host).filter((object) => object instanceof DataGroup);
    const places = this.scrolled.get(nameOf(host)) ?? lists.map(({ scrollH, scrollV }) => ({ scrollH, scrollV }));
    this.scrolled.set(nameOf(host), places);
    for (const [n, place] of places.entries()) Object.assign(lists[n] ?? {}, place);
    await this.player.wait(DRAWN_MS);
    return lookOf(host);
  }

  /** Repeats what he has chosen in a window before. If that has another effect by now, he looks for what the window has shown. */
  private async turnBack(host: UISkinBase, wanted: Look): Promise<Look> {
    const { player } = this;
    const reopen = async () => {
      UIMgr.Ins.CloseWindow(host.ID);
      await passQuickly(player, SETTLED_MS);
      return this.reach(nameOf(host));
    };
    if (!distance(wanted, await this.look(host))) return wanted;
    await this.repeatChoices(nameOf(host));
    const repeated = await this.look(host);
    if (!distance(wanted, repeated) || this.repeated || !(await reopen())) return repeated;
    const found = await turnTo(player, host, wanted, { lookAgain: () => this.look(host), reopen });
    return distance(wanted, found) < distance(wanted, repeated) ? found : repeated;
  }

  private async reachFirst(names: Iterable<string>): Promise<string | undefined> {
    for (const name of names) if (await this.reach(name)) return name;
    return undefined;
  }

  /** Opens a window as it was opened before tap number `before`, if need be from another one. Returns whether that succeeds. */
  private async reach(name: string, before = Number.POSITIVE_INFINITY): Promise<boolean> {
    const opening = this.openings.get(name);
    if (!opening || opening.n >= before) return false;
    const { n, deed, from } = opening;
    if (!canTap(deed.path) && from && (await this.reach(from, n))) await this.repeatChoices(from);
    // Some windows open by themselves, with something else in front.
    if (this.player.windows.includes(name) || !(await this.repeat(deed))) return false;
    return this.player.windows.includes(name);
  }

  private async repeatChoices(name: string): Promise<void> {
    for (const choice of this.choices.get(name) ?? []) await this.repeat(choice);
  }

  private async repeat({ path, run }: Deed): Promise<boolean> {
    try {
      await this.player.until(() => canTap(path), OPENING_MS);
      await run();
      return true;
    } catch {
      // By now it is gone, or something else covers it.
      return false;
    }
  }
}
