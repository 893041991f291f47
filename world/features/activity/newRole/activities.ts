import { type Activity, roleDays } from '../frame/records';
import { suppliesFor } from '../packs/wares';

const FIRST_DAY_ACT = 2733;
export const WHOLE_EVENT = 2744;
const FIRST_DAY = 2;
/** The recharges that each day needs, in diamonds. */
const GOALS = [60, 300, 680];
/** On the day after the last goal players can only claim rewards. */
const LAST_DAY = FIRST_DAY + GOALS.length;

export const days = GOALS.map((goal, i) => ({ id: FIRST_DAY_ACT + i, day: FIRST_DAY + i, goal, goods: suppliesFor(goal / 10) }));

export const activities: Activity[] = [
  {
    id: WHOLE_EVENT,
    title: 'First Steps',
    schedule: roleDays(FIRST_DAY, LAST_DAY),
    entrance: { name: 'Starter', look: ['forest', 'sprout'], time: true, order: 3 },
  },
  ...days.map(
    ({ id, day, goal, goods }): Activity => ({
      id,
      title: `First Steps, day ${day}`,
      schedule: roleDays(day, day),
      showDays: LAST_DAY - day,
      progress: { deed: 'recharged' },
      lines: [{ goal, goods }],
    }),
  ),
];
