import { BtlTypeMgr } from '#game/battle/flow/BtlTypeMgr';
import { timeOfYYMMDDHHMM } from '#game/model/packedTimes';
import { RequestGuard } from '#game/msg/RequestGuard';
import { ActPage } from '#game/ui/activity/frame/page/ActPage';
import { DAY_MS, SECOND_MS, WEEK_MS } from '#platform/time/durations';
import { Session } from '#world/game/Session';
import { timeOf } from '#world/game/testing/calendar';
import { pathText } from '#world/game/testing/paths';
import type { RawClient } from '#world/game/testing/RawClient';
import type { Road } from '#world/game/testing/walk';
import { gainsBetween } from '../shared/goods';
import { type Differences, differences, type Look } from '../shared/looks';
import { passQuickly } from '../shared/passQuickly';
import { quickRules } from '../shared/quickRules';
import { requestIn } from '../shared/requests';
import { ReopeningWalk } from './ReopeningWalk';
import { type Deed, Enough, hosts, screenNow, windowNames } from './RoadWalk';

/** So long the light runs that draws a new camp. */
const RESULT_MS = 6000;
const HEARD_MS = 500;
/** These taps lead back to where he was. */
const WAYS_BACK = /^Wnd(BattleRes|VideoRes|ReconnectConfirm) /;
/** These requests change nothing. */
const ASKS = /Query|Log|List|Info|RefreshTarget/;
/** These change something, but no guard sends them. */
const DEEDS = /CreateQueryOrder|CreateQueryShareSuc|CreatePKReq|Create_BattleReq/;
const MATE = 'mate';
/** When modes begin and end, and a new week. */
const HOURS = ['20:00', '22:00', 'Mon 00:00'] as const;
/** Windows look at the clock each second. */
const LOOK_AT_CLOCK_MS = 1500;
/** Some news of a new day comes a second after midnight. */
const NEWS_MS = 3000;
/** Activities that end later than this go on for ever. */
const LATEST_MS = 15 * DAY_MS;

/**
 * By what the windows may have become old: what has happened on the road, the same done by another player, a battle whose link broke, or
 * nothing but time.
 */
export type Cause = 'road' | 'mate' | 'lost battle' | 'time';

/** A moment at which the open windows are compared with themselves opened anew. */
export interface Moment {
  readonly cause: Cause;
  /** The number of the next tap; after a lost battle, that of the tap that has begun it; before some time passes, that of the last tap. */
  readonly n: number;
  /** What has changed. */
  readonly change: string;
  /** The windows that were open, the topmost first. */
  readonly windows: readonly string[];
}

export interface StaleWindow {
  readonly name: string;
  /** What has happened since it was opened. */
  readonly since: string;
  readonly differences: Differences;
}

/** Something that has changed. If the player has sent a request for it, another one can do the same. */
interface News {
  readonly name: string;
  readonly frame?: Uint8Array;
}

/**
 * Finds windows that say what is no longer true. Without `chosen`, it only notes the moments at which the player can compare his windows with
 * themselves opened anew. Otherwise he stops at that moment and does so.
 */
export class StaleWalk extends ReopeningWalk {
  readonly moments: Moment[] = [];
  /** The windows that say what is no longer true. */
  readonly stale: StaleWindow[] = [];
  /** The windows that have been opened anew. */
  readonly reopened: string[] = [];
  /** Everything that has changed on the road, and how much of it he has already looked into. */
  private readonly news: News[] = [];
  private examined = 0;
  /** How much had changed when each window was opened. */
  private readonly knownAtOpening = new Map<string, number>();
  private isReopening = false;
  /** Somebody in the same situation, who has logged in before the player. */
  private mate?: RawClient;

  constructor(
    road: Road,
    private readonly chosen?: Moment,
  ) {
    super({
      ...road,
      atLogin: async (player) => {
        if (chosen?.cause === 'mate') this.mate = player.meet(MATE, road.start);
        await road.atLogin?.(player);
      },
    });
    this.noteNews();
  }

  protected async act(n: number, deed: Deed): Promise<void> {
    if (this.isReopening) return deed.run();
    await this.stopBefore(n);
    const [windows, known, fought] = [this.player.windows, this.news.length, BtlTypeMgr.Ins.HasBtl()];
    const noteTap = this.watchTap(n, deed);
    await deed.run();
    if (!fought && BtlTypeMgr.Ins.HasBtl()) await this.loseBattle(n, windows);
    // A tap that has changed something cannot be repeated.
    const isRepeatable = this.news.length === known && !WAYS_BACK.test(pathText(deed.path));
    if (isRepeatable) for (const name of noteTap()) this.knownAtOpening.set(name, known);
    await this.restAfter(n);
  }

  /** Others may have acted behind the scenes since the last tap. */
  protected override finish(): Promise<void> {
    this.news.push({ name: 'the end' });
    return this.stopBefore(this.deeds.length);
  }

  private async stopBefore(n: number): Promise<void> {
    const { chosen, comparable: windows } = this;
    const news = this.news.slice(this.examined);
    if (!news.length || !windows.length) return;
    this.examined = this.news.length;
    const repeatable = news.filter(({ frame }) => frame);
    this.moments.push({ cause: 'road', n, change: namesOf(news), windows });
    if (repeatable.length) this.moments.push({ cause: 'mate', n, change: `${namesOf(repeatable)} by another player`, windows });
    if (n !== chosen?.n || !(chosen.cause === 'road' || chosen.cause === 'mate')) return;
    if (chosen.cause === 'road' || (await this.hearsOf(repeatable))) await this.compare();
    throw new Enough();
  }

  /** The road may go on with another day, so this cannot wait for the next tap. */
  private async restAfter(n: number): Promise<void> {
    const { chosen, comparable: windows } = this;
    if (!windows.length) return;
    // Other weeks have other activities.
    const week = Math.floor(timeOf('Mon 00:00', this.player.server.world.clock()) / WEEK_MS);
    this.moments.push({ cause: 'time', n, change: `some time in week ${week}`, windows });
    if (n !== chosen?.n || chosen.cause !== 'time') return;
    await this.letTimePass(windows);
    throw new Enough();
  }

  /**
   * Opens the windows anew before each turn and compares them after it. So they differ by nothing but time, whatever he has chosen there on
   * the road.
   */
  private async letTimePass(windows: readonly string[]): Promise<void> {
    const { player } = this;
    const { servers, clock } = player.server.world;
    for (const server of servers) Object.assign(server, { rules: quickRules(server.rules) });
    const turns = turnsAfter(clock());
    this.isReopening = true;
    // The road may have changed something of which a server would have told him.
    await this.logInAnew();
    for (const [time, turn] of turns) {
      if (!(await this.goBackTo(windows))) return;
      for (const name of windows) this.knownAtOpening.set(name, this.news.length);
      await passQuickly(player, LOOK_AT_CLOCK_MS);
      await player.pass({ seconds: (time - clock()) / SECOND_MS });
      await passQuickly(player, NEWS_MS);
      this.news.push({ name: turn });
      await this.compare();
    }
  }

  /** The link breaks as soon as a battle has begun. The server has decided it by then. */
  private async loseBattle(n: number, windows: readonly string[]): Promise<void> {
    const { player, chosen } = this;
    const open = this.reachable(windows);
    if (open.length) this.moments.push({ cause: 'lost battle', n, change: 'a battle whose link broke', windows: open });
    if (n !== chosen?.n || chosen.cause !== 'lost battle') return;
    player.cutLink();
    await player.reconnect();
    await this.compare();
    throw new Enough();
  }

  /** The open windows that he can open anew, the topmost first. While he fights there are none. */
  private get comparable(): string[] {
    const { world } = this.player;
    const isFree = world.shows === 'game' && !world.gameLine.isCut && !BtlTypeMgr.Ins.HasBtl();
    return isFree ? this.reachable(windowNames()) : [];
  }

  /** Another player does the same. Returns whether the servers tell the player of it: otherwise he cannot know. */
  private async hearsOf(deeds: readonly News[]): Promise<boolean> {
    const { player, mate } = this;
    const { gameLine } = player.world;
    const { onFrame } = gameLine;
    let hears = false;
    gameLine.onFrame = (frame, from) => {
      hears ||= from === 'server';
      return onFrame(frame, from);
    };
    for (const { frame } of deeds) if (frame) mate?.sayFrame(frame);
    await player.wait(HEARD_MS);
    gameLine.onFrame = onFrame;
    return hears;
  }

  /** Finds the stale ones of the open windows. Meanwhile the servers' time stands still: otherwise residents would act. */
  private async compare(): Promise<void> {
    const { player } = this;
    const { world } = player.server;
    const { realClock } = world;
    const now = realClock();
    Object.assign(world, { realClock: () => now });
    player.expectFault(/./);
    this.isReopening = true;
    await this.compareWithAnew();
    Object.assign(world, { realClock });
  }

  /** Compares each open window with itself opened after a login or, if no tap leads to it then, with itself opened anew before. */
  private async compareWithAnew(): Promise<void> {
    const { player } = this;
    await passQuickly(player, RESULT_MS);
    const [happened, atFirst] = [[...this.news], screenNow()];
    const shown = await this.lookAtEach();
    // Before time passes, he has already opened them after a login.
    const anew = this.chosen?.cause === 'time' ? [] : await this.openAnew(shown);
    const afterLogin = await this.openAfterLogin(shown);
    const right = new Map([...anew, ...afterLogin]);
    this.reopened.push(...[...shown.keys()].filter((name) => right.has(name)));
    const differencesOf = (name: string, look: Look) => differences(look, right.get(name) ?? look);
    const suspects = [...shown].filter(([name, look]) => differencesOf(name, look).size);
    if (!suspects.length) return;
    const afterNextLogin = await this.openAfterLogin(shown);
    for (const [name, look] of suspects) {
      // These differ each time, such as somebody chosen at random.
      const restless = [differences(atFirst.get(name) ?? look, look), differences(afterLogin.get(name), afterNextLogin.get(name))];
      const faults = [...differencesOf(name, look)].filter(([place]) => !restless.some((parts) => parts.has(place)));
      const since = namesOf(happened.slice(this.knownAtOpening.get(name)));
      if (faults.length) this.stale.push({ name, since, differences: new Map(faults) });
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
      // What he taps again while he opens the windows anew must not buy anything, nor take an empty fort.
      if (walk.isReopening && DEEDS.test(name)) return;
      if (!player || !this.hasPlayer || walk.isReopening) return take.call(this, message, name, buf);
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

/**
 * When something begins or ends for everybody, and what, the next first. If the page of an activity is open, its end is the last: then the same
 * taps lead to something else.
 */
function turnsAfter(now: number): [number, string][] {
  const ends = hosts().flatMap(({ mControl: page }) => (page instanceof ActPage && page.info ? timeOfYYMMDDHHMM(page.info.endTime) : []));
  const end = Math.min(...ends.filter((time) => time > now));
  const turns = new Map([[end, 'its end'], ...HOURS.map((hour) => [timeOf(hour, now), hour] as const)]);
  return [...turns].filter(([time]) => time > now && time <= end && time < now + LATEST_MS).sort(([one], [other]) => one - other);
}

const namesOf = (news: readonly News[]): string => [...new Set(news.map(({ name }) => name))].join(', ');
