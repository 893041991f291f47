import { Item } from '#wire/Item';
import { type FeatureContent, idsOf, table } from '#world/content/kit';

const ids = idsOf('activity', 0);

/** A task is done when `goal` players have reached a team level. `residentsADay` residents reach it every day. */
export const SERVER_TASKS = [
  { task: 1, level: 20, goal: 20, residentsADay: 5 },
  { task: 2, level: 30, goal: 30, residentsADay: 3 },
  { task: 3, level: 40, goal: 40, residentsADay: 2 },
  { task: 4, level: 45, goal: 5, residentsADay: 1 },
] as const;

export const giftOfTask = (task: number): number => ids.gift(task);

export const content: FeatureContent = {
  tables: [
    table(
      's_svr_active_task',
      ['sk_task_type'],
      SERVER_TASKS.map(({ task, goal }) => ({ sk_task_type: task, sk_val: goal, sk_package: giftOfTask(task) })),
    ),
  ],
  packages: Object.fromEntries(
    SERVER_TASKS.map(({ task }) => [
      giftOfTask(task),
      [
        [Item.diamonds, 100 * task],
        [Item.gold, 50_000 * task],
      ],
    ]),
  ),
};
