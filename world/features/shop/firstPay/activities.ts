import { Item } from '#wire/Item';
import type { Goods } from '#world/content/kit';
import type { Activity } from '#world/features/activity/frame/calendar/Activity';
import { always } from '#world/features/activity/frame/calendar/schedules';

const CELESTE = 100402;
const CELESTES_SKIN = 310040201;

/** A tier is reached with recharges of `money` in all. It gives a reward on that day and on each of the next two. */
export const TIERS: readonly { id: number; money: number; days: readonly Goods[] }[] = [
  {
    id: 272,
    money: 6,
    days: [
      [
        [CELESTE, 1],
        [Item.recruitmentScroll, 5],
        [Item.gold, 50000],
      ],
      [
        [Item.diamonds, 100],
        [Item.heroExperience, 30000],
      ],
      [
        [Item.recruitmentScroll, 5],
        [Item.breakthroughStone, 100],
      ],
    ],
  },
  {
    id: 273,
    money: 98,
    days: [
      [
        [CELESTES_SKIN, 1],
        [Item.recruitmentScroll, 10],
        [Item.gold, 200000],
      ],
      [
        [Item.diamonds, 300],
        [Item.heroExperience, 100000],
      ],
      [
        [Item.heroChest, 1],
        [Item.breakthroughStone, 300],
      ],
    ],
  },
  {
    id: 2827,
    money: 328,
    days: [
      [
        [CELESTE, 2],
        [Item.recruitmentScroll, 20],
        [Item.chestOfChoice, 2],
      ],
      [
        [Item.diamonds, 800],
        [Item.heroExperience, 300000],
      ],
      [
        [Item.heroChest, 3],
        [Item.breakthroughStone, 800],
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
