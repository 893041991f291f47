import { Act } from '#wire/Act';
import { type Activity, everyDays } from '../frame/records';

export const HOURS = 4;

/** The time box can be claimed once a week, after a recharge of any size. Its content is calculated at the claim. */
export const activities: Activity[] = [
  {
    id: Act.timeBox,
    title: 'Time Box',
    schedule: everyDays(7),
    params: { 4: HOURS },
    progress: { deed: 'recharged' },
    lines: [{ goal: 1 }],
  },
];
