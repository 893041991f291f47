import { Func } from '#wire/Func';
import { type Activity, type ActivityFile, whenSetOff } from '../frame/records';

export const MAIN_QUEST = 236;
const DAYS = 7;

/** This activity only sets the time. The goals are achievements, and the reward belongs to a task. */
export const activities: Activity[] = [{ id: MAIN_QUEST, title: 'A Hero Awaits', schedule: whenSetOff(24 * DAYS), showDays: DAYS }];

export const entrances: ActivityFile['entrances'] = [{ func: Func.mainQuestRewards, name: 'Vex', look: ['void', 'ninja-head'] }];
