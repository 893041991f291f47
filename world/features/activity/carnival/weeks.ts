/** The four weeks of the carnival as plain data: the tasks, goods and gifts of each day. */

import { GOODS_A_SHOP } from '#game/ui/shop/goods/ShopType';
import { Attr } from '#wire/Attr';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { MapType, mapIdOf } from '#wire/MapType';
import type { Goods } from '#world/content/FeatureContent';
import { idsOf } from '#world/content/ids';
import { type Activity, lineIdOf } from '../frame/records';

export const ids = idsOf('activity', 20);
export const TICKET = ids.item(1);
export const LOTTERY = 4435;
export const DAYS = [1, 2, 3, 4, 5, 6, 7];

const PIECES = 2_000_000;
const BEFORE_FIRST_MAP = mapIdOf(MapType.mainLine, 0);

interface Kind {
  readonly title: string;
  readonly progress: Activity['progress'];
  readonly getway?: number;
  /** The difference between the goals of one task and the next in a week. */
  readonly step: number;
  /** The value from which the goals of a week count, for progress that continues from week to week. */
  readonly from?: (week: number) => number;
}

/** The ids of the activities depend on the order of the kinds, so add new kinds at the end. */
const KINDS = {
  login: { title: 'Log in on day {0}', progress: 'day', step: 1 },
  maps: {
    title: 'Pass {0} maps of the main line',
    progress: { attribute: Attr.highestMap },
    getway: Func.mainLineBattle,
    step: 3,
    from: (week) => BEFORE_FIRST_MAP + 12 * week,
  },
  recharge: { title: 'Recharge {0} diamonds', progress: { deed: 'recharged' }, getway: Func.rechargeCentre, step: 60 },
  draws: { title: 'Recruit {0} heroes', progress: { deed: 'heroDrawn' }, getway: Func.recruitment, step: 5 },
  level: { title: 'Reach team level {0}', progress: { attribute: Attr.teamLevel }, getway: Func.mainLineBattle, step: 12 },
  wins: { title: 'Win {0} battles', progress: { deed: 'battleWon' }, getway: Func.dailyBattles, step: 10 },
  quick: { title: 'Fight {0} quick fights', progress: { deed: 'quickFight' }, getway: Func.quickFight, step: 2 },
  tower: {
    title: 'Win {0} times in the tower',
    progress: { deed: 'battleWon', detail: MapType.trialTower },
    getway: Func.trialTower,
    step: 3,
  },
  forge: { title: 'Equipment merged: {0}', progress: { deed: 'equipmentForged' }, getway: Func.equipCompound, step: 1 },
  arena: { title: 'Fight {0} times in the arena', progress: { deed: 'arenaFight' }, getway: Func.arena, step: 3 },
  voyages: { title: 'Send out {0} voyages', progress: { deed: 'voyageSent' }, getway: Func.voyages, step: 2 },
  // A member builds once a day, and the task comes on the fifth day.
  guild: { title: 'Builds for your guild: {0}', progress: { deed: 'guildBuild' }, getway: Func.guild, step: 1 },
  plunder: { title: 'Plunder {0} talents', progress: { deed: 'talentPlundered' }, getway: Func.talentPlunder, step: 2 },
  runes: { title: 'Runes merged: {0}', progress: { deed: 'runeForged' }, getway: Func.runeTab, step: 2 },
} satisfies Record<string, Kind>;

type KindName = keyof typeof KINDS;
/**
 * For each kind, the difference between the id of its activity and that of the week. 5 and 15 are missing because the client reads the
 * values of those activities as stages.
 */
const ACT_OFFSETS = [1, 2, 3, 4, 6, 7, 8, 9, 10, 11, 12, 13, 14, 16];

/** The kinds of task on the second and the third tag of each day. They fit the names that the client has for these tags. */
const FIRST_WEEK: readonly (readonly [KindName, KindName])[] = [
  ['maps', 'draws'],
  ['wins', 'quick'],
  ['tower', 'forge'],
  ['maps', 'arena'],
  ['voyages', 'guild'],
  ['quick', 'forge'],
  ['tower', 'level'],
];
/** Plundering and forging runes open after level 30, in the second week. */
const LATER_WEEKS: typeof FIRST_WEEK = DAYS.map((day) =>
  day === 6 ? ['plunder', 'runes'] : day % 2 ? ['draws', 'quick'] : ['maps', 'arena'],
);

/** The login gifts by day. */
const DAY_GIFTS: Goods = [
  [Item.recruitmentScroll, 3],
  [Item.breakthroughStone, 60],
  [Item.twoHoursOfGold, 2],
  [Item.chestOfChoice, 1],
  [Item.recruitmentScroll, 5],
  [Item.breakthroughStone, 150],
  [Item.heroChest, 1],
];

export interface Task {
  readonly actId: number;
  readonly lineId: number;
  readonly kind: Kind;
  /** The day of the week, from 1. */
  readonly day: number;
  readonly tag: number;
  readonly goal: number;
  readonly title: string;
  readonly goods: Goods;
}

function tasksOf(week: number, openAct: number): Task[] {
  const tasks: Task[] = [];
  const add = (name: KindName, day: number, tag: number, goods: Goods) => {
    const kind: Kind = KINDS[name];
    const actId = openAct + ACT_OFFSETS[Object.keys(KINDS).indexOf(name)];
    const index = tasks.filter((task) => task.actId === actId).length;
    const goal = (kind.from?.(week) ?? 0) + kind.step * (index + 1);
    const title = kind.title.replace('{0}', String(name === 'login' ? 7 * week + goal : goal % BEFORE_FIRST_MAP));
    tasks.push({ actId, lineId: lineIdOf(actId, index), kind, day, tag, goal, title, goods });
  };
  for (const day of DAYS) {
    const [second, third] = (week ? LATER_WEEKS : FIRST_WEEK)[day - 1];
    add('login', day, 1, [DAY_GIFTS[day - 1], [TICKET, 2]]);
    add('recharge', day, 1, [
      [Item.recruitmentScroll, 2 + day],
      [TICKET, 3],
    ]);
    for (const size of [1, 2]) {
      add(second, day, 2, [
        [Item.diamonds, 20 * size],
        [Item.gold, 10_000 * size],
      ]);
      add(third, day, 3, [
        [Item.breakthroughStone, 20 * size],
        [Item.heroExperience, 5000 * size],
      ]);
    }
  }
  return tasks;
}

/** Each day has an offer for one diamond, and a pack at half its price. */
const goodsOf = (shopType: number) =>
  DAYS.flatMap((day) => [
    { day, title: 'Bargain of the Day', items: [[Item.gold, 20_000 * day]] as Goods, price: 1, was: 50 * day, limit: 1 },
    {
      day,
      title: 'Half-Price Pack',
      items: [
        [Item.recruitmentScroll, 2 * day],
        [TICKET, day],
      ] as Goods,
      price: 100 * day,
      was: 200 * day,
      limit: 2,
    },
  ]).map((goods, i) => ({ ...goods, id: shopType * GOODS_A_SHOP + i + 1 }));

/** The chests of a week. `goal` is the number of claimed tasks. */
const chestsOf = (hero: number): readonly { goal: number; goods: Goods }[] => [
  {
    goal: 6,
    goods: [
      [Item.diamonds, 100],
      [TICKET, 2],
    ],
  },
  { goal: 13, goods: [[Item.recruitmentScroll, 5]] },
  { goal: 20, goods: [[Item.chestOfChoice, 1]] },
  { goal: 27, goods: [[Item.recruitmentScroll, 10]] },
  { goal: 34, goods: [[PIECES + hero, 50]] },
];

const prizesOf = (hero: number): Goods => [
  [PIECES + hero, 20],
  [Item.diamonds, 100],
  [Item.gold, 50_000],
  [Item.recruitmentScroll, 3],
  [Item.breakthroughStone, 80],
  [Item.heroChest, 1],
  [Item.heroExperience, 30_000],
  [Item.chestOfChoice, 1],
  [Item.twoHoursOfGold, 2],
  [Item.diamonds, 300],
];

export const WEEKS = [
  { openAct: 4200, shopType: 200, func: Func.carnival4200, hero: 102101 },
  { openAct: 4000, shopType: 201, func: Func.carnival4000, hero: 101100 },
  { openAct: 4100, shopType: 202, func: Func.carnival4100, hero: 103102 },
  { openAct: 4300, shopType: 204, func: Func.carnival4300, hero: 102102 },
].map((one, week) => ({
  ...one,
  week,
  boxAct: one.openAct + 26,
  tasks: tasksOf(week, one.openAct),
  goods: goodsOf(one.shopType),
  chests: chestsOf(one.hero),
  prizes: prizesOf(one.hero),
  showcase: [
    [one.hero, 1],
    [Item.chestOfChoice, 1],
    [Item.heroChest, 1],
  ] as Goods,
}));

export type Week = (typeof WEEKS)[number];

export const taskActsOf = ({ tasks }: Week): number[] => [...new Set(tasks.map(({ actId }) => actId))];
