import { Act } from '#wire/Act';
import { LocalAct } from '#wire/LocalAct';
import { UserRecord } from '#wire/UserRecord';
import { type Activity, everyDays, Hub } from '../frame/records';

export const ALTAR = 7270;

const schedule = everyDays(7);
/** The team level from which players see these. */
export const LEVEL = 19;

export const activities: Activity[] = [
  {
    id: Act.stoneLottery,
    title: 'Stone Wheel',
    schedule,
    level: LEVEL,
    record: UserRecord.stoneLottery,
    tab: { group: Hub.draws, look: ['night', 'gem-pendant'], order: 2 },
  },
  { id: LocalAct.stoneShop, title: 'Stone Shop', level: LEVEL, tab: { group: Hub.draws, look: ['night', 'gems'], order: 3 } },
  { id: ALTAR, title: 'Altar', schedule, level: LEVEL, tab: { group: Hub.draws, look: ['night', 'star-altar'], order: 4 } },
];
