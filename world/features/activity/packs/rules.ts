import type { Feature } from '#world/game/Feature';
import { actHooks } from '../frame/server';
import { goalPacks, linePacks } from './activities';
import { countsPurchases, paysNextLine } from './selling';

/** The pages that list packs. */
export const rules = (): Feature => ({
  adds: [...goalPacks.map(({ id }) => actHooks.add(id, countsPurchases)), ...linePacks.map(({ id }) => actHooks.add(id, paysNextLine))],
});
