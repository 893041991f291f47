import type { Feature } from '#world/game/Feature';
import { actHooks } from '../frame/server';
import { moneyOf } from '../packs/selling';
import { LEAST_PAYMENT, SINGLE_PAYMENT } from './activities';

/** The totals follow their deeds by themselves. Only the single payment needs a rule. */
export const rules = (): Feature => ({
  adds: [
    actHooks.add(SINGLE_PAYMENT, {
      recharged(_, { state }, diamonds) {
        if (moneyOf(diamonds) >= LEAST_PAYMENT) state.progress = 1;
      },
    }),
  ],
});
