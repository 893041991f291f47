import { Attr } from '#wire/Attr';
import { Func } from '#wire/Func';
import { UserRecord } from '#wire/UserRecord';
import { type Activity, type ActivityFile, roleDays } from '../frame/records';

/** The chain of recharges lasts as long as this daily gift, and has its hooks. */
export const LOGIN_GIFT = 690;

export const activities: Activity[] = [
  {
    id: LOGIN_GIFT,
    title: "God King's Wish",
    schedule: roleDays(1, 10),
    progress: 'loginDays',
    daily: true,
    record: UserRecord.creationDayRecharge,
    lines: [{ goods: [[Attr.boundDiamonds, 20]] }],
  },
];

export const entrances: ActivityFile['entrances'] = [
  { func: Func.creationDayRecharge, name: 'Wish', look: ['night', 'falling-star'], time: true, order: 3 },
];
