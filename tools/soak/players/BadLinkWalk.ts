import { UIFlyWndMgr } from '#core/tips/UIFlyWndMgr';
import { ANSWER_LIMIT_MS } from '#game/msg/RequestGuard';
import { testHost } from '#platform/host/testing/TestHost';
import { GetTime } from '#platform/time/clock';
import { answer, Refusal } from '#world/game/Feature';
import { sharedRefusals } from '#world/game/refusals';
import type { Path } from '#world/game/testing/paths';
import type { Road } from '#world/game/testing/walk';
import { differences, inOneLine } from '../shared/looks';
import { requestIn, requestName } from '../shared/requests';
import { RENEWED_MS, SHOWN_MS, type Tap } from './PlainWalk';
import { canTap, type Deed, Enough, type Outcome, RoadWalk, screenNow, windowNames } from './RoadWalk';

const REFUSAL_SHOWN_MS = 1000;
const REACHED_MS = 2000;
/** The pauses after which a player taps again if a tap does nothing. */
const PATIENCE_MS = [0, 2000, ANSWER_LIMIT_MS];
/** By then a guard lets the next request through. */
const GIVEN_UP_MS = ANSWER_LIMIT_MS + 500;
const STEP_MS = 250;
const SLIDE_MS = 6000;
/** A tap in a dialog is repeated from the tap that led there, at most this many before it. */
const LONGEST_WAY = 12;

/** A dot that was for the first look. It stays until its row is drawn again, which a lost link brings about. */
const SEEN_ONCE = /^WndShopNew g_shop flag$/;

/** After a refusal of these, the player has to choose his materials again. */
const CHOSEN_ANEW =
  /CreateTotemUpRankReq|CreateCardClergyUpLevReq|CreateRuneWashReq|CreateRuneInheritReq|CreateTalentUpReq|CreateItemSwap|CreateItemComposeReq/;

/** Some rules have no refusal of their own. If they fail, the client hears nothing. */
type Reply = 'refusal' | 'silence';

/**
 * At each chosen tap the server refuses the request. The player taps the same again; now the server agrees, but the link is lost before the
 * answer. The player reconnects, the server delivers what he has missed, and the road goes on.
 */
export class BadLinkWalk extends RoadWalk {
  /** What was wrong after each disturbed tap, by its number. */
  readonly found = new Map<number, string[]>();
  /** What the player had before him after each lost link, and how long the whole disturbance took. */
  readonly afterLoss = new Map<number, { readonly outcome: Outcome; readonly tookMs: number }>();

  /** What the player has been told since the disturbance began. */
  private told: readonly string[] = [];
  private began = 0;

  constructor(
    road: Road,
    private readonly plain: readonly Tap[],
    private readonly chosen: ReadonlySet<number>,
  ) {
    super(road);
  }

  protected async act(n: number, { run: tap }: Deed): Promise<void> {
    if (!this.chosen.has(n)) {
      await tap();
      // As long as a plain walk watches it, so that what waits for a time comes at the same step.
      return this.plain[n]?.requests.length ? this.player.wait(SHOWN_MS + RENEWED_MS) : undefined;
    }
    const found: string[] = [];
    this.found.set(n, found);
    const keepTips = this.keepTips();
    this.told = [];
    this.began = GetTime();
    const reply = await this.refuse(n, tap, found);
    if (this.plain[n].isSeries) throw new Enough();
    if (reply) await this.tapAgain(n, tap, found, reply);
    // The road reads what it expects.
    keepTips(this.plain[n].tips);
  }

  /** Returns how the server has refused, or nothing if there was no request. */
  private async refuse(n: number, tap: () => Promise<void>, found: string[]): Promise<Reply | undefined> {
    // The client does not repeat a tip that still floats.
    UIFlyWndMgr.Ins.ClearAll();
    const [before, watched] = [windowNames(), this.watch()];
    const server = this.refuseAll(this.plain[n].requests[0]);
    await tap();
    const { opened, tips } = await watched(REFUSAL_SHOWN_MS).finally(server.agree);
    if (!server.reply) return undefined;
    this.told = tips;
    const isTold = tips.length || opened.length;
    const closed = before.filter((name) => !windowNames().includes(name) && !/Confirm/.test(name));
    if (server.reply === 'refusal' && !isTold)
      found.push(closed.length ? `if it is refused, ${closed} closes as if it had worked` : 'if it is refused, the player is not told');
    if (server.reply === 'silence') await this.player.wait(GIVEN_UP_MS);
    return server.reply;
  }

  /** Lets the server refuse the player's requests of this name, until it is told to agree. */
  private refuseAll(request: string): { reply?: Reply; agree: () => void } {
    const { rules } = this.player.server;
    const { answerTo } = rules;
    const { record } = this.player;
    const server: ReturnType<typeof this.refuseAll> = { agree: () => (rules.answerTo = answerTo) };
    rules.answerTo = (session, message, body) => {
      const own = answerTo.call(rules, session, message, body);
      if (!own || session.player !== record || requestName(message) !== request) return own;
      server.reply = own.refuse || sharedRefusals.has(message) ? 'refusal' : 'silence';
      return { ...answer(message, refuse), refuse: own.refuse };
    };
    return server;
  }

  /** Taps the same control again. If it was in a window that is gone, begins with the taps that led there. */
  private async tapAgain(n: number, tap: () => Promise<void>, found: string[], reply: Reply): Promise<void> {
    const { player, deeds } = this;
    let first = n;
    while (first > Math.max(0, n - LONGEST_WAY) && !canTap(deeds[first].path)) first--;
    for (const patience of PATIENCE_MS) {
      await player.wait(patience);
      for (const { path, run } of deeds.slice(first, n)) {
        await this.reach(path);
        await run();
      }
      await this.reach(deeds[n].path);
      if (!(await this.loseLink(n, tap))) continue;
      if (patience === ANSWER_LIMIT_MS) found.push('if it is refused, the same tap does nothing for the next three seconds');
      return;
    }
    const { requests, gains } = this.plain[n];
    const isDead = reply === 'refusal' ? !CHOSEN_ANEW.test(requests[0]) : Object.keys(gains).length;
    if (isDead) found.push(`if ${reply === 'refusal' ? 'it is refused' : 'the server is silent'}, the same tap does nothing any more`);
    throw new Enough();
  }

  /** Waits until the control can be tapped. If that takes too long, the way has become another one, and the walk ends. */
  private async reach(path: Path): Promise<void> {
    for (let waited = 0; !canTap(path); waited += STEP_MS) {
      if (waited > REACHED_MS) throw new Enough();
      await this.player.wait(STEP_MS);
    }
  }

  /** The request arrives, and nothing after it, because the link is lost in silence. Returns false if there was no request. */
  private async loseLink(n: number, tap: () => Promise<void>): Promise<boolean> {
    const { player, plain } = this;
    const { world } = player;
    const line = world.gameLine;
    const watched = this.watch();
    let isLost = false;
    line.onFrame = (frame, from) => {
      const isWanted = from === 'client' && requestIn(frame) === plain[n].requests[0];
      isLost ||= isWanted;
      return isWanted || !isLost ? frame : undefined;
    };
    await tap();
    line.onFrame = (frame) => frame;
    if (!isLost) return false;
    player.cutLink();
    while (world.shows !== 'reconnect') {
      testHost.advance(STEP_MS, 50);
      await world.pass(50);
    }
    await player.reconnect();
    const now = await watched(SHOWN_MS);
    const outcome = { ...now, tips: [...this.told, ...now.tips] };
    const tookMs = GetTime() - this.began;
    if (missing(plain[n], outcome).length) Object.assign(outcome, await this.afterSlowShows(now));
    this.afterLoss.set(n, { outcome, tookMs });
    return true;
  }

  /**
   * Some windows show one thing after the other, each for some seconds, and then may close by themselves. Leaves out those, and counts the
   * parts that change within this time as restless.
   */
  private async afterSlowShows({ screen, restless }: Outcome): Promise<Pick<Outcome, 'screen' | 'restless'>> {
    await this.player.wait(SLIDE_MS);
    const later = screenNow();
    const lasting = [...screen].filter(([name]) => later.has(name));
    return {
      screen: new Map(lasting),
      restless: new Map(
        lasting.map(([name, look]) => [name, [...(restless.get(name) ?? []), ...differences(look, later.get(name)).keys()]]),
      ),
    };
  }
}

const refuse = () => {
  throw new Refusal('the link is disturbed');
};

/** What an undisturbed player has seen and got, and this one has not. */
export function missing(plain: Tap, now: Outcome): string[] {
  const without = (names: readonly string[], others: readonly string[]) => names.filter((name) => !others.includes(name));
  const [unseen, untold] = [without(plain.opened, now.opened), without(plain.tips, now.tips)];
  const open = without([...now.screen.keys()], [...plain.screen.keys()]);
  const [due, paid] = [plain.gains, now.gains].map((gains) => JSON.stringify(gains));
  const stale = [...now.screen].flatMap(([name, look]) => {
    const restless = [plain, now].flatMap((outcome) => outcome.restless.get(name) ?? []);
    const renewed = differences(look, plain.renewed.get(name));
    const changes = [...differences(look, plain.screen.get(name) ?? look)].flatMap(([place, change]) =>
      restless.includes(place) || !renewed.has(place) || SEEN_ONCE.test(`${name} ${place}`) ? [] : change,
    );
    // A countdown has gone on while the link was lost, and what waits for its end may have changed.
    const isTimed = changes.some((change) => change.includes('#'));
    return changes.length && !isTimed ? `${name} is not up to date: ${inOneLine(changes)}` : [];
  });
  return [
    ...(unseen.length ? [`${unseen} never opens`] : []),
    ...(untold.length ? [`the player is not told: ${untold.join(' / ')}`] : []),
    ...(open.length ? [`${open} stays open`] : []),
    ...(due === paid ? [] : [`he gets ${paid} instead of ${due}`]),
    ...stale,
  ];
}
