import { Item } from '#wire/Item';
import type { Goods } from '#world/content/FeatureContent';
import { type Activity, always, everyDays, Hub, type Line } from '../frame/records';
import { giftOfDay } from '../loginDays/rewards';

const PIECE_OF_GORM = 2101003;
const PIECE_OF_ZEPHYR = 2103101;

const days = (count: number, goodsOf: (day: number) => Goods): Line[] =>
  Array.from({ length: count }, (_, i) => ({ goal: i + 1, goods: goodsOf(i + 1) }));

/** The second and the seventh day give a hero. */
const FIRST_WEEK: Goods = [
  [Item.boundDiamonds, 100],
  [PIECE_OF_GORM, 30],
  [Item.recruitmentScroll, 5],
  [Item.breakthroughStone, 100],
  [Item.heroChest, 1],
  [Item.chestOfChoice, 1],
  [PIECE_OF_ZEPHYR, 30],
];

const firstWeek = (day: number): Goods => [FIRST_WEEK[day - 1], [Item.gold, 10_000 * day], [Item.heroExperience, 5000 * day]];

/** The last day of each week also gives a chest. */
const sixtyDays = (day: number): Goods => [...(day % 7 ? [] : [[Item.heroChest, 1] as const]), ...giftOfDay(1 + ((day - 1) % 14))];

const fiveDays = (id: number, title: string, tab: Activity['tab']): Activity => ({
  id,
  title,
  schedule: everyDays(14, 7),
  progress: 'loginDays',
  lines: days(5, giftOfDay),
  tab,
});

export const activities: Activity[] = [
  {
    id: 2,
    title: 'Seven-Day Gift',
    schedule: always,
    level: 3,
    progress: 'loginDays',
    lines: days(7, firstWeek),
    entrance: { name: '7 Days', look: ['gold', 'stars-stack'], tip: true },
  },
  {
    id: 56,
    title: 'Sixty Days',
    schedule: always,
    level: 8,
    progress: 'loginDays',
    inOrder: true,
    lines: days(60, sixtyDays),
    entrance: { name: '60 Days', look: ['frost', 'calendar'], tip: true, order: 1 },
  },
  { ...fiveDays(691, 'Holiday Gifts', { group: Hub.events, look: ['sea', 'palm-tree'] }), inOrder: true },
  fiveDays(696, 'Compass Days', { group: Hub.draws, look: ['desert', 'compass'], order: 5 }),
  fiveDays(58, 'Magic Days', { group: Hub.draws, look: ['void', 'magic-hat'], order: 5 }),
];
