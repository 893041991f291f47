import { type Activity, everyDays, Hub } from '../frame/records';

export const EXCHANGE = 2563;
/** The price in diamonds. */
export const REFRESH_PRICE = 30;
export const WANTED_GROUP = 1;

export const activities: Activity[] = [
  {
    id: EXCHANGE,
    title: 'Collector',
    schedule: everyDays(7),
    params: { 2: REFRESH_PRICE, 3: WANTED_GROUP },
    tab: { group: Hub.eudemonArena, look: ['forest', 'trade'] },
  },
];
