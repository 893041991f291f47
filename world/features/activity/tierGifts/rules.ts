import type { Feature } from '#world/game/Feature';
import { actHooks } from '../frame/server';
import { sellsToClaim } from '../packs/claimedLater';
import { activities } from './activities';

/** Packs that are bought in order and then claimed. */
export const rules = (): Feature => ({ adds: activities.map(({ id }) => actHooks.add(id, sellsToClaim)) });
