import { SpareAct } from '#wire/SpareAct';
import { idsOf } from '#world/content/ids';
import { type Activity, everyDays, Hub, type Tab } from '../frame/records';
import { suppliesFor } from '../packs/wares';

const ids = idsOf('activity', 41);

/** The page lists a free pack only if it has a package. This package is never sold. */
export const FREE_PACKAGE = ids.gift(0);

/** The tab that puts an activity on this page. */
export const dailyPackTab: Tab = { group: Hub.cyclicDaily, look: ['desert', 'sunrise'] };

const daily = (id: number, title: string, price: number, limit: number): Activity => ({
  id,
  title,
  schedule: everyDays(7),
  daily: true,
  params: { 2: ids.gift(price) },
  lines: Array.from({ length: limit }, (_, i) => ({ goal: i + 1, goods: suppliesFor(price), paidBy: 'rule' })),
  packs: [{ id: ids.gift(price), price, limit, daily: true }],
  tab: { ...dailyPackTab, order: 1 },
});

export const activities: Activity[] = [
  daily(SpareAct.smallDailyPack, 'Breakfast Pack', 1, 1),
  daily(SpareAct.largeDailyPack, 'Midday Pack', 3, 2),
  daily(SpareAct.grandDailyPack, 'Evening Feast', 6, 3),
];
