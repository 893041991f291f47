import { Item } from '#wire/Item';
import { lotteryLevels } from '../draws/things';
import type { Look } from '../frame/calendar/Activity';
import { type Activity, everyDays } from '../frame/records';

const luckyBox = (id: number, firstDay: number, look: Look): Activity => ({
  id,
  title: 'Lucky Box',
  schedule: everyDays(14, 5, firstDay),
  level: lotteryLevels[643],
  showDays: 2,
  lines: [
    { goal: 3, goods: [[Item.luckyKey, 1]] },
    {
      goal: 5,
      goods: [
        [Item.breakthroughStone, 200],
        [Item.gold, 100000],
      ],
    },
    {
      goal: 8,
      goods: [
        [Item.royalSummons, 5],
        [Item.greaterSeal, 2],
      ],
    },
    {
      goal: 10,
      goods: [
        [Item.chestOfChoice, 1],
        [Item.diamonds, 500],
      ],
    },
  ],
  entrance: { name: 'Lucky Box', look, order: 5 },
});

/** These two take turns, one week each. */
export const activities: Activity[] = [
  luckyBox(643, 1, ['rose', 'open-treasure-chest']),
  luckyBox(644, 8, ['night', 'open-treasure-chest']),
];
