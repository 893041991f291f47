import { Item } from '#wire/Item';
import { SpareAct } from '#wire/SpareAct';
import type { Goods } from '#world/content/FeatureContent';
import { idsOf } from '#world/content/ids';
import { type Activity, everyDays, Hub, type Line } from '../frame/records';

export const RECHARGE_RUN = 662;
export const HOLIDAY_TASKS = 695;
export const FINAL_GIFT = idsOf('activity', 21).gift(1);
export const DIAMONDS_A_DAY = 60;
export const DAYS_OF_RUN = 3;
export const LEVELS_A_DAY = 5;

const eachDay = (days: number, lineOf: (day: number) => Line): Line[] => Array.from({ length: days }, (_, i) => lineOf(i + 1));

const weekOfTasks = (title: string, goal: number, goodsOf: (day: number) => Goods) => ({
  schedule: everyDays(7),
  claimedDaily: true,
  lines: eachDay(7, (day) => ({ goal, title: `Day ${day}: ${title}`, goods: goodsOf(day), params: { 2: day } })),
});

export const activities: Activity[] = [
  {
    id: RECHARGE_RUN,
    title: 'Three-Day Run',
    schedule: everyDays(7),
    lines: eachDay(DAYS_OF_RUN, (day) => ({
      goal: day,
      goods: [
        [Item.recruitmentScroll, day],
        [Item.gold, 30_000 * day],
      ],
      params: { 2: DIAMONDS_A_DAY, 3: day === DAYS_OF_RUN ? FINAL_GIFT : 0 },
    })),
    tab: { group: Hub.rebates, look: ['sea', 'podium'], name: '3-Day Run', order: 5 },
  },
  {
    id: HOLIDAY_TASKS,
    title: 'Daily Trials',
    progress: { deed: 'battleWon' },
    ...weekOfTasks('win {0} battles', 3, (day) => [
      [Item.diamonds, 10 * day],
      [Item.gold, 20_000],
    ]),
    tab: { group: Hub.holiday, look: ['ember', 'dungeon-gate'], order: 5 },
  },
  {
    id: SpareAct.heroTasks,
    title: 'Drill Week',
    progress: { deed: 'heroLevelled' },
    ...weekOfTasks('level heroes up {0} times', LEVELS_A_DAY, (day) => [
      [Item.heroExperience, 5000 * day],
      [Item.breakthroughStone, 20],
    ]),
    tab: { group: Hub.events, look: ['forest', 'muscle-up'], order: 5 },
  },
];
