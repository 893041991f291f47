import type { Goods } from '#world/content/kit';
import type { Activity } from '#world/features/activity/frame/calendar/Activity';
import { always } from '#world/features/activity/frame/calendar/schedules';

const [DIAMONDS, GOLD, STONE, HERO_EXP, SCROLL, HERO_CHEST, CHOICE] = [100, 101, 104, 300, 301, 50001, 57001];
const [CELESTE, CELESTES_SKIN] = [100402, 310040201];

/** A tier is reached with recharges of `money` in all. It gives a reward on that day and on each of the next two. */
export const TIERS: readonly { id: number; money: number; days: readonly Goods[] }[] = [
  {
    id: 272,
    money: 6,
    days: [
      [
        [CELESTE, 1],
        [SCROLL, 5],
        [GOLD, 50000],
      ],
      [
        [DIAMONDS, 100],
        [HERO_EXP, 30000],
      ],
      [
        [SCROLL, 5],
        [STONE, 100],
      ],
    ],
  },
  {
    id: 273,
    money: 98,
    days: [
      [
        [CELESTES_SKIN, 1],
        [SCROLL, 10],
        [GOLD, 200000],
      ],
      [
        [DIAMONDS, 300],
        [HERO_EXP, 100000],
      ],
      [
        [HERO_CHEST, 1],
        [STONE, 300],
      ],
    ],
  },
  {
    id: 2827,
    money: 328,
    days: [
      [
        [CELESTE, 2],
        [SCROLL, 20],
        [CHOICE, 2],
      ],
      [
        [DIAMONDS, 800],
        [HERO_EXP, 300000],
      ],
      [
        [HERO_CHEST, 3],
        [STONE, 800],
      ],
    ],
  },
];

export const activities: readonly Activity[] = TIERS.map(({ id, days }) => ({
  id,
  title: 'First Recharge',
  schedule: always,
  level: 4,
  lines: days.map((goods, i) => ({ goal: i + 1, goods })),
}));
