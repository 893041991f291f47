/*
 * Declares four activities that sell packs, with their schedules, prices and goods. Where params
 * hold a pack id, it is the same id as in packs, so the two must change together. The weekend
 * order has no lines: its goods stand in WEEKEND_GOODS, from which content.ts builds the table and
 * packages that rules.ts reads on a purchase.
 */
import { Act } from '#wire/Act';
import { Item } from '#wire/Item';
import { UserRecord } from '#wire/UserRecord';
import { type Goods, idsOf } from '#world/content/kit';
import { type Activity, daysFromSetOff, everyDays, Hub, weekdays, whenSetOff } from '../frame/records';

export const ids = idsOf('activity', 35);

export const SURPRISE_ORDER = 2501;

/**
 * The stones follow from the scrolls: bundle(8) gives 8 scrolls and 160 stones.
 */
const bundle = (scrolls: number, ...more: Goods): Goods => [
  [Item.recruitmentScroll, scrolls],
  [Item.breakthroughStone, 20 * scrolls],
  ...more,
];

/**
 * Rows 11 to 13 belong to these packs, rows 21 to 23 to the weekend goods, clear of rows 1 and 2
 * below.
 */
const pkPacks = [6, 30, 68].map((price, i) => ({ id: ids.row(11 + i), price }));

export const WEEKEND_GOODS = [
  { name: 'Picnic Basket', price: 6, limit: 1, goods: bundle(2) },
  { name: 'Market Bundle', price: 30, limit: 2, goods: bundle(8, [Item.friendshipMedal, 20]) },
  { name: 'Festival Chest', price: 68, limit: 2, goods: bundle(15, [Item.heroChest, 1]) },
].map((goods, i) => ({ ...goods, id: ids.row(21 + i) }));

export const activities: Activity[] = [
  {
    id: SURPRISE_ORDER,
    title: 'Surprise Order',
    schedule: whenSetOff(12),
    params: { 4: ids.row(1) },
    packs: [{ id: ids.row(1), price: 30 }],
    lines: [{ goods: bundle(5, [Item.diamonds, 600]), paidBy: 'rule' }],
  },
  {
    id: Act.artifactOrder,
    title: 'Artifact Order',
    schedule: daysFromSetOff(3),
    params: { 2: ids.row(2) },
    packs: [{ id: ids.row(2), price: 68 }],
    lines: [{ goods: [[Item.heroChest, 2]], paidBy: 'rule' }],
  },
  {
    id: Act.pkOrder,
    title: "Champion's Order",
    schedule: everyDays(7),
    level: 14,
    packs: pkPacks,
    lines: pkPacks.map(({ id }, i) => ({ goal: i + 1, params: { 2: id }, goods: bundle(2 + 6 * i, [Item.gold, 50_000 * (i + 1)]) })),
    entrance: { name: 'Duel', look: ['ember', 'laurels-trophy'], order: 5 },
  },
  {
    id: Act.weekendOrder,
    title: 'Weekend Order',
    schedule: weekdays(6, 7),
    record: UserRecord.weekendOrder,
    packs: WEEKEND_GOODS.map(({ id, name, price, limit }) => ({ id, name, price, limit })),
    tab: { group: Hub.weekend, look: ['desert', 'basket'] },
  },
];
