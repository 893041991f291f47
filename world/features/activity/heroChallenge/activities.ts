import { Act } from '#wire/Act';
import { MapType } from '#wire/MapType';
import { type Activity, serverDays } from '../frame/records';

/** The carnival shows this activity in each of its four weeks. */
export const activities: Activity[] = [
  { id: Act.heroChallenge, title: 'Hero Challenge', schedule: serverDays(1, 28), params: { 2: MapType.heroChallenge1 } },
];
