import { type Activity, everyDays, Hub } from '../frame/records';

export const SKIN_LOTTERY = 2645;

export const activities: Activity[] = [
  { id: SKIN_LOTTERY, title: 'Skin Lottery', schedule: everyDays(14), tab: { group: Hub.draws, look: ['rose', 'hanger'] } },
];
