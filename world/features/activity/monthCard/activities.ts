import { LocalAct } from '#wire/LocalAct';
import { type Activity, Hub } from '../frame/records';

export const activities: Activity[] = [
  { id: LocalAct.monthCard, title: 'Month Cards', tab: { group: Hub.welfare, look: ['gold', 'moon'], order: 2 } },
];
