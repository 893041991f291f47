import { Func } from '#wire/Func';
import type { ActivityFile } from '#world/features/activity/frame/records';

export const entrances: ActivityFile['entrances'] = [
  { func: Func.levelPackages, name: 'Level Up', look: ['forest', 'upgrade'], order: 50 },
];
