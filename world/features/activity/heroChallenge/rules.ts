import { Act } from '#wire/Act';
import { MapType } from '#wire/MapType';
import type { Feature } from '#world/game/Feature';
import { rulesOfModes } from '../../pve/progress/modes';
import { running } from '../frame/server';

/** The stages of the hero challenge. They are fought in order, while the activity runs. */
export const rules = (): Feature =>
  rulesOfModes({ type: MapType.heroChallenge1, check: (actor) => void running(actor, Act.heroChallenge) });
