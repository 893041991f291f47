import { DICE_GAME } from '#game/ui/activity/dice/board';
import { UserRecord } from '#wire/UserRecord';
import { idsOf } from '#world/content/kit';
import { type Activity, everyDays, Hub } from '../frame/records';

const DICE_PACK = idsOf('activity', 73).gift(100);

export const activities: Activity[] = [
  {
    id: DICE_GAME,
    title: 'Dice Trail',
    schedule: everyDays(7),
    record: UserRecord.diceGame,
    params: { 2: DICE_PACK },
    packs: [{ id: DICE_PACK, price: 6, name: 'Second Die' }],
    tab: { group: Hub.draws, look: ['forest', 'rolling-dices'], order: 5 },
  },
];
