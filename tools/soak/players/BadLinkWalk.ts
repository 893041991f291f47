import { ANSWER_LIMIT_MS } from '#game/msg/RequestGuard';
import { testHost } from '#platform/host/testing/TestHost';
import { answer, Refusal } from '#world/game/Feature';
import { sharedRefusals } from '#world/game/refusals';
import type { Path } from '#world/game/testing/paths';
import type { Road } from '#world/game/testing/walk';
import { differences, inOneLine } from '../shared/looks';
import { requestIn, requestName } from '../shared/requests';
import { SHOWN_MS, type Tap } from './PlainWalk';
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

/** Some rules have no refusal of their own. If they fail, the client hears nothing. */
type Reply = 'refusal' | 'silence';

/**
 * At each chosen tap the server refuses the request. The player taps the same again; now the server agrees, but the link is lost before the
 * answer. The player reconnects, the server delivers what he has missed, and the road goes on.
 */
export class BadLinkWalk extends RoadWalk {
  /** What was wrong after each disturbed tap, by its number. */
  readonly found = new Map<number, string[]>();

  /** What the player has been told since the disturbance began. */
  private told: readonly string[] = [];

  constructor(
    road: Road,
    private readonly plain: readonly Tap[],
    private readonly chosen: ReadonlySet<number>,
  ) {
    super(road);
  }

  protected async act(n: number, { run: tap }: Deed): Promise<void> {
    if (!this.chosen.has(n)) return tap();
    const found: string[] = [];
    this.found.set(n, found);
    const keepTips = this.keepTips();
    this.told = [];
    const reply = await this.refuse(n, tap, found);
    if (this.plain[n].isSeries) throw new Enough();
    if (reply) await this.tapAgain(n, tap, found, reply);
    // The road reads what it expects.
    keepTips(this.plain[n].tips);
  }

  /** Returns how the server has refused, or nothing if there was no request. */
  private async refuse(n: number, tap: () => Promise<void>, found: string[]): Promise<Reply | undefined> {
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
      if (!(await this.loseLink(n, tap, found))) continue;
      if (patience === ANSWER_LIMIT_MS) found.push('if it is refused, the same tap does nothing for the next three seconds');
      return;
    }
    if (reply === 'refusal') found.push('if it is refused, the same tap does nothing any more');
    else if (Object.keys(this.plain[n].gains).length) found.push('if the server is silent, the same tap does nothing any more');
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
  private async loseLink(n: number, tap: () => Promise<void>, found: string[]): Promise<boolean> {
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
    const all = { ...now, tips: [...this.told, ...now.tips] };
    if (missing(plain[n], all).length) all.restless = await this.slowlyRestless(now);
    found.push(...missing(plain[n], all).map((fault) => `if the link is lost before the answer, ${fault}`));
    return true;
  }

  /** Some windows show one thing after the other, each for some seconds. Returns also the parts that change within this time. */
  private async slowlyRestless({ screen, restless }: Outcome): Promise<Outcome['restless']> {
    await this.player.wait(SLIDE_MS);
    const later = screenNow();
    return new Map(
      [...screen].map(([name, look]) => [name, [...(restless.get(name) ?? []), ...differences(look, later.get(name)).keys()]]),
    );
  }
}

const refuse = () => {
  throw new Refusal('the link is disturbed');
};

/** What an undisturbed player has seen and got, and this one has not. */
function missing(plain: Tap, now: Outcome): string[] {
  const without = (names: readonly string[], others: readonly string[]) => names.filter((name) => !others.includes(name));
  const [unseen, untold] = [without(plain.opened, now.opened), without(plain.tips, now.tips)];
  const open = without([...now.screen.keys()], [...plain.screen.keys()]);
  const [due, paid] = [plain.gains, now.gains].map((gains) => JSON.stringify(gains));
  const stale = [...now.screen].flatMap(([name, look]) => {
    const restless = [plain, now].flatMap((outcome) => outcome.restless.get(name) ?? []);
    const renewed = differences(look, plain.renewed.get(name));
    const changes = [...differences(look, plain.screen.get(name) ?? look)].flatMap(([place, change]) =>
      restless.includes(place) || !renewed.has(place) ? [] : change,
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
