/** The end of all claims: what a player has reached in an activity and not claimed comes by mail. */
import type { Actor } from '#world/game/Actor';
import { dayOf } from '#world/game/calendar';
import type { GameServer } from '#world/game/GameServer';
import { type Leftover, leftovers, mailLeftovers } from '#world/game/leftovers';
import { isResident } from '#world/game/residents';
import { Alarm } from '#world/game/schedule';
import { lineIdOf } from './Activity';
import { claimLine, progressIn } from './progress';
import { activityOf, editionOf, hooksOf, own, type Run, runOf, showEndOf } from './state';

interface Claimant {
  readonly idPlayer: number;
  readonly actId: number;
}

/** Goes off in the last second of an edition that `setOff` has started, since it may end at any time of the day. */
export const lastCall = new Alarm<Claimant>('activity/lastCall');

/** Call this in the last second of the day, while the counts of the day still stand. */
export function callAll(server: GameServer): void {
  for (const player of server.players) {
    if (isResident(player)) continue;
    const actor = server.actor(player);
    mailLeftovers(actor, leftTonight(actor));
  }
}

/** Mails what is left of an activity, for which there will be no other time. */
export function callFor(actor: Actor, actId: number): void {
  const run = shownRun(actor, actId);
  if (run) mailLeftovers(actor, [leftIn(actor, run)]);
}

/** The daily tasks come first, since their points move the passes. */
function* leftTonight(actor: Actor): Generator<Leftover> {
  for (const left of leftovers.all(actor.server)) yield* left(actor);
  for (const actId of Object.keys(own.of(actor.player).told)) {
    const run = shownRun(actor, Number(actId));
    if (run && endsTonight(actor, run)) yield leftIn(actor, run);
  }
}

/** The activity as it is open for the player, if he has seen this edition. */
function shownRun(actor: Actor, actId: number): Run | undefined {
  const activity = activityOf(actor.server, actId);
  const start = own.of(actor.player).told[actId];
  return activity && start && editionOf(actor.server, activity, actor)?.start === start ? runOf(actor, actId) : undefined;
}

/** What is claimed day by day is owed only for days on which the player was in. Claims of the last day wait as long as the edition is shown. */
function endsTonight({ now }: Actor, { activity, edition, state }: Run): boolean {
  const isOver = now + 1 >= showEndOf(activity, edition);
  if (!activity.daily && !activity.claimedDaily) return isOver;
  return (isOver || now + 1 < edition.end) && state.lastDayIn === dayOf(Math.min(now, edition.end - 1));
}

const leftIn = (actor: Actor, run: Run): Leftover => ({ title: run.activity.title, claims: claimsIn(actor, run) });

/** Lines with a goal of 0 are free gifts, which lapse. */
function* claimsIn(actor: Actor, run: Run): Generator<() => void> {
  const { id, lines = [] } = run.activity;
  yield* hooksOf(actor.server, id).leftovers?.(actor, run) ?? [];
  for (const [index, { goal = 1, paidBy = 'claim', pack }] of lines.entries())
    if (paidBy === 'claim' && !pack && goal > 0 && !run.state.claimed.includes(index) && progressIn(actor, run) >= goal)
      yield () => claimLine(actor, lineIdOf(id, index));
}
