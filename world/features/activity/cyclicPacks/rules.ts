import { type Feature, refuseUnless } from '#world/game/Feature';
import { offers } from '../../shop/pay/orders';
import { actHooks } from '../frame/server';
import { paysNextLine } from '../packs/selling';
import { activities, FREE_PACKAGE } from './activities';

/** The daily packs of the cyclic activities. The free pack and the bundle belong to the recharge centre. */
export const rules = (): Feature => ({
  adds: [
    ...activities.map(({ id }) => actHooks.add(id, paysNextLine)),
    offers.add(FREE_PACKAGE, { check: () => refuseUnless(false, 'a free pack is claimed, not ordered') }),
  ],
});
