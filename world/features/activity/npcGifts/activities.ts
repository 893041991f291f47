import { type Activity, everyDays, Hub } from '../frame/records';

/** The team level from which players get the visitor and the red packets. */
export const LEVEL = 10;

export const VISITOR = 2583;
export const RAIN = 2584;
export const SPRING_RAIN = 2698;

export const activities: Activity[] = [
  {
    id: VISITOR,
    title: 'Gift Bearer',
    schedule: everyDays(7),
    level: LEVEL,
    tab: { group: Hub.events, look: ['forest', 'present'], order: 8 },
  },
  {
    id: RAIN,
    title: 'Envelope Rain',
    schedule: everyDays(7),
    level: LEVEL,
    tab: { group: Hub.events, look: ['ember', 'envelope'], order: 8 },
  },
  { id: SPRING_RAIN, title: 'Spring Rain', schedule: everyDays(14, 7), tab: { group: Hub.spring, look: ['rose', 'envelope'], order: 8 } },
];
