/** The packs of the recharge centre. Each is an activity with one line for every purchase that is allowed. */

import { Item } from '#wire/Item';
import type { Goods } from '#world/content/kit';
import { dailyPackTab, FREE_PACKAGE } from '#world/features/activity/cyclicPacks/activities';
import type { Activity } from '#world/features/activity/frame/calendar/Activity';
import { always, everyDays, type Schedule, weekdays } from '#world/features/activity/frame/calendar/schedules';

export interface SoldPack {
  readonly activity: number;
  readonly name: string;
  /** The price in units of money. The buyer gets diamonds for it, besides the goods. */
  readonly price: number;
  readonly limit: number;
  readonly goods: Goods;
  readonly vip?: number;
}

/** The id of a pack's package. The client takes it from the last digits of the activity's id. */
export const packageIdOf = ({ activity }: SoldPack): number => activity % (activity > 20100 ? 1000 : 100);

export const dailyPacks: readonly SoldPack[] = [
  { activity: 20011, name: 'Pocket Money', price: 1, limit: 1, goods: [[Item.gold, 20000]] },
  {
    activity: 20012,
    name: 'Drill Pack',
    price: 3,
    limit: 2,
    goods: [
      [Item.heroExperience, 20000],
      [Item.breakthroughStone, 20],
    ],
  },
  {
    activity: 20013,
    name: 'Recruiting Pack',
    price: 6,
    limit: 1,
    goods: [
      [Item.recruitmentScroll, 3],
      [Item.gold, 50000],
    ],
  },
  {
    activity: 20014,
    name: "Captain's Pack",
    price: 8,
    limit: 1,
    goods: [
      [Item.recruitmentScroll, 3],
      [Item.breakthroughStone, 60],
      [Item.twoHoursOfGold, 1],
    ],
  },
  {
    activity: 20015,
    name: "Lord's Pack",
    price: 9,
    limit: 1,
    goods: [
      [Item.heroChest, 1],
      [Item.twoHoursOfGold, 2],
    ],
    vip: 2,
  },
];

/** The packs on the second, third and fourth sub-tab. */
export const periodPacks: readonly { readonly schedule: Schedule; readonly packs: readonly SoldPack[] }[] = [
  {
    schedule: weekdays(1, 7),
    packs: [
      {
        activity: 1021,
        name: 'Weekly Supplies',
        price: 30,
        limit: 3,
        goods: [
          [Item.recruitmentScroll, 10],
          [Item.gold, 200000],
        ],
      },
      {
        activity: 1022,
        name: 'Weekly Treasure',
        price: 68,
        limit: 2,
        goods: [
          [Item.recruitmentScroll, 20],
          [Item.breakthroughStone, 400],
          [Item.chestOfChoice, 1],
        ],
      },
    ],
  },
  {
    schedule: everyDays(30),
    packs: [
      {
        activity: 1131,
        name: 'Monthly Supplies',
        price: 128,
        limit: 2,
        goods: [
          [Item.recruitmentScroll, 40],
          [Item.heroExperience, 500000],
        ],
      },
      {
        activity: 1132,
        name: 'Monthly Treasure',
        price: 328,
        limit: 1,
        goods: [
          [Item.heroChest, 5],
          [Item.recruitmentScroll, 80],
          [Item.chestOfChoice, 3],
        ],
      },
    ],
  },
  {
    schedule: everyDays(14),
    packs: [
      {
        activity: 1049,
        name: 'Hall of Heroes',
        price: 98,
        limit: 2,
        goods: [
          [Item.heroChest, 3],
          [Item.recruitmentScroll, 15],
        ],
      },
      {
        activity: 1050,
        name: 'Breakthrough',
        price: 50,
        limit: 3,
        goods: [
          [Item.breakthroughStone, 600],
          [Item.gold, 300000],
        ],
      },
    ],
  },
];

export const essencePacks: readonly SoldPack[] = [
  {
    activity: 20112,
    name: 'Essence of Gold',
    price: 1,
    limit: 1,
    goods: [
      [Item.gold, 30000],
      [Item.twoHoursOfGold, 1],
    ],
  },
  {
    activity: 20113,
    name: 'Essence of Might',
    price: 3,
    limit: 1,
    goods: [
      [Item.breakthroughStone, 40],
      [Item.heroExperience, 20000],
    ],
  },
  {
    activity: 20114,
    name: 'Essence of Heroes',
    price: 6,
    limit: 1,
    goods: [
      [Item.recruitmentScroll, 4],
      [Item.breakthroughStone, 30],
      [Item.gold, 20000],
    ],
  },
];

export const soldPacks = [...dailyPacks, ...essencePacks, ...periodPacks.flatMap(({ packs }) => packs)];

/** The packages that buy everything that is left of several packs. */
export const DAILY_BUNDLE = 71;
export const DAILY_BUNDLE_PRICE = 18;
export const ESSENCE_BUNDLE = 115;

const sold = ({ activity, name, limit, goods, vip = 0 }: SoldPack, schedule?: Schedule): Activity => ({
  id: activity,
  title: name,
  desc: name,
  schedule: schedule ?? always,
  daily: !schedule,
  params: { 2: vip },
  lines: Array.from({ length: limit }, (_, i) => ({ goal: i + 1, goods, paidBy: 'rule' })),
});

const free = (id: number, title: string, goods: Goods, schedule?: Schedule): Activity => ({
  id,
  title,
  desc: title,
  schedule: schedule ?? always,
  daily: !schedule,
  lines: [{ goal: 0, goods }],
});

export const packActivities: readonly Activity[] = [
  {
    ...free(626, 'Daily Gift', [
      [Item.diamonds, 10],
      [Item.gold, 5000],
    ]),
    // The gift is also listed with the daily packs of the cyclic activities.
    params: { 2: FREE_PACKAGE },
    tab: dailyPackTab,
  },
  free(
    624,
    'Weekly Gift',
    [
      [Item.diamonds, 50],
      [Item.recruitmentScroll, 1],
    ],
    periodPacks[0].schedule,
  ),
  free(
    625,
    'Monthly Gift',
    [
      [Item.diamonds, 100],
      [Item.recruitmentScroll, 3],
    ],
    periodPacks[1].schedule,
  ),
  free(10464, 'A Drop of Essence', [
    [Item.diamonds, 10],
    [Item.breakthroughStone, 5],
  ]),
  ...[...dailyPacks, ...essencePacks].map((pack) => sold(pack)),
  ...periodPacks.flatMap(({ schedule, packs }) => packs.map((pack) => sold(pack, schedule))),
];
