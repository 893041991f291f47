import type { Feature } from './Feature';
import { achievements } from './features/achievements';
import { activities } from './features/activities';
import { bag } from './features/bag';
import { clock } from './features/clock';
import { draws } from './features/draws';
import { formations } from './features/formations';
import { heroes } from './features/heroes';
import { loginRecord } from './features/loginRecord';
import { mainLine } from './features/mainLine';
import { mutes } from './features/mutes';
import { roles } from './features/roles';
import { runningMap } from './features/runningMap';
import { talk } from './features/talk';
import { userData } from './features/userData';

/**
 * Everything that the game server plays, in the order in which a login tells of it. What a window asks for as it opens belongs
 * above the login record, which opens the game; what is worked out from the player's attributes belongs below it.
 */
export const features: readonly Feature[] = [
  bag,
  heroes,
  formations,
  userData,
  mutes,
  draws,
  mainLine,
  loginRecord,
  achievements,
  activities,
  clock,
  roles,
  runningMap,
  talk,
];
