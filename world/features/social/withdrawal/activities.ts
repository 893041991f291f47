import { type Activity, everyDays } from '../../activity/frame/records';

export const CASH_TASKS = 4436;

export const activities: Activity[] = [{ id: CASH_TASKS, title: 'Cash Tasks', schedule: everyDays(14) }];
