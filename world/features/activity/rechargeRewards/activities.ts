import { Act } from '#wire/Act';
import { Item } from '#wire/Item';
import type { Goods } from '#world/content/FeatureContent';
import type { Look } from '../frame/calendar/Activity';
import { type Activity, everyDays, Hub, weekdays } from '../frame/records';

/** The goals of these activities are in units of money, those of the others in diamonds. */
export const COUNTED_IN_MONEY = [170, 2609];
/** How often the line can be claimed in an edition. Pages read this from parameter 1. */
export const MOST_REPEATS = 999;
const SATURDAY = 6;
const SUNDAY = 7;

const repeated = (id: number, title: string, look: Look, goal: number, goods: Goods, group: number = Hub.rebates): Activity => ({
  id,
  title,
  schedule: everyDays(7),
  params: { 1: MOST_REPEATS },
  lines: [{ goal, goods }],
  tab: { group, look, order: 5 },
});

export const activities: Activity[] = [
  repeated(160, 'Free Picks', ['frost', 'mine-wagon'], 300, [[Item.runePick, 2]]),
  repeated(161, 'Free Claws', ['ember', 'robot-grab'], 300, [[Item.luckyClaw, 2]]),
  repeated(162, 'Free Keys', ['void', 'locked-chest'], 300, [[Item.talentKey, 2]]),
  repeated(163, 'Free Magic', ['night', 'crystal-ball'], 300, [[Item.callingStone, 2]]),
  repeated(170, 'Free Scrolls', ['noon', 'scroll-unfurled'], 30, [[Item.recruitmentScroll, 3]]),
  repeated(2609, 'Free Needles', ['sea', 'compass'], 30, [[Item.compassNeedle, 2]]),
  {
    ...repeated(Act.paysAfterwards, 'Savings', ['gold', 'piggy-bank'], 300, [[Item.doubloon, 50]]),
    schedule: everyDays(7, 5),
    showDays: 2,
  },
  repeated(171, 'Holiday Pay', ['rose', 'party-popper'], 680, [
    [Item.heroChest, 1],
    [Item.breakthroughStone, 100],
    [Item.gold, 50_000],
  ]),
  repeated(2569, 'Rush Hour', ['desert', 'sands-of-time'], 300, [
    [Item.gold, 20_000],
    [Item.heroExperience, 20_000],
  ]),
  { ...repeated(172, 'Cashback', ['forest', 'gems'], 300, [[Item.diamonds, 60]], Hub.weekend), schedule: weekdays(SATURDAY, SUNDAY) },
];
