import { UserRecord } from '#wire/UserRecord';
import { idsOf } from '#world/content/kit';
import { type Activity, everyDays, Hub } from '../frame/records';

export const PICTURE_PUZZLE = 693;
export const FINAL_REWARDS = idsOf('activity', 74).gift(1);

export const activities: Activity[] = [
  {
    id: PICTURE_PUZZLE,
    title: 'Picture Puzzle',
    schedule: everyDays(14),
    record: UserRecord.puzzleGift,
    params: { 1: FINAL_REWARDS },
    tab: { group: Hub.draws, look: ['rose', 'puzzle'], name: 'Puzzle', order: 6 },
  },
];
