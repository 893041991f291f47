import type { Climbs } from './climbsKit';
import { climbsOfEudemons } from './climbsOfEudemons';
import { climbsOfHeroes } from './climbsOfHeroes';
import { climbsOfPlayers } from './climbsOfPlayers';
import { climbsOfThings } from './climbsOfThings';

/** Everything that grows. */
export const climbs: Climbs = { ...climbsOfHeroes, ...climbsOfEudemons, ...climbsOfThings, ...climbsOfPlayers };
