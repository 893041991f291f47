import { Item } from '#wire/Item';
import { idsOf } from '#world/content/ids';
import { type Activity, always, everyDays, type Line, whenSetOff } from '../frame/records';
import { suppliesFor, wares } from '../packs/wares';

const ids = idsOf('activity', 42);

export const MONEY_TIERS = 2200;
export const DIAMOND_TIERS = 1900;
const FIRST_CASH_PACK = 10622;
const OFFER_HOURS = 72;

/** A line that sells a package. Parameter 2 is the package and parameter 3 the discount. */
function sold(packageId: number, price: number, percentOff: number, daily = false): Line {
  return { goods: suppliesFor(price), params: { 2: packageId, 3: percentOff }, pack: { id: packageId, price, daily } };
}

export const cashPacks = [1, 6, 12, 30].map(
  (price, i): Activity => ({
    id: FIRST_CASH_PACK + i,
    title: 'Deal of the Day',
    schedule: always,
    lines: [sold(ids.gift(10 + i), price, 90 - 10 * i, true)],
  }),
);

export const activities: Activity[] = [
  {
    id: MONEY_TIERS,
    title: 'Golden Stairs',
    schedule: whenSetOff(OFFER_HOURS),
    lines: [6, 30, 68, 128].map((price, i) => ({ ...sold(ids.gift(i), price, 80 - 10 * i), goal: i + 1 })),
  },
  {
    id: DIAMOND_TIERS,
    title: 'Diamond Stairs',
    schedule: everyDays(7),
    lines: [80, 300, 600].map((price, i) => ({
      goal: i + 1,
      goods: wares({
        [Item.gold]: 400 * price,
        [Item.breakthroughStone]: price / 2,
        [Item.heroExperience]: 200 * price,
        [i < 2 ? Item.recruitmentScroll : Item.chestOfChoice]: i + 1,
      }),
      params: { 2: price, 3: 20 * (i + 1) },
      paidBy: 'rule',
    })),
  },
  ...cashPacks,
];
