import { Item } from '#wire/Item';
import { idsOf } from '#world/content/kit';
import { type Activity, everyDays, type Line } from '../frame/records';

const ids = idsOf('activity', 76);
export const HUNT = 645;
export const [STEP_PACK, CHEST] = [ids.gift(1), ids.gift(2)];

/** Line n is paid by purchase n. The first line only marks the start. */
const step = (n: number): Line => ({
  goal: Math.max(n, 1),
  paidBy: 'itself',
  goods: n
    ? [
        [Item.recruitmentScroll, 1],
        [Item.breakthroughStone, 100],
      ]
    : [],
  params: { 2: STEP_PACK, 3: n === 7 ? CHEST : 0 },
});

export const activities: Activity[] = [
  {
    id: HUNT,
    title: 'Treasure Hunt',
    schedule: everyDays(14),
    params: { 2: STEP_PACK },
    // The gains are shown as flying messages, which do not hide the runner.
    gainGroup: 0,
    packs: [{ id: STEP_PACK, price: 6, name: 'A Step of the Hunt', daily: true }],
    lines: Array.from({ length: 8 }, (_, n) => step(n)),
  },
];
