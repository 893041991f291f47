import { Act } from '#wire/Act';
import { UserRecord } from '#wire/UserRecord';
import { lotteryLevels } from '../draws/things';
import { type Activity, everyDays, Hub } from '../frame/records';
import { specialOffer } from '../specialPacks/offers';

export const activities: Activity[] = [
  {
    id: Act.magicCall,
    title: 'Magic Call',
    schedule: everyDays(7),
    level: lotteryLevels[Act.magicCall],
    record: UserRecord.magicCall,
    tab: { group: Hub.draws, look: ['night', 'magic-portal'] },
    ...specialOffer(Act.magicCall),
  },
];
