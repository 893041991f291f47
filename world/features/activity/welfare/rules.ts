import type { Feature } from '#world/game/Feature';
import { give } from '#world/game/goods';
import { actHooks, POPUP } from '../frame/server';
import { chosenGood } from '../giftChoice/choices';
import { giftOfLine, withChoices } from './activities';

/** A line with a choice is claimed once that is made, and brings it beside its own goods. */
export const rules = (): Feature => ({
  adds: withChoices.map(({ id }) =>
    actHooks.add(id, {
      mayClaim: (actor, _, index) => !!chosenGood(actor, id, giftOfLine(id, index)),
      claimed(actor, _, index) {
        const chosen = chosenGood(actor, id, giftOfLine(id, index));
        if (chosen) give(actor, [chosen], POPUP);
      },
    }),
  ),
});
