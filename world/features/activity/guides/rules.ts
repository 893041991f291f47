import { Act } from '#wire/Act';
import type { Feature } from '#world/game/Feature';
import { moreInformation } from '#world/game/income';
import { isRunning } from '../frame/server';
import { NIGHT_RIDE } from './guides';

/** In these weeks the running heroes find twice as much information. */
export const rules = (): Feature => ({
  adds: [Act.voyageWeek, NIGHT_RIDE].map((actId) => moreInformation.add((actor) => isRunning(actor, actId))),
});
