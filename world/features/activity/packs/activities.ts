import { Item } from '#wire/Item';
import type { Goods } from '#world/content/FeatureContent';
import { idsOf } from '#world/content/ids';
import { levelOfGroup } from '../frame/calendar/groups';
import { type Activity, everyDays, Hub, type Tab } from '../frame/records';
import { suppliesFor, wares } from './wares';

const ids = idsOf('activity', 40);
const packageOf = (actId: number) => ids.gift(actId % 1000);

/** The kinds of limit, which pages read from parameter 3. */
const [NO_LIMIT, DAILY, PER_EDITION] = [0, 1, 2];
/** A goal that nobody can reach, so that the line never looks as if it could be claimed. */
const OUT_OF_REACH = 1_000_000;

interface Listed {
  readonly title: string;
  readonly price: number;
  /** The number of purchases; 0 means any number. */
  readonly limit: number;
  readonly daily?: true;
  readonly goods: Goods;
}

const paramsOf = (id: number, { limit, daily }: Listed) => ({ 2: packageOf(id), 3: limit ? (daily ? DAILY : PER_EDITION) : NO_LIMIT });
const packOf = (id: number, { price, limit, daily }: Listed) => ({ id: packageOf(id), price, limit, daily });

/** An activity with one line, whose goal is the number of purchases. */
const byGoal = (id: number, listed: Listed): Activity => ({
  id,
  title: listed.title,
  schedule: everyDays(7, 6),
  showDays: 1,
  params: paramsOf(id, listed),
  lines: [{ goal: listed.limit || OUT_OF_REACH, goods: listed.goods, pack: packOf(id, listed) }],
});

/** An activity with one line for each purchase. A pack without a price is claimed instead. */
function byLines(id: number, listed: Listed): Activity {
  const { title, price, limit, daily, goods } = listed;
  const base = { id, title, schedule: everyDays(7), daily };
  if (!price) return { ...base, params: { 3: DAILY }, lines: [{ goal: 0, title, goods }] };
  const lines = Array.from({ length: limit }, (_, i) => ({ goal: i + 1, title, goods, paidBy: 'rule' as const }));
  return { ...base, params: paramsOf(id, listed), lines, packs: [packOf(id, listed)] };
}

/** The activities of a page. Their ids count from `first`, and only the first one has the tab. All come at its level. */
const page = (first: number, make: typeof byGoal, name: string, look: Tab['look'], packs: readonly Listed[]): Activity[] =>
  packs.map((pack, i) => ({
    ...make(first + i, pack),
    ...(i ? { level: levelOfGroup(Hub.packs) } : { tab: { group: Hub.packs, name, look } }),
  }));

export const goalPacks = page(
  2670,
  byGoal,
  'Market',
  ['gold', 'shop'],
  [
    { title: 'Morning Basket', price: 6, limit: 2, daily: true, goods: suppliesFor(6) },
    { title: "Merchant's Crate", price: 30, limit: 3, goods: suppliesFor(30) },
    { title: 'Caravan Load', price: 68, limit: 1, goods: wares({ [Item.recruitmentScroll]: 20, [Item.heroChest]: 2 }) },
    { title: 'Purse of Gold', price: 12, limit: 0, goods: wares({ [Item.gold]: 150_000 }) },
  ],
);

export const linePacks = [
  ...page(
    2817,
    byLines,
    'Sanctuary',
    ['noon', 'angel-wings'],
    [
      // Four goods fill the row. After fewer, it would show diamonds, which a free pack does not bring.
      {
        title: "Pilgrim's Bread",
        price: 0,
        limit: 1,
        daily: true,
        goods: wares({ [Item.gold]: 8000, [Item.breakthroughStone]: 10, [Item.heroExperience]: 3000, [Item.recruitmentScroll]: 1 }),
      },
      {
        title: 'Votive Candle',
        price: 6,
        limit: 2,
        daily: true,
        goods: wares({ [Item.breakthroughStone]: 60, [Item.heroExperience]: 30_000 }),
      },
      {
        title: 'Reliquary',
        price: 68,
        limit: 2,
        goods: wares({ [Item.breakthroughStone]: 600, [Item.recruitmentScroll]: 15, [Item.chestOfChoice]: 1 }),
      },
    ],
  ),
  ...page(
    2685,
    byLines,
    'Gold Rush',
    ['desert', 'gold-stack'],
    [
      { title: 'Nugget', price: 6, limit: 3, daily: true, goods: wares({ [Item.gold]: 80_000 }) },
      { title: 'Ingot', price: 30, limit: 3, goods: wares({ [Item.gold]: 400_000, [Item.twoHoursOfGold]: 2 }) },
      { title: 'Mother Lode', price: 98, limit: 2, goods: wares({ [Item.gold]: 1_500_000, [Item.twoHoursOfGold]: 8 }) },
    ],
  ),
  ...page(
    2654,
    byLines,
    'Wardrobe',
    ['rose', 'hanger'],
    [
      { title: 'Needle and Thread', price: 6, limit: 3, goods: suppliesFor(6) },
      { title: "Tailor's Trunk", price: 30, limit: 2, goods: suppliesFor(30) },
      { title: 'Dawn Armour', price: 128, limit: 1, goods: wares({ [Item.recruitmentScroll]: 10, [Item.knightOfTheDawn]: 1 }) },
    ],
  ),
];

export const activities: Activity[] = [...goalPacks, ...linePacks];
