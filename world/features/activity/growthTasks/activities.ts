import { UserRecord } from '#wire/UserRecord';
import { type Activity, everyDays, Hub } from '../frame/records';

export const GROWTH_TASKS = 4431;
export const DAYS = 15;

export const activities: Activity[] = [
  {
    id: GROWTH_TASKS,
    title: 'Fifteen Days',
    schedule: everyDays(35, DAYS),
    record: UserRecord.growthTasks,
    tab: { group: Hub.orders, look: ['sea', 'stairs-goal'], name: '15 Days', order: 1 },
  },
];
