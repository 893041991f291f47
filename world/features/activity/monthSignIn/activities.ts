import { LocalAct } from '#wire/LocalAct';
import { type Activity, Hub } from '../frame/records';

export const activities: Activity[] = [
  { id: LocalAct.monthSign, title: 'Sign-in', tab: { group: Hub.welfare, look: ['noon', 'calendar'] } },
];
