import { LocalAct } from '#wire/LocalAct';
import { type Activity, Hub } from '../frame/records';

export const activities: Activity[] = [
  { id: LocalAct.eudemonWeekCards, title: 'Week Cards', tab: { group: Hub.welfare, look: ['forest', 'ticket'], order: 3 } },
  { id: LocalAct.weekCard3, title: 'Hero Card', tab: { group: Hub.welfare, look: ['ember', 'crested-helmet'], order: 4 } },
  { id: LocalAct.weekCard4, title: 'Scroll Card', tab: { group: Hub.welfare, look: ['sea', 'tied-scroll'], order: 5 } },
  { id: LocalAct.voidWeekCard, title: 'Void Card', tab: { group: Hub.welfare, look: ['void', 'vortex'], order: 6 } },
];
