import type { Feature } from '#world/game/Feature';
import { actHooks } from '../frame/server';
import { sellsInOrder } from '../packs/selling';
import { activities } from './activities';

/** Packs that are bought in order and then claimed. */
export const rules = (): Feature => ({ adds: activities.map(({ id }) => actHooks.add(id, sellsInOrder)) });
