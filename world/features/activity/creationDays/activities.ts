import { Act } from '#wire/Act';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { UserRecord } from '#wire/UserRecord';
import { type Activity, type ActivityFile, roleDays } from '../frame/records';

export const activities: Activity[] = [
  {
    id: Act.loginGift,
    title: "God King's Wish",
    schedule: roleDays(1, 10),
    progress: 'loginDays',
    daily: true,
    record: UserRecord.creationDayRecharge,
    lines: [{ goods: [[Item.boundDiamonds, 20]] }],
  },
];

export const entrances: ActivityFile['entrances'] = [
  { func: Func.creationDayRecharge, name: 'Wish', look: ['night', 'falling-star'], time: true, order: 3 },
];
