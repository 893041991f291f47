import { LocalAct } from '#wire/LocalAct';
import { type Activity, Hub } from '../frame/records';

export const activities: Activity[] = [
  { id: LocalAct.goldTouch, title: 'Gold Touch', tab: { group: Hub.welfare, look: ['desert', 'gold-stack'], order: 1 } },
];
