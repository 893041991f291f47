/** What the purchase of a pass brings. */
import type { ItemBase } from '#game/data/ItemBase';
import { s_gift } from '#game/data/tables/s_gift';
import { mergedByType } from './tracks';

export interface PaidStep {
  readonly items: readonly ItemBase[];
  readonly isReached: boolean;
}

export interface Totals {
  readonly all: readonly ItemBase[];
  /** What can be taken as soon as it is paid. */
  readonly atOnce: readonly ItemBase[];
}

/** `given` comes with the payment itself. Both lists are in the order of the item types. */
export function totalsOf(given: readonly ItemBase[], steps: readonly PaidStep[]): Totals {
  const sum = (counted: readonly PaidStep[]) =>
    mergedByType([...given, ...counted.flatMap(({ items }) => items)])
      .filter(({ itemNum }) => itemNum > 0)
      .sort((a, b) => a.itemType - b.itemType);
  return { all: sum(steps), atOnce: sum(steps.filter(({ isReached }) => isReached)) };
}

/** The steps of a table, each with the package of `s_gift` that `giftOf` names. */
export const paidSteps = <Task extends { sk_task_val: number }>(
  tasks: readonly Task[],
  progress: number,
  giftOf: (task: Task) => number,
): PaidStep[] => tasks.map((task) => ({ items: s_gift.Ins.Query(giftOf(task)), isReached: progress >= task.sk_task_val }));
