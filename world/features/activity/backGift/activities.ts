import { Act } from '#wire/Act';
import { idsOf } from '#world/content/ids';
import { type Activity, whenSetOff } from '../frame/records';

const ids = idsOf('activity', 47);

export const [FIXED_GIFT, CHOOSABLE_GIFT] = [ids.gift(1), ids.gift(2)];
export const PACKAGE = ids.gift(10);
export const LIMIT = 2;
const OFFER_HOURS = 7 * 24;

export const activities: Activity[] = [
  {
    id: Act.backGift,
    title: "Patron's Gift",
    schedule: whenSetOff(OFFER_HOURS),
    params: { 2: FIXED_GIFT, 3: CHOOSABLE_GIFT, 4: PACKAGE, 5: LIMIT },
  },
];
