import type { Feature } from '#world/game/Feature';
import { actHooks } from '../frame/server';
import { moneyOf } from '../packs/selling';
import { LEAST_PAYMENT, SINGLE_PAYMENT } from './activities';

/** Totals that grow with what the player does. The calendar counts them by itself, except the single payment. */
export const rules = (): Feature => ({
  adds: [
    actHooks.add(SINGLE_PAYMENT, {
      recharged(_, { state }, diamonds) {
        if (moneyOf(diamonds) >= LEAST_PAYMENT) state.progress = 1;
      },
    }),
  ],
});
