import { Item } from '#wire/Item';
import { idsOf } from '#world/content/ids';
import { lotteryLevels } from '../draws/things';
import { type Activity, everyDays, Hub } from '../frame/records';

export const WISH_LOTTERY = 2644;
export const DAYS = 14;

const ids = idsOf('activity', 66);
/** The values of parameter 3, which say whether a pack's limit applies to a day or to the whole edition. */
const [DAILY, IN_ALL] = [1, 2];
const schedule = everyDays(DAYS);

/** A pack with one line for each purchase. */
const pack = (id: number, title: string, price: number, stars: number, limit: number, renewal: number): Activity => ({
  id,
  title,
  schedule,
  level: lotteryLevels[WISH_LOTTERY],
  daily: renewal === DAILY,
  params: { 2: ids.gift(id % 100), 3: renewal },
  packs: [{ id: ids.gift(id % 100), price, limit, daily: renewal === DAILY }],
  lines: Array.from({ length: limit }, (_, i) => ({ goal: i + 1, goods: [[Item.wishingStar, stars]], paidBy: 'rule' })),
  tab: { group: Hub.draws, look: ['gold', 'falling-star'], name: 'Star Packs' },
});

export const PACKS = [
  pack(2630, 'First Stars', 6, 5, 1, IN_ALL),
  pack(2631, 'Handful of Stars', 30, 10, 2, DAILY),
  pack(2632, 'Shower of Stars', 98, 35, 3, DAILY),
];

export const activities: Activity[] = [
  {
    id: WISH_LOTTERY,
    title: 'Wish Lottery',
    schedule,
    level: lotteryLevels[WISH_LOTTERY],
    tab: { group: Hub.draws, look: ['dusk', 'magic-lamp'] },
  },
  ...PACKS,
];
