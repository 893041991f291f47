import type { s_league_activity_item } from '#game/data/tables/s_league_activity';

/** A task that this many members can take has no limit. */
export const NO_LIMIT = 99999;

export type Period = Pick<
  s_league_activity_item,
  'sk_begin_time' | 'sk_end_time' | 'sk_recycle' | 'sk_recycle_interval' | 'sk_recycle_num'
>;

/** The last day of the run that `day` lies in. Undefined before, between and after the task's runs. */
export function lastDayOfRun(period: Period, day: number): number | undefined {
  const { sk_begin_time: first, sk_end_time: last, sk_recycle, sk_recycle_interval, sk_recycle_num } = period;
  const cycle = last - first + 1 + sk_recycle_interval;
  const run = Math.floor((day - first) / cycle);
  const end = last + run * cycle;
  return run >= 0 && run <= (sk_recycle ? sk_recycle_num : 0) && day <= end ? end : undefined;
}

/**
 * The day after the present period of tasks, or 0. The period ends with the task that began last. If that is over, the end of a repeated
 * task counts.
 */
export function dayAfterPeriod(tasks: readonly Period[], day: number): number {
  const begun = Math.max(...tasks.map(({ sk_begin_time }) => sk_begin_time).filter((begin) => begin <= day));
  const first = tasks.find(({ sk_begin_time }) => sk_begin_time === begun);
  if (!first) return 0;
  if (first.sk_end_time >= day) return first.sk_end_time + 1;
  const end = tasks.flatMap((task) => (task.sk_recycle && lastDayOfRun(task, day)) || []).at(-1);
  return end ? end + 1 : 0;
}

/** Numbered in the order in which the list shows them. */
export enum OFFER_REWARD_STATE {
  canGet,
  notComplete,
  hasGet,
}

/** Where the player stands with a task. */
export interface OfferStanding {
  readonly value: number;
  readonly isReached: boolean;
  readonly isTaken: boolean;
  /** How many members can still take it. */
  readonly left: number;
}

export function offerStateOf({ isReached, isTaken, left }: OfferStanding): OFFER_REWARD_STATE {
  if (isTaken || !left) return OFFER_REWARD_STATE.hasGet;
  return isReached ? OFFER_REWARD_STATE.canGet : OFFER_REWARD_STATE.notComplete;
}
