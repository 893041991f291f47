import { Act } from '#wire/Act';
import { type Activity, daysFromSetOff } from '../frame/records';

export const MULTIPLE = 4;

export const activities: Activity[] = [
  { id: Act.fourFoldRecharge, title: 'Four-fold Recharge', schedule: daysFromSetOff(7), params: { 2: MULTIPLE } },
];
