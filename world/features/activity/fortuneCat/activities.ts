import { FORTUNE_CAT } from '#game/ui/activity/fortuneCat/catWheel';
import { type Activity, everyDays } from '../frame/records';

export const activities: Activity[] = [
  {
    id: FORTUNE_CAT,
    title: 'Fortune Cat',
    schedule: everyDays(14, 7),
    level: 11,
    entrance: { name: 'Cat', look: ['gold', 'cat'], time: true, order: 1 },
  },
];
