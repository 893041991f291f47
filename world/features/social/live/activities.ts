import { MINUTE_S } from '#platform/time/durations';
import { Item } from '#wire/Item';
import { type Activity, always } from '#world/features/activity/frame/records';

export const FIRST_BROADCAST = 2570;
export const TIME_LIVE = 10461;
export const DAYS_LIVE = 2571;

export const activities: Activity[] = [
  {
    id: FIRST_BROADCAST,
    title: 'Go Live',
    schedule: always,
    level: 10,
    lines: [
      {
        goods: [
          [Item.boundDiamonds, 100],
          [Item.recruitmentScroll, 1],
          [Item.gold, 50_000],
        ],
      },
    ],
    entrance: { name: 'Live', look: ['rose', 'video-camera'], order: 80 },
  },
  {
    id: TIME_LIVE,
    title: 'Time on Air',
    schedule: always,
    lines: [10, 30, 60, 180].map((minutes) => ({
      goal: minutes * MINUTE_S,
      title: `Be live for ${minutes} minutes`,
      goods: [
        [Item.boundDiamonds, 2 * minutes],
        [Item.heroExperience, 500 * minutes],
      ],
    })),
  },
  {
    id: DAYS_LIVE,
    title: 'Days on Air',
    schedule: always,
    lines: [1, 3, 7, 14].map((days) => ({
      goal: days,
      title: `Be live on ${days} ${days > 1 ? 'days' : 'day'}`,
      goods: [
        [Item.recruitmentScroll, days],
        [Item.breakthroughStone, 10 * days],
      ],
    })),
  },
];
