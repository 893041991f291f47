import { Act } from '#wire/Act';
import type { Activity } from '#world/features/activity/frame/calendar/Activity';
import { always } from '#world/features/activity/frame/calendar/schedules';
import { packActivities } from './packs';

export const activities: readonly Activity[] = [
  { id: Act.firstRechargeBonus, title: 'First Recharge Bonus', schedule: always, progress: { deed: 'recharged' } },
  ...packActivities,
];
