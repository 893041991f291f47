import { LocalAct } from '#wire/LocalAct';
import { type Activity, Hub } from '#world/features/activity/frame/records';

export const activities: Activity[] = [
  {
    id: LocalAct.searchSign,
    title: 'Search Sign-in',
    tab: { group: Hub.welfare, name: 'Search', look: ['sea', 'magnifying-glass'], order: 90 },
  },
];
