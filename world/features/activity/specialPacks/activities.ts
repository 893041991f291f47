import { SpareAct } from '#wire/SpareAct';
import { type Activity, everyDays, Hub, type Tab } from '../frame/records';
import { giftOf, WISHES } from './offers';

/** The tabs for the packs of a draw. They have their own ids, and are shown while the draw runs. */
const tab = (id: number, title: string, look: Tab['look']): Activity => ({
  id,
  title,
  schedule: everyDays(7),
  tab: { group: Hub.packs, look, order: 1 },
});

export const activities: Activity[] = [
  tab(SpareAct.soulTreeRecharge, 'Mine Pack', ['forest', 'mine-wagon']),
  tab(SpareAct.soulTreeBuy, 'Mine Sale', ['forest', 'price-tag']),
  tab(SpareAct.arcaneRecharge, 'Box Pack', ['void', 'spell-book']),
  tab(SpareAct.talentBoxGift, 'Box Sale', ['void', 'price-tag']),
  tab(SpareAct.magicRecharge, 'Magic Pack', ['night', 'magic-swirl']),
  tab(SpareAct.magicLotteryGift, 'Magic Sale', ['night', 'price-tag']),
  { ...tab(WISHES, 'Wish Sale', ['rose', 'falling-star']), params: { 2: giftOf(WISHES) } },
];
