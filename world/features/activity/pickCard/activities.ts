import { idsOf } from '#world/content/ids';
import { lotteryLevels } from '../draws/things';
import type { Look } from '../frame/calendar/Activity';
import { type Activity, everyDays, Hub } from '../frame/records';
import { specialOffer } from '../specialPacks/offers';

export const [RUNE_MINE, SNATCHER, TALENT_BOX, GOLDEN_EGG, COMPASS, EGG_BONUS] = [636, 637, 638, 670, 2607, 2682] as const;

/** The gifts for the owners of the two week cards. */
export const BONUS_GIFTS = [idsOf('activity', 61).gift(11), idsOf('activity', 61).gift(12)];

const weekly = everyDays(7);
const lottery = (id: number, title: string, look: Look): Activity => ({
  id,
  title,
  schedule: weekly,
  level: lotteryLevels[id],
  tab: { group: Hub.draws, look },
});

export const activities: Activity[] = [
  lottery(GOLDEN_EGG, 'Golden Egg', ['gold', 'cosmic-egg']),
  { ...lottery(RUNE_MINE, 'Rune Mine', ['frost', 'mine-wagon']), ...specialOffer(RUNE_MINE) },
  { ...lottery(TALENT_BOX, 'Talent Box', ['void', 'locked-chest']), ...specialOffer(TALENT_BOX) },
  lottery(COMPASS, 'Compass', ['sea', 'compass']),
  lottery(SNATCHER, 'Snatcher', ['ember', 'robot-grab']),
  { id: EGG_BONUS, title: 'Week Card Gifts', schedule: weekly, params: { 2: BONUS_GIFTS[0], 3: BONUS_GIFTS[1] } },
];
