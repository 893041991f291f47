import { Act } from '#wire/Act';
import type { Feature } from '#world/game/Feature';
import { type ActHooks, actHooks, lineOf, type Run } from '../frame/server';
import { moneyOf } from '../packs/selling';
import { activities, COUNTED_IN_MONEY, MOST_REPEATS } from './activities';

/**
 * Rewards that can be claimed again each time the player has recharged the goal's amount once more. The first extra is the number of
 * claims.
 */
export const rules = (): Feature => ({ adds: activities.map(({ id }) => actHooks.add(id, repeating)) });

const goalOf = (run: Run): number => lineOf(run, 0).goal ?? 1;

/** The recharged amount that was not yet used for a claim. */
function unclaimed(run: Run): number {
  const { recharged, extras } = run.state;
  const total = COUNTED_IN_MONEY.includes(run.activity.id) ? moneyOf(recharged) : recharged;
  return Math.min(total, MOST_REPEATS * goalOf(run)) - extras[0] * goalOf(run);
}

const earned = (run: Run): number => Math.floor(unclaimed(run) / goalOf(run));

const repeating: ActHooks = {
  progress: (_, run) => unclaimed(run),
  mayClaim: (_, { activity, isRunning }) => activity.id !== Act.paysAfterwards || !isRunning,
  times: (_, run) => earned(run),
  claimed(_, run) {
    run.state.extras[0] += earned(run);
    run.state.claimed = [];
  },
};
