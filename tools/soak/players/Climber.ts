import { UIFlyWndMgr } from '#core/tips/UIFlyWndMgr';
import type { DisplayObject } from '#platform/display/DisplayObject';
import { random } from '#platform/random';
import { Item } from '#wire/Item';
import { amountOf, give, kindOf } from '#world/game/goods';
import type { Gamer } from '#world/game/testing/Gamer';
import { describe, isShown, openWindows, ownText, shownIn, textsIn, upFrom, viewName } from '#world/game/testing/screen';
import { areaOf, type Climb, type Way } from '../shared/climbsKit';
import { type Goods, gainsBetween } from '../shared/goods';
import { isNamedIn } from '../shared/isNamedIn';

const [MUCH, ENOUGH] = [100_000_000, 10_000_000];
/** No top is further away than this. */
const MOST_STEPS = 400;
/** By then the server has answered and the result shows. */
const SHOWN_MS = 2500;
const ARROW = 'ui_arrow_png';

/** What the windows over the main screens say. */
interface View {
  readonly texts: readonly string[];
  readonly promises: readonly Promised[];
}

/** A text in front of an arrow, and what stands behind it. */
interface Promised {
  readonly label: DisplayObject;
  readonly now: string;
  readonly next: string;
}

/** A player who has everything, and raises one thing to its top. */
export class Climber {
  /** Where the windows have promised something else than what came. */
  readonly problems = new Set<string>();

  constructor(
    private readonly player: Gamer,
    private readonly climb: Climb,
  ) {}

  async run(): Promise<void> {
    const { player, climb, problems } = this;
    this.enrich();
    await climb.open(player);
    let untried = [...climb.ways];
    for (let step = 0; !climb.isAtTop(player); step++) {
      if (!untried.length || step === MOST_STEPS) throw new Error('it goes no further');
      const [way] = untried.splice(Math.floor(random() * untried.length), 1);
      if (Object.keys(await this.raise(way)).length) untried = [...climb.ways];
    }
    for (const way of climb.staysUseful ? [] : climb.ways)
      for (const [type, change] of Object.entries(await this.raise(way)))
        if (change < 0) problems.add(`at the top it still takes ${-change} of item ${type}`);
  }

  /** Returns what the player has gained and paid. */
  private async raise(way: Way): Promise<Goods> {
    const { player, climb, problems } = this;
    this.enrich();
    const [open, refusals, truth] = [player.popups, player.world.serverLog.length, climb.truth?.(player)];
    const seen = [viewOf(player)];
    let offered: Goods | undefined;
    await way(player, (goods) => {
      seen.push(viewOf(player));
      offered = goods;
    });
    await player.wait(SHOWN_MS);
    const news = await this.readNews(open);
    const changes = player.gains();

    for (const line of player.world.serverLog.slice(refusals)) problems.add(`a button that offers nothing: ${line}`);
    const texts = seen.flatMap((view) => view.texts);
    const prices = Object.entries(changes).filter(([type, change]) => change < 0 && !kindOf(player.server, Number(type)));
    for (const [type, change] of prices)
      if (!isNamedIn(texts, -change)) problems.add(`no text has named the price of ${-change} of item ${type}`);
    for (const [type, more] of Object.entries(offered ? gainsBetween(offered, changes) : {}))
      problems.add(`${more} of item ${type} more came than was offered`);
    if (Object.values(changes).some((change) => change < 0)) for (const promise of seen.at(-1)?.promises ?? []) this.check(promise);
    compareWith(
      truth,
      seen.flatMap(({ promises }) => promises.map(({ now }) => now)),
    );
    compareWith(
      climb.truth?.(player),
      news.flatMap(({ promises }) => promises.map(({ next }) => next)),
    );
    return changes;
  }

  /** Closes all windows that were not open before. */
  private async readNews(open: readonly string[]): Promise<View[]> {
    const { player } = this;
    const news: View[] = [];
    for (let name = newsOver(open, player); name; name = newsOver(open, player)) {
      news.push(viewOf(player));
      await (name === 'WndConfirm2' ? player.decline() : player.close(name));
    }
    UIFlyWndMgr.Ins.ClearAll();
    return news;
  }

  /** The label may tell something else by now, such as a rank in place of a level. */
  private check({ label, now, next }: Promised): void {
    const is = isShown(label) ? ownText(label) : '';
    if (wordsOf(is) !== wordsOf(now) || figureIn(is) === figureIn(next) || (this.climb.mayFail && is === now)) return;
    this.problems.add(`${describe(label)} promised ${now} → ${next}, and is ${is}`);
  }

  /** Gives the player more of everything that stacks. */
  private enrich(): void {
    const { player } = this;
    const { session, server } = player;
    const types = server.tables.rows('s_item_type').map(({ sk_id }) => sk_id);
    const short = types.filter((type) => type !== Item.teamExperience && !kindOf(server, type) && amountOf(session.player, type) < ENOUGH);
    give(
      session,
      short.map((itemType) => ({ itemType, amount: MUCH })),
    );
    player.gains();
  }
}

/** Each of the true numbers must stand beside one of the arrows, if there are any. */
function compareWith(truth: readonly number[] = [], shown: readonly string[]): void {
  const hidden = truth.filter((value) => !isNamedIn(shown, value));
  if (shown.length && hidden.length) throw new Error(`the truth is ${hidden.join(', ')}, and the arrows know only ${shown.join(', ')}`);
}

const newsOver = (open: readonly string[], { popups }: Gamer): string | undefined => popups.find((name) => !open.includes(name));

const figureIn = (text: string) => /[\d.]+[%KMB]?/.exec(text)?.[0] ?? '';
const wordsOf = (text: string) => text.replace(/[\d.]+[%KMB]?/g, '#');

function viewOf({ popups }: Gamer): View {
  const hosts = openWindows().filter((host) => popups.includes(viewName(host)));
  return { texts: hosts.flatMap((host) => textsIn(host)), promises: hosts.flatMap((host) => shownIn(host)).flatMap(promisesAt) };
}

function promisesAt(object: DisplayObject & { source?: unknown }): Promised[] {
  if (object.source !== ARROW) return [];
  const [before, after] = [labelsBeside(object, -1), labelsBeside(object, 1).map(ownText)];
  return before.flatMap((label, i) => (/\d/.test(after[i] ?? '') ? [{ label, now: ownText(label), next: after[i] }] : []));
}

/** The labels of the nearest thing with words that stands to the left (-1) or to the right (1) of an object. */
function labelsBeside(object: DisplayObject, side: -1 | 1): DisplayObject[] {
  const own = areaOf(object);
  const middle = own.y + own.height / 2;
  for (const { parent } of upFrom(object)) {
    const [nearest] = (parent?.children ?? [])
      .map((other) => ({ labels: shownIn(other).filter(ownText), area: areaOf(other) }))
      .map(({ labels, area }) => ({ labels, area, gap: side < 0 ? own.x - area.right : area.x - own.right }))
      .filter(({ labels, area, gap }) => labels.length && gap > -own.width / 2 && area.y <= middle && area.bottom >= middle)
      .sort((a, b) => a.gap - b.gap);
    if (nearest) return nearest.labels;
  }
  return [];
}
