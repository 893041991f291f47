import { UIMgr } from '#core/window/UIMgr';
import type { UISkinBase } from '#core/window/UISkinBase';
import { BtlTypeMgr } from '#game/battle/flow/BtlTypeMgr';
import { RequestGuard } from '#game/msg/RequestGuard';
import { DataGroup } from '#platform/ui/list/DataGroup';
import { Session } from '#world/game/Session';
import { pathText } from '#world/game/testing/paths';
import type { RawClient } from '#world/game/testing/RawClient';
import { shownIn } from '#world/game/testing/screen';
import type { Road } from '#world/game/testing/walk';
import { gainsBetween } from '../shared/goods';
import { type Differences, differences, distance, type Look, lookOf, nameOf } from '../shared/looks';
import { passQuickly } from '../shared/passQuickly';
import { requestIn } from '../shared/requests';
import { canTap, type Deed, Enough, hosts, RoadWalk, type Screen, screenNow, windowNames } from './RoadWalk';
import { turnTo } from './turnTo';

/** So long the light runs that draws a new camp. */
const RESULT_MS = 6000;
const SETTLED_MS = 1500;
const HEARD_MS = 500;
const OPENING_MS = 2000;
const DRAWN_MS = 100;
const MOST_WINDOWS = 20;
const MAIN_SCREEN = 'WndBattle';
/** It belongs to whatever window is below it, so no tap opens it. */
const TOP_BAR = 'WndTop2';
/** These taps lead back to where he was. */
const WAYS_BACK = /^Wnd(BattleRes|VideoRes|ReconnectConfirm) /;
/** These requests change nothing. */
const ASKS = /Query|Log|List|Info|RefreshTarget/;
/** These change something, but no guard sends them. */
const DEEDS = /CreateQueryOrder|CreatePKReq|Create_BattleReq/;
const MATE = 'mate';

/** By what the windows may have become old: what has happened on the road, the same done by another player, or a battle whose link broke. */
export type Cause = 'road' | 'mate' | 'lost battle';

/** A moment at which the open windows are compared with themselves opened anew. */
export interface Moment {
  readonly cause: Cause;
  /** The number of the next tap; after a lost battle, that of the tap that has begun it. */
  readonly n: number;
  /** What has changed, and the windows that were open. */
  readonly change: string;
}

export interface StaleWindow {
  readonly name: string;
  /** What has happened since it was opened. */
  readonly since: string;
  readonly differences: Differences;
}

/** A tap that has opened a window and changed nothing. */
interface Opening {
  readonly n: number;
  /** How much had happened on the road by then. */
  readonly known: number;
  readonly deed: Deed;
  /** The window in which it was. */
  readonly from?: string;
}

/** Something that has changed. If the player has sent a request for it, another one can do the same. */
interface News {
  readonly name: string;
  readonly frame?: Uint8Array;
}

/**
 * Without `chosen`, notes the moments at which windows are open and something has changed. Otherwise the player stops at that moment, and opens
 * the windows anew, by the taps that have led to them. He does so once more after a new login.
 */
export class StaleWalk extends RoadWalk {
  readonly moments: Moment[] = [];
  /** The windows that say what is no longer true. */
  readonly stale: StaleWindow[] = [];
  /** The windows that have been opened anew. */
  readonly reopened: string[] = [];
  private readonly openings = new Map<string, Opening>();
  /** What he has chosen in a window since it has opened. */
  private readonly choices = new Map<string, Deed[]>();
  /** Everything that has changed on the road, and how much of it he has already looked into. */
  private readonly news: News[] = [];
  private examined = 0;
  private isReopening = false;
  /** How far the lists of each window were scrolled. */
  private readonly scrolled = new Map<string, readonly Pick<DataGroup, 'scrollH' | 'scrollV'>[]>();

  constructor(
    road: Road,
    private readonly chosen?: Moment,
    private readonly company: { mate?: RawClient } = {},
  ) {
    super(chosen?.cause === 'mate' ? withMate(road, company) : road);
    this.noteNews();
  }

  protected async act(n: number, deed: Deed): Promise<void> {
    if (this.isReopening) return deed.run();
    await this.stopBefore(n);
    const { player, tips } = this;
    const [before, known, told, fought] = [player.windows, this.news.length, tips.length, BtlTypeMgr.Ins.HasBtl()];
    const [front] = windowNames();
    await deed.run();
    if (!fought && BtlTypeMgr.Ins.HasBtl()) await this.loseBattle(n, before);
    if (this.news.length > known || WAYS_BACK.test(pathText(deed.path))) return;
    const [place] = deed.path;
    const from = before.find((name) => name === place) ?? front;
    const now = player.windows;
    // The buttons of the main screen turn the pages of the windows that they open.
    const opened = now.filter((name) => name !== MAIN_SCREEN && name !== TOP_BAR && (place === MAIN_SCREEN || !before.includes(name)));
    for (const name of opened) {
      this.openings.set(name, { n, known, deed, from });
      this.choices.delete(name);
    }
    // A tip answers taps that are refused.
    const isChoice = !opened.length && now.join() === before.join() && tips.length === told;
    if (from && isChoice) this.choices.set(from, [...(this.choices.get(from) ?? []), deed]);
  }

  /** Others may have acted behind the scenes since the last tap. */
  protected override finish(): Promise<void> {
    this.news.push({ name: 'the end' });
    return this.stopBefore(this.deeds.length);
  }

  private async stopBefore(n: number): Promise<void> {
    const { chosen } = this;
    const news = this.news.slice(this.examined);
    const windows = this.reachable(windowNames());
    if (!news.length || !windows.length || !this.isPlaying || BtlTypeMgr.Ins.HasBtl()) return;
    this.examined = this.news.length;
    const repeatable = news.filter(({ frame }) => frame);
    this.note('road', n, `${namesOf(news)} (${windows})`);
    if (repeatable.length) this.note('mate', n, `${namesOf(repeatable)} by another player (${windows})`);
    if (n !== chosen?.n || chosen.cause === 'lost battle') return;
    if (chosen.cause === 'road' || (await this.hearsOf(repeatable))) await this.compare();
    throw new Enough();
  }

  /** The link breaks as soon as a battle has begun. The server has decided it by then. */
  private async loseBattle(n: number, windows: readonly string[]): Promise<void> {
    const { player, chosen } = this;
    const open = this.reachable(windows);
    if (open.length) this.note('lost battle', n, `a battle whose link broke (${open})`);
    if (n !== chosen?.n || chosen.cause !== 'lost battle') return;
    player.cutLink();
    await player.reconnect();
    await this.compare();
    throw new Enough();
  }

  private note(cause: Cause, n: number, change: string): void {
    this.moments.push({ cause, n, change });
  }

  private reachable(names: readonly string[]): string[] {
    return names.filter((name) => this.openings.has(name));
  }

  private get isPlaying(): boolean {
    const { world } = this.player;
    return world.shows === 'game' && !world.gameLine.isCut;
  }

  /** Another player does the same. Returns whether the servers tell the player of it: otherwise he cannot know. */
  private async hearsOf(deeds: readonly News[]): Promise<boolean> {
    const { player, company } = this;
    const { gameLine } = player.world;
    const { onFrame } = gameLine;
    let hears = false;
    gameLine.onFrame = (frame, from) => {
      hears ||= from === 'server';
      return onFrame(frame, from);
    };
    for (const { frame } of deeds) if (frame) company.mate?.sayFrame(frame);
    await player.wait(HEARD_MS);
    gameLine.onFrame = onFrame;
    return hears;
  }

  private async compare(): Promise<void> {
    const { player } = this;
    player.expectFault(/./);
    this.isReopening = true;
    this.stopServers();
    await passQuickly(player, RESULT_MS);
    const [happened, before] = [[...this.news], screenNow()];
    const shown = await this.lookAtEach();
    const anew = await this.openAnew(shown);
    const fresh = await this.logIn(shown);
    this.reopened.push(...[...shown.keys()].filter((name) => fresh.has(name) || anew.has(name)));
    const faultsOf = (name: string, look: Look) => differences(look, fresh.get(name) ?? anew.get(name) ?? look);
    if (![...shown].some(([name, look]) => faultsOf(name, look).size)) return;
    const again = await this.logIn(shown);
    for (const [name, look] of shown) {
      // These differ each time, such as somebody chosen at random.
      const restless = [differences(before.get(name) ?? look, look), differences(fresh.get(name), again.get(name))];
      const faults = [...faultsOf(name, look)].filter(([place]) => !restless.some((parts) => parts.has(place)));
      const since = namesOf(happened.slice(this.openings.get(name)?.known));
      if (faults.length) this.stale.push({ name, since, differences: new Map(faults) });
    }
  }

  /** From here on the servers' time stands still. Otherwise residents would act while he opens the windows anew. */
  private stopServers(): void {
    const { world } = this.player.server;
    const time = world.realClock();
    Object.assign(world, { realClock: () => time });
  }

  private async logIn(shown: Screen): Promise<Screen> {
    const { player } = this;
    await player.relogin();
    await passQuickly(player, SETTLED_MS);
    // The game may ask him to empty his treasure chest.
    while (player.world.shows === 'question') await player.decline();
    await player.closeAll().catch(() => UIMgr.Ins.CloseAllWindow());
    return this.openAnew(shown);
  }

  /** Opens the topmost of the windows to which taps lead, and with it those behind it. */
  private async openAnew(shown: Screen): Promise<Screen> {
    for (const name of shown.keys()) if (await this.reach(name, Number.POSITIVE_INFINITY)) break;
    return this.lookAtEach(shown);
  }

  /** Closes one window after the other, and looks at each when it is in front. Those that have shown something else before are turned to it. */
  private async lookAtEach(shown?: Screen): Promise<Screen> {
    const { player } = this;
    const screen = new Map<string, Look>();
    for (let closed = 0; player.popups.length && closed < MOST_WINDOWS; closed++) {
      await passQuickly(player, SETTLED_MS);
      const [host] = hosts();
      const wanted = host && shown?.get(nameOf(host));
      if (host && !screen.has(nameOf(host))) screen.set(nameOf(host), await (wanted ? this.turnBack(host, wanted) : this.look(host)));
      await player.close().catch(() => UIMgr.Ins.CloseAllWindow());
    }
    return screen;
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
      return this.reach(nameOf(host), Number.POSITIVE_INFINITY);
    };
    if (!distance(wanted, await this.look(host))) return wanted;
    for (const choice of this.choices.get(nameOf(host)) ?? []) await this.repeat(choice);
    const repeated = await this.look(host);
    if (!distance(wanted, repeated) || !(await reopen())) return repeated;
    const found = await turnTo(player, host, wanted, { lookAgain: () => this.look(host), reopen });
    return distance(wanted, found) < distance(wanted, repeated) ? found : repeated;
  }

  /** Opens a window as it was opened before tap number `before`. Returns whether that succeeds. */
  private async reach(name: string, before: number): Promise<boolean> {
    const opening = this.openings.get(name);
    if (!opening || opening.n >= before) return false;
    const { n, deed, from } = opening;
    if (!canTap(deed.path) && from && (await this.reach(from, n)))
      for (const choice of this.choices.get(from) ?? []) await this.repeat(choice);
    // Some windows open by themselves, with something else in front.
    if (this.player.windows.includes(name) || !(await this.repeat(deed))) return false;
    return this.player.windows.includes(name);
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

  /** Notes what the player spends or gets, and whatever others do. */
  private noteNews(): void {
    const { send } = RequestGuard.prototype;
    const { take } = Session.prototype;
    const walk = this;
    RequestGuard.prototype.send = function (request, onAnswer) {
      const frame = request.out.buffer;
      const name = requestIn(frame);
      const isDeed = !ASKS.test(name);
      // What was refused on the road may succeed when he opens the windows anew.
      if (isDeed && walk.isReopening) return false;
      const sent = send.call(this, request, onAnswer as (data: unknown) => void);
      if (sent && isDeed) walk.news.push({ name, frame });
      return sent;
    };
    Session.prototype.take = function (message, name, buf) {
      const { player } = walk;
      if (!player || !this.hasPlayer) return take.call(this, message, name, buf);
      // What he taps again while he opens the windows anew must not buy anything, nor take an empty fort.
      if (walk.isReopening && DEEDS.test(name)) return;
      const isOwn = this.player === player.record;
      const before = isOwn ? walk.goodsOf(this.player) : {};
      take.call(this, message, name, buf);
      if (!isOwn || Object.keys(gainsBetween(before, walk.goodsOf(this.player))).length) walk.news.push({ name });
    };
    this.atEnd(() => {
      RequestGuard.prototype.send = send;
      Session.prototype.take = take;
    });
  }
}

const namesOf = (news: readonly News[]): string => [...new Set(news.map(({ name }) => name))].join(', ');

/** A road on which somebody in the same situation has logged in before the player. */
const withMate = (road: Road, company: { mate?: RawClient }): Road => ({
  ...road,
  atLogin: async (player) => {
    company.mate = player.meet(MATE, road.start);
    await road.atLogin?.(player);
  },
});
