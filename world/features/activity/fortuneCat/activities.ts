import { Act } from '#wire/Act';
import { type Activity, everyDays } from '../frame/records';

export const activities: Activity[] = [
  {
    id: Act.fortuneCat,
    title: 'Fortune Cat',
    schedule: everyDays(14, 7),
    level: 11,
    entrance: { name: 'Cat', look: ['gold', 'cat'], time: true, order: 1 },
  },
];
