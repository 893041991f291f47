import { Attr } from '#wire/Attr';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { type Goods, idsOf, type MoodName } from '#world/content/kit';
import { type Activity, type ActivityFile, always, everyDays, Hub, type Line, type Pack } from '../frame/records';

const ids = idsOf('activity', 34);

export const DAY_FUNDS = [2612, 2622];
export const NEW_FUND = 2731;
export const CELEBRATION_FUND = 2641;
export const GROWTH_FUNDS = [315, 316];

const DAYS = 7;
const MAKE_UP_DIAMONDS = 20;

/** The goods of a day: diamonds on odd days, other items on even ones, and a hero on the last. `size` multiplies the amounts. */
function goodsOfDay(day: number, size: number): Goods {
  if (day === DAYS) return [[Item.heroChest, size]];
  if (day % 2) return [[Item.boundDiamonds, 300 * size]];
  return [day === 4 ? [Item.breakthroughStone, 200 * size] : [Item.recruitmentScroll, 5 * size]];
}

const week = (lineOfDay: (day: number) => Line): Line[] => Array.from({ length: DAYS }, (_, i) => ({ goal: i + 1, ...lineOfDay(i + 1) }));

const dayFund = (id: number, title: string, size: number, look: readonly [MoodName, string]): Activity => ({
  id,
  title,
  schedule: everyDays(14, 10),
  loginBits: true,
  params: { 4: DAYS, 5: ids.row(size) },
  packs: [{ id: ids.row(size), price: 30 * size }],
  lines: week((day) => ({ goods: goodsOfDay(day, size), params: { 2: Item.diamonds, 3: MAKE_UP_DIAMONDS }, paidBy: 'rule' })),
  tab: { group: Hub.monthFunds, look },
});

/** A fund that pays by team level. The page shows the price of the package in parameter 2. */
const growthFund = (id: number, title: string, pack: Pack, levels: readonly number[]): Activity => ({
  id,
  title,
  schedule: always,
  progress: { attribute: Attr.teamLevel },
  params: { 2: pack.id },
  packs: [pack],
  lines: levels.map((goal, i) => ({ goal, goods: [[Item.boundDiamonds, 10 * pack.price + 100 * i]] })),
  tab: { group: Hub.passes, look: ['forest', 'growth'], order: 4 },
});

export const activities: Activity[] = [
  dayFund(DAY_FUNDS[0], 'Silver Fund', 1, ['frost', 'two-coins']),
  dayFund(DAY_FUNDS[1], 'Gold Fund', 2, ['gold', 'coins-pile']),
  {
    id: NEW_FUND,
    title: 'Starlight Fund',
    schedule: everyDays(14),
    progress: 'day',
    params: { 2: ids.row(3), 4: DAYS },
    packs: [{ id: ids.row(3), price: 30 }],
    lines: week((day) => ({ goods: goodsOfDay(day, 1) })),
    tab: { group: Hub.funds, look: ['night', 'falling-star'], name: 'Starlight' },
  },
  {
    id: CELEBRATION_FUND,
    title: 'Celebration Fund',
    schedule: everyDays(14),
    progress: 'day',
    params: { 2: ids.row(4) },
    packs: [{ id: ids.row(4), price: 68 }],
    lines: week((day) => ({ title: 'Day {0} of the celebration', goods: [...goodsOfDay(day, 2), [Item.gold, 50_000]] })),
    tab: { group: Hub.funds, look: ['rose', 'party-popper'], name: 'Celebration' },
  },
  growthFund(GROWTH_FUNDS[0], 'Growth Fund', { id: 66, price: 30 }, [12, 15, 20, 25, 30]),
  growthFund(GROWTH_FUNDS[1], 'Growth Fund II', { id: 67, price: 68 }, [35, 40, 50, 60, 70]),
];

export const entrances: ActivityFile['entrances'] = [{ func: Func.monthFund, name: 'Fund', look: ['gold', 'two-coins'], order: 4 }];
