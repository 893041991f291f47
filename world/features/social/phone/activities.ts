import { Func } from '#wire/Func';
import type { ActivityFile } from '#world/features/activity/frame/records';

export const entrances: ActivityFile['entrances'] = [
  { func: Func.phoneBinding1, name: 'Phone', look: ['noon', 'vibrating-smartphone'], order: 80 },
  { func: Func.phoneBinding, name: 'Secure', look: ['night', 'padlock'], order: 80 },
];
