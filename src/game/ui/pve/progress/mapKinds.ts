import { MapType } from '#wire/MapType';

const ACTIVITY_BOSS_TYPES = 10;
const FIRST_BOSS_ACTIVITY = 261;

export const isHolyLand = (mapType: number): boolean => mapType >= MapType.holyLand1 && mapType <= MapType.holyLand5;

/** The activity that the maps of an activity boss belong to; 0 for any other map type. */
export function bossActivityOf(mapType: number): number {
  const n = mapType - MapType.activityBossFirst;
  return n >= 0 && n < ACTIVITY_BOSS_TYPES ? FIRST_BOSS_ACTIVITY + n : 0;
}
