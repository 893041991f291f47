import { LocalAct } from '#wire/LocalAct';
import { SpareAct } from '#wire/SpareAct';
import { type Activity, always, Hub } from '../frame/records';

/** These tabs come last, unless they have a red dot. */
export const activities: Activity[] = [
  { id: LocalAct.publicNotice, title: 'News', tab: { group: Hub.welfare, look: ['noon', 'scroll-unfurled'], order: 10 } },
  { id: LocalAct.preNotice, title: 'Coming up', tab: { group: Hub.welfare, look: ['dusk', 'spyglass'], order: 11 } },
  { id: SpareAct.strategy, title: 'Guides', schedule: always, tab: { group: Hub.welfare, look: ['forest', 'open-book'], order: 12 } },
  { id: SpareAct.privacyPolicy, title: 'Privacy', schedule: always, tab: { group: Hub.welfare, look: ['night', 'padlock'], order: 14 } },
];
