import { DAY_S } from '#platform/time/durations';
import { activitiesOf, runOf } from '#world/features/activity/frame/calendar/state';
import type { Activity } from '#world/features/activity/frame/records';
import { progressIn } from '#world/features/activity/frame/server';
import type { Actor } from '#world/game/Actor';
import type { Deed } from '#world/game/deeds';

/** How far a player has come towards the highest goal of an activity. */
export interface ActivityGoal {
  readonly name: string;
  readonly reached: number;
  readonly goal: number;
  /** The day of the edition, from 1, and the number of its days. Goals that begin anew each day have one day. */
  readonly day: number;
  readonly days: number;
}

/** He pays nothing, and fights bosses only in passing. */
const LEFT_OUT: readonly Deed[] = ['recharged', 'battleFought'];
const countsDeeds = ({ progress }: Activity) => typeof progress === 'object' && 'deed' in progress && !LEFT_OUT.includes(progress.deed);

/** The goals of the activities that run today. */
export function activityGoalsOf(actor: Actor): ActivityGoal[] {
  return activitiesOf(actor.server).flatMap((activity) => {
    const { id, title, daily, lines = [] } = activity;
    const run = lines.length && countsDeeds(activity) ? runOf(actor, id) : undefined;
    if (!run?.isRunning) return [];
    const { start, end } = run.edition;
    const [day, days] = daily ? [1, 1] : [run.day, Math.round((end - start) / DAY_S)];
    return { name: `${title} (${id})`, reached: progressIn(actor, run), goal: Math.max(...lines.map((line) => line.goal ?? 1)), day, days };
  });
}
