import { idsOf } from '#world/content/ids';
import { type Activity, everyDays, Hub } from '../frame/records';

const ids = idsOf('activity', 46);

export const CUSTOM_GIFT = 10222;
/** The gifts that contain the possible rewards for each slot. */
export const SLOT_GIFTS = [1, 2, 3].map(ids.gift);
export const PACKAGE = ids.gift(10);

export const activities: Activity[] = [
  {
    id: CUSTOM_GIFT,
    title: 'Custom Gift',
    schedule: everyDays(7, 6),
    showDays: 1,
    params: { 1: SLOT_GIFTS[0], 2: SLOT_GIFTS[1], 3: SLOT_GIFTS[2], 5: PACKAGE },
    tab: { group: Hub.packs, name: 'Custom', look: ['void', 'present'] },
  },
];
