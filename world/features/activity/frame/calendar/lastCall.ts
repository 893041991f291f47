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
    server.guarded(`leftovers of player ${player.id}`, () => mailLeftovers(actor, leftTonight(actor)));
  }
}

/** Mails what is left of an activity, for which there will be no other time. */
export function callFor(actor: Actor, actId: number): void {
  const run = shownRun(actor, actId);
  if (run) mailLeftovers(actor, [besidesLines(actor, run), inLines(actor, run)]);
}

/** The daily tasks come first, since their points move the passes. */
function* leftTonight(actor: Actor): Generator<Leftover> {
  for (const left of leftovers.all(actor.server)) yield* left(actor);
  for (const actId of Object.keys(own.of(actor.player).told)) {
    const run = shownRun(actor, Number(actId));
    if (run && isOver(actor, run)) yield besidesLines(actor, run);
    if (run && areLinesOver(actor, run)) yield inLines(actor, run);
  }
}

/** The activity as it is open for the player, if he has seen this edition. */
function shownRun(actor: Actor, actId: number): Run | undefined {
  const activity = activityOf(actor.server, actId);
  const start = own.of(actor.player).told[actId];
  return activity && start && editionOf(actor.server, activity, actor)?.start === start ? runOf(actor, actId) : undefined;
}

const isOver = ({ now }: Actor, { activity, edition }: Run): boolean => now + 1 >= showEndOf(activity, edition);

/**
 * Lines that begin anew each day are owed only for days on which the player was in. Those of the last day wait as long as the edition is
 * shown.
 */
function areLinesOver(actor: Actor, run: Run): boolean {
  const { activity, edition, state } = run;
  if (!activity.daily && !activity.claimedDaily) return isOver(actor, run);
  return (isOver(actor, run) || actor.now + 1 < edition.end) && state.lastDayIn === dayOf(Math.min(actor.now, edition.end - 1));
}

const besidesLines = (actor: Actor, run: Run): Leftover => ({
  title: run.activity.title,
  claims: hooksOf(actor.server, run.activity.id).leftovers?.(actor, run) ?? [],
});

const inLines = (actor: Actor, run: Run): Leftover => ({ title: run.activity.title, claims: reachedLines(actor, run) });

/** Lines with a goal of 0 are free gifts, which lapse. */
function* reachedLines(actor: Actor, run: Run): Generator<() => void> {
  for (const [index, { goal = 1, paidBy = 'claim', pack }] of (run.activity.lines ?? []).entries())
    if (paidBy === 'claim' && !pack && goal > 0 && !run.state.claimed.includes(index) && progressIn(actor, run) >= goal)
      yield () => claimLine(actor, lineIdOf(run.activity.id, index));
}
