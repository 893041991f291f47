import { Item } from '#wire/Item';
import { SpareAct } from '#wire/SpareAct';
import { idsOf } from '#world/content/ids';
import { type Activity, everyDays, Hub, weekdays } from '../frame/records';
import { suppliesFor, wares } from '../packs/wares';

const ids = idsOf('activity', 43);

export const DIRECT_PURCHASE = 2562;
export const OPENING_PACK = 165;
/** The client uses this id. */
const OPENING_PACKAGE = 91;
/** The package of the recharge list that brings a bonus at the weekend, and the number of bonuses. */
export const [WEEKEND_PACKAGE, WEEKEND_BONUSES] = [2, 2];
const SATURDAY = 6;
const SUNDAY = 7;

export const weeklyPackages = (
  [
    {
      id: 2552,
      title: 'Weekly Chest',
      price: 30,
      goods: wares({ [Item.gold]: 200_000, [Item.recruitmentScroll]: 10, [Item.emberEgg]: 2 }),
      name: 'Weekly',
      look: ['sea', 'locked-chest'],
    },
    {
      id: 2553,
      title: 'Alliance Chest',
      price: 68,
      goods: wares({ [Item.breakthroughStone]: 500, [Item.recruitmentScroll]: 20, [Item.heroChest]: 2 }),
      name: 'Alliance',
      look: ['night', 'shaking-hands'],
    },
  ] as const
).map((weekly, i) => ({ ...weekly, packageId: ids.gift(10 + i), gift: ids.gift(20 + i) }));

export const activities: Activity[] = [
  {
    id: DIRECT_PURCHASE,
    title: 'Express Delivery',
    schedule: everyDays(7),
    lines: [6, 18, 30].map((price, i) => ({ goal: i + 1, goods: suppliesFor(price), params: { 2: ids.gift(i) } })),
    packs: [6, 18, 30].map((price, i) => ({ id: ids.gift(i), price })),
    tab: { group: Hub.dailyDeals, name: 'Express', look: ['sea', 'wooden-crate'] },
  },
  {
    id: OPENING_PACK,
    title: "Founder's Pack",
    schedule: everyDays(14, 5),
    level: 7,
    showDays: 2,
    lines: [
      { goods: wares({ [Item.gold]: 100_000, [Item.breakthroughStone]: 200, [Item.recruitmentScroll]: 10, [Item.chestOfChoice]: 1 }) },
    ],
    packs: [{ id: OPENING_PACKAGE, price: 30 }],
  },
  ...weeklyPackages.map(({ id, title, price, goods, name, look, packageId }) => ({
    id,
    title,
    schedule: everyDays(7),
    level: 15,
    lines: [{ goods, pack: { id: packageId, price } }],
    entrance: { name, look, time: true, order: 5 },
  })),
  {
    id: SpareAct.weekendPackage,
    title: 'Weekend Bonus',
    schedule: weekdays(SATURDAY, SUNDAY),
    lines: [{ goal: WEEKEND_BONUSES + 1, goods: suppliesFor(15), paidBy: 'rule' }],
    tab: { group: Hub.weekend, name: 'Bonus', look: ['desert', 'present'] },
  },
];
