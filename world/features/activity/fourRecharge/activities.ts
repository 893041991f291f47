import { type Activity, daysFromSetOff } from '../frame/records';

export const FOUR_FOLD = 2556;
export const MULTIPLE = 4;

export const activities: Activity[] = [
  { id: FOUR_FOLD, title: 'Four-fold Recharge', schedule: daysFromSetOff(7), params: { 2: MULTIPLE } },
];
