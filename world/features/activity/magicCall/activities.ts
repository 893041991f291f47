import { UserRecord } from '#wire/UserRecord';
import { lotteryLevels } from '../draws/things';
import { type Activity, everyDays, Hub } from '../frame/records';
import { specialOffer } from '../specialPacks/offers';

export const MAGIC_CALL = 699;

export const activities: Activity[] = [
  {
    id: MAGIC_CALL,
    title: 'Magic Call',
    schedule: everyDays(7),
    level: lotteryLevels[MAGIC_CALL],
    record: UserRecord.magicCall,
    tab: { group: Hub.draws, look: ['night', 'magic-portal'] },
    ...specialOffer(MAGIC_CALL),
  },
];
