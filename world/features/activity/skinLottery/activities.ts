import { lotteryLevels } from '../draws/things';
import { type Activity, everyDays, Hub } from '../frame/records';

export const SKIN_LOTTERY = 2645;

export const activities: Activity[] = [
  {
    id: SKIN_LOTTERY,
    title: 'Skin Lottery',
    schedule: everyDays(14),
    level: lotteryLevels[SKIN_LOTTERY],
    tab: { group: Hub.draws, look: ['rose', 'hanger'] },
  },
];
