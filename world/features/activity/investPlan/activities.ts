import { Act } from '#wire/Act';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import type { Goods } from '#world/content/kit';
import { type Activity, type ActivityFile, everyDays } from '../frame/records';

/** The diamonds that the player must recharge, and those that he then invests. */
export const [GOAL, COST] = [300, 500];

const DAYS = 5;

const goodsOfDay = (day: number): Goods => [
  [Item.boundDiamonds, 200 + 50 * day],
  day % 2 ? [Item.recruitmentScroll, day] : [Item.breakthroughStone, 50 * day],
];

export const activities: Activity[] = [
  {
    id: Act.investPlan,
    title: 'Invest Plan',
    schedule: everyDays(7),
    progress: 'day',
    params: { 2: GOAL, 3: COST },
    lines: Array.from({ length: DAYS }, (_, i) => ({ goal: i + 1, goods: goodsOfDay(i + 1) })),
  },
];

export const entrances: ActivityFile['entrances'] = [
  { func: Func.investPlan, name: 'Invest', look: ['sea', 'bank'], time: true, order: 4 },
];
