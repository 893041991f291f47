/*
 * Describes the weekend boss and his five task activities as plain records. All six share one
 * schedule and one family, and differ in their goals, goods and tabs. The boss has one line for
 * each batch, while the lines of a task are built from its list of goals.
 */
import { WEEKEND_BOSS, WeekendTasks } from '#game/ui/activity/weekendBoss/weekendActs';
import { Item } from '#wire/Item';
import { type Activity, functionOfAct, Hub, type Line, weekdays } from '../frame/records';

/** The batches of rewards. Each has the number of a camp. */
export const BATCHES = [1, 2, 3, 4, 5, 6];

const common = { schedule: weekdays(1, 7), family: WEEKEND_BOSS };

/**
 * Goods grow with the position of a goal, not with its size. The first line gives 20 diamonds and
 * 1 special item, the second 40 diamonds and 2. The goal fills the {0} in the title.
 */
const tasks = (id: number, title: string, goals: readonly number[], special: number): Activity => ({
  ...common,
  id,
  title: 'Boss Tasks',
  lines: goals.map(
    (goal, n): Line => ({
      goal,
      title,
      goods: [
        [Item.diamonds, 20 * (n + 1)],
        [special, n + 1],
      ],
    }),
  ),
  tab: { group: Hub.contests, look: ['night', 'checklist'], getway: functionOfAct(WEEKEND_BOSS), order: 4 },
});

/**
 * The boss's own lines carry a batch number as their goal and name no goods.
 */
export const activities: Activity[] = [
  {
    ...common,
    id: WEEKEND_BOSS,
    title: 'Weekend Boss',
    lines: BATCHES.map((batch) => ({ goal: batch, params: { 2: batch }, paidBy: 'rule' })),
    tab: { group: Hub.contests, look: ['night', 'crowned-skull'], order: 4 },
  },
  tasks(WeekendTasks.fights, 'Fights this weekend: {0}', [2, 5], Item.twoHoursOfGold),
  tasks(WeekendTasks.elementFights, 'Fights against an elemental boss: {0}', [1, 3], Item.recruitmentScroll),
  tasks(WeekendTasks.twilightFights, 'Fights against light or dark: {0}', [1, 3], Item.heroChest),
  tasks(WeekendTasks.damage, 'Deal {0} damage in one fight', [20_000, 100_000], Item.twoHoursOfLearning),
  tasks(WeekendTasks.allDamage, 'Deal {0} damage in all', [200_000, 1_000_000], Item.recruitmentScroll),
];
