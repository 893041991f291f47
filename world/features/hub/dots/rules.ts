import { countDayIn, payLine, whatStops } from '#world/features/activity/frame/calendar/progress';
import { activitiesOf, hooksOf, type Run, runOf } from '#world/features/activity/frame/calendar/state';
import type { Actor } from '#world/game/Actor';
import { Deputy } from '#world/game/Deputy';
import type { Feature } from '#world/game/Feature';
import { claimAll, type Leftover, leftoversOf, reachedGoals } from '#world/game/leftovers';

/** Most red dots are for what waits to be claimed. A player who is up to date has claimed and used it, so he gets nothing for it here. */
export const rules = (): Feature => ({
  // All other features have brought him up to date by now.
  order: 110,
  upToDate: (actor) => void claimAll(new Deputy(actor), everythingFor),
});

function* everythingFor(actor: Actor): Generator<Leftover> {
  yield* leftoversOf(actor);
  for (const { id, title } of activitiesOf(actor.server)) {
    const run = runOf(actor, id);
    if (run) yield { title, claims: claimsOf(actor, run) };
  }
  const counters = new Set(actor.server.tables.rows('s_achieve').map(({ sk_achieveType }) => sk_achieveType));
  yield { title: 'Goals', claims: reachedGoals(actor, counters) };
}

/** Unlike at the end of an activity, this includes what was free. */
function* claimsOf(actor: Actor, run: Run): Generator<() => void> {
  countDayIn(actor, run);
  yield* hooksOf(actor.server, run.activity.id).leftovers?.(actor, run) ?? [];
  for (const index of run.activity.lines?.keys() ?? []) if (!whatStops(actor, run, index)) yield () => payLine(actor, run, index);
}
