import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import type { Goods } from '#world/content/FeatureContent';
import { type Activity, type ActivityFile, everyDays, Hub } from '../frame/records';

const gift = (minutes: number, ...goods: Goods[number]) => ({ seconds: 60 * minutes, goods: [goods] });

/** The gifts of a day, with the time online that each needs. Three short visits are enough for all. */
export const ONLINE_GIFTS = [
  gift(5, Item.gold, 10_000),
  gift(10, Item.heroExperience, 5000),
  gift(15, Item.boundDiamonds, 20),
  gift(20, Item.breakthroughStone, 20),
  gift(30, Item.twoHoursOfGold, 1),
  gift(40, Item.recruitmentScroll, 1),
];

/** The gifts of the festival are three times as large. */
export const activities: Activity[] = [
  {
    id: 641,
    title: 'Festival Hours',
    schedule: everyDays(14, 7),
    progress: 'onlineSeconds',
    daily: true,
    lines: ONLINE_GIFTS.map(({ seconds, goods }) => ({ goal: seconds, goods: goods.map(([type, amount]) => [type, 3 * amount]) })),
    tab: { group: Hub.events, look: ['dusk', 'pocket-watch'] },
  },
];

export const entrances: ActivityFile['entrances'] = [
  { func: Func.onlineTimeGifts, name: 'Festival', look: ['dusk', 'party-flags'], order: 2 },
];
