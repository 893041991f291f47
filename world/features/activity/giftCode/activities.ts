import { SpareAct } from '#wire/SpareAct';
import { type Activity, always, Hub } from '../frame/records';

export const activities: Activity[] = [
  {
    id: SpareAct.giftCode,
    title: 'Gift Code',
    schedule: always,
    tab: { group: Hub.welfare, look: ['rose', 'key'], order: 13 },
    push: { order: 2, picture: 'push_gift_code_jpg', level: 5 },
  },
];
