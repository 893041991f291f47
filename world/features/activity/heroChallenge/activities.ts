import { MapType } from '#wire/MapType';
import { type Activity, serverDays } from '../frame/records';

export const HERO_CHALLENGE = 4434;

/** The carnival shows this activity in each of its four weeks. */
export const activities: Activity[] = [
  { id: HERO_CHALLENGE, title: 'Hero Challenge', schedule: serverDays(1, 28), params: { 2: MapType.heroChallenge1 } },
];
