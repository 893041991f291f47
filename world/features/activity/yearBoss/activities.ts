import { DAMAGE_RECORD, HERO_TRIAL, SECOND_NOTICE, YEAR_BOSS } from '#game/ui/activity/yearBoss/yearBosses';
import { Act } from '#wire/Act';
import { MapType, mapIdOf } from '#wire/MapType';
import { FORTUNE_STALL, lotteryLevels } from '../draws/things';
import { type Activity, everyDays, Hub } from '../frame/records';

const PYRELORD = 880001;
const MIDNIGHT = 2400;
/** The batch of the rewards for the players' damage. */
export const DAMAGE_BATCH = 1;
/** The number of challengers that a player can beat in a day, and the number of places in the city where they can stand. */
export const [CHALLENGERS_A_DAY, CHALLENGER_PLACES] = [3, 15];

/** The Fortune Stall sells the firecrackers that lure the beast. */
export const BOSS_LEVEL = lotteryLevels[FORTUNE_STALL];

const schedule = everyDays(14, 7);
const boss = { title: 'Year Beast', schedule };

export const activities: Activity[] = [
  {
    ...boss,
    id: YEAR_BOSS,
    level: BOSS_LEVEL,
    daily: true,
    params: { 1: PYRELORD, 2: mapIdOf(MapType.yearBoss, 1) },
    tab: { group: Hub.spring, look: ['ember', 'fangs'], order: 2 },
  },
  { ...boss, id: Act.awakenedBoss, params: { 1: PYRELORD, 2: mapIdOf(MapType.yearEudemonBoss, 1), 5: DAMAGE_BATCH } },
  { ...boss, id: DAMAGE_RECORD, params: { 4: MIDNIGHT } },
  {
    id: HERO_TRIAL,
    title: 'Hero Trial',
    schedule,
    daily: true,
    params: { 1: CHALLENGERS_A_DAY },
    tab: { group: Hub.spring, look: ['ember', 'laurel-crown'], order: 6 },
  },
  { id: SECOND_NOTICE, title: 'Beast Lore', schedule, tab: { group: Hub.spring, look: ['night', 'scroll-unfurled'], order: 7 } },
];
