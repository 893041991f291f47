/** The end of all claims: what a player has reached in an activity and not claimed comes by mail. */
import type { Actor } from '#world/game/Actor';
import { dayOf, nextTimeOfDay } from '#world/game/calendar';
import { Deputy } from '#world/game/Deputy';
import { Refusal } from '#world/game/Feature';
import type { GameServer } from '#world/game/GameServer';
import { type Good, joined, withhold } from '#world/game/goods';
import { type Leftover, leftoversOf, mailLeftovers, untilError } from '#world/game/leftovers';
import { isResident } from '#world/game/residents';
import { Alarm } from '#world/game/schedule';
import { isSoldOut, type Offer, type OpenOrder, type Ordered, offers, unpaidOrders } from '../../../shop/pay/orders';
import { type Activity, type Line, packsOf } from './Activity';
import { payLine, progressIn, tellAct, whatStops } from './progress';
import { activitiesOf, activityOf, editionOf, hasLevelFor, hooksOf, own, type Run, runOf, showEndOf } from './state';

interface Claimant {
  readonly idPlayer: number;
  readonly actId: number;
}

/** Goes off at the end of an edition that `setOff` has started, since it may be at any time of the day. */
export const lastCall = new Alarm<Claimant>('activity/lastCall');

/** An activity of which something ends tonight. */
interface Ending {
  readonly activity: Activity;
  /** The start of the edition, if all players share it. */
  readonly start?: number;
  /** Who was last in, or has last paid, before this time has nothing to claim. */
  readonly since: number;
}

/** Call this at the end of the day, while the counts of the day still stand. */
export function callAll(server: GameServer): void {
  const endings = endingsTonight(server);
  for (const player of server.players) {
    if (isResident(player)) continue;
    const actor = server.actor(player);
    server.guarded(`leftovers of player ${player.id}`, () => {
      const mine = own.of(player);
      const lastDay = Math.max(mine.toldDay, mine.paidDay);
      const shown = endings.filter(({ activity, start, since }) => lastDay >= dayOf(since) && isShown(actor, mine, activity, start));
      mailLeftovers(actor, (deputy) => leftTonight(deputy, shown));
    });
  }
  for (const order of unpaidOrders(server)) noteOrder(server, order);
}

/** An order can still be paid when its day or edition is over. It then brings what it would bring now. */
function noteOrder(server: GameServer, order: OpenOrder): void {
  const actor = server.actorOf(order.idPlayer);
  const offer = offers.find(server, order.packageId);
  if (!actor || !offer?.until || order.late) return;
  server.guarded(`open order of player ${order.idPlayer}`, () => {
    const until = offer.until?.(actor);
    if (until && until <= server.now + 1) order.late = worthOf(actor, offer, { choice: [], ...order });
  });
}

/** Undefined if the order would bring nothing, like a pass without a step that is reached. It then belongs to the next edition. */
function worthOf(player: Actor, offer: Offer, order: Ordered): Ordered['late'] {
  if (isSoldOut(player, offer, order)) return { goods: [], claims: [] };
  const activity = activitiesOf(player.server).find((one) => packsOf(one).some(({ id }) => id === order.packageId));
  const actor = new Deputy(player);
  const undo = new Refusal('this was only a trial');
  const [goods, claims]: Good[][] = [[], []];
  try {
    actor.act(() =>
      actor.runWhole(() => {
        goods.push(...withhold(actor, () => offer.deliver?.(actor, order)));
        if (activity) for (const claim of claimsTonight(actor, activity.id)) claims.push(...whatBrings(actor, claim));
        throw undo;
      }),
    );
  } catch (error) {
    if (error !== undo) throw error;
  }
  return goods.length || claims.length ? { goods, claims: joined(claims) } : undefined;
}

function whatBrings(actor: Actor, claim: () => void): Good[] {
  try {
    return withhold(actor, () => actor.runWhole(claim));
  } catch (error) {
    if (error instanceof Refusal) return [];
    throw error;
  }
}

function endingsTonight(server: GameServer): Ending[] {
  const endings = activitiesOf(server).flatMap((activity): Ending | [] => {
    if (!hooksOf(server, activity.id).leftovers && !activity.lines?.some(isOwed)) return [];
    const edition = editionOf(server, activity);
    // Editions of single players can end on any day.
    if (!edition) return { activity, since: 0 };
    if (isOver(server, { activity, edition })) return { activity, start: edition.start, since: edition.start };
    return hasLinesOfDay(activity) ? { activity, start: edition.start, since: server.now } : [];
  });
  // A progress that a rule works out may count what was claimed in other activities.
  const dependsOnOthers = ({ activity }: Ending) => Number(!!hooksOf(server, activity.id).progress);
  return endings.sort((a, b) => dependsOnOthers(a) - dependsOnOthers(b));
}

/** Mails what is left of an activity, for which there will be no other time. */
export function callFor(player: Actor, actId: number): void {
  const activity = activityOf(player.server, actId);
  if (activity && isShown(player, own.of(player.player), activity))
    mailLeftovers(player, function* (actor) {
      const run = runOf(actor, actId);
      if (run) yield { title: activity.title, claims: claimsBesides(actor, run) };
      if (run) yield { title: activity.title, claims: reachedLines(actor, run) };
    });
  // At midnight other activities end, too. `callAll` then notes the orders, when their rewards have been mailed as well.
  if (player.now + 1 >= nextTimeOfDay(player.now, 0)) return;
  for (const order of unpaidOrders(player.server)) if (order.idPlayer === player.player.id) noteOrder(player.server, order);
}

/** The daily tasks come first, since their points move the passes. */
function* leftTonight(actor: Actor, shown: readonly Ending[]): Generator<Leftover> {
  yield* leftoversOf(actor);
  for (const { activity } of shown) yield { title: activity.title, claims: claimsTonight(actor, activity.id) };
}

function* claimsTonight(actor: Actor, actId: number): Generator<() => void> {
  const run = runOf(actor, actId);
  if (run && isOver(actor, run)) yield* claimsBesides(actor, run);
  if (run && areLinesOver(actor, run)) yield* reachedLines(actor, run);
}

/**
 * Whether the activity is open and the player has seen this edition. A payment can also reach it while he is away, and then counts as if he
 * had been there. `sharedStart` is the start of an edition that all players share.
 */
function isShown(actor: Actor, { told, states }: ReturnType<typeof own.of>, activity: Activity, sharedStart?: number): boolean {
  const toldStart = told[activity.id];
  const paidStart = states[activity.id]?.recharged ? states[activity.id].start : undefined;
  if (!toldStart && !paidStart) return false;
  const start = sharedStart ?? editionOf(actor.server, activity, actor)?.start;
  return !!start && (start === toldStart || (start === paidStart && hasLevelFor(actor, activity)));
}

const isOver = ({ now }: { now: number }, { activity, edition }: Pick<Run, 'activity' | 'edition'>): boolean =>
  now + 1 >= showEndOf(activity, edition);

export const hasLinesOfDay = ({ daily, claimedDaily }: Activity): boolean => !!(daily || claimedDaily);

/**
 * Lines that begin anew each day are owed only for days on which the player was in or has paid. Those of the last day wait as long as the
 * edition is shown.
 */
function areLinesOver(actor: Actor, run: Run): boolean {
  const { activity, edition, state } = run;
  if (!hasLinesOfDay(activity)) return isOver(actor, run);
  const day = dayOf(Math.min(actor.now, edition.end - 1));
  return (isOver(actor, run) || actor.now + 1 < edition.end) && (state.lastDayIn === day || state.lastDayPaid === day);
}

/** The claims of the feature's rules. An error in them does not stop those of the lines. */
const claimsBesides = (actor: Actor, run: Run): Iterable<() => void> => {
  const { leftovers } = hooksOf(actor.server, run.activity.id);
  return leftovers ? untilError(actor, run.activity.title, () => leftovers(actor, run)) : [];
};

/** Lines with a goal of 0 are free gifts, which lapse. */
const isOwed = ({ goal = 1, paidBy = 'claim', pack }: Line): boolean => goal > 0 && paidBy === 'claim' && !pack;

function* reachedLines(actor: Actor, run: Run): Generator<() => void> {
  const { id, lines = [] } = run.activity;
  const before = run.state.claimed.length;
  let progress = progressIn(actor, run);
  for (const [index, line] of lines.entries()) {
    if (progress < (line.goal ?? 1) || !isOwed(line) || whatStops(actor, run, index)) continue;
    yield () => payLine(actor, run, index);
    progress = progressIn(actor, run);
  }
  // Some lines are paid by themselves when others are claimed.
  if (run.state.claimed.length > before) yield () => tellAct(actor, id);
}
