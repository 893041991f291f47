import type { Feature } from '#world/game/Feature';
import { actHooks } from '../frame/server';
import { goalPacks, linePacks } from './activities';
import { countsPurchases, hasNewSkins, paysNextLine } from './selling';
import { countLogin } from './uninvited';

/** The pages that list packs, and the rules that all sellers of packs share. */
export const rules = (): Feature => ({
  atLogin: countLogin,
  adds: [
    ...goalPacks.map(({ id }) => actHooks.add(id, countsPurchases)),
    ...linePacks.map(({ id }) => actHooks.add(id, { ...paysNextLine, mayBuy: hasNewSkins })),
  ],
});
