import type { Feature } from './Feature';
import { achievements } from './features/achievements';
import { activities } from './features/activities';
import { arena } from './features/arena';
import { bag } from './features/bag';
import { bagPlaces } from './features/bagPlaces';
import { chest } from './features/chest';
import { clock } from './features/clock';
import { composing } from './features/composing';
import { dragons } from './features/dragons';
import { draws } from './features/draws';
import { formations } from './features/formations';
import { heroes } from './features/heroes';
import { itemUse } from './features/itemUse';
import { loginRecord } from './features/loginRecord';
import { mainLine } from './features/mainLine';
import { mutes } from './features/mutes';
import { reports } from './features/reports';
import { roles } from './features/roles';
import { runningMap } from './features/runningMap';
import { sales } from './features/sales';
import { sparring } from './features/sparring';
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
  itemUse,
  composing,
  sales,
  bagPlaces,
  chest,
  reports,
  arena,
  dragons,
  sparring,
  talk,
];
