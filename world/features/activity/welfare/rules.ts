import type { Feature } from '#world/game/Feature';
import { actHooks, progressIn } from '../frame/server';
import { chosenGood, settleChoice } from '../giftChoice/choices';
import { giftOfLine, withChoices } from './activities';

/** A line with a choice can be claimed only after the player has chosen. It gives the chosen reward besides its own goods. */
export const rules = (): Feature => ({
  adds: withChoices.map(({ id }) =>
    actHooks.add(id, {
      leftovers: (actor, run) =>
        (run.activity.lines ?? []).flatMap(({ goal = 1 }, index) =>
          progressIn(actor, run) >= goal ? () => settleChoice(actor, id, giftOfLine(id, index)) : [],
        ),
      mayClaim: (actor, _, index) => !!chosenGood(actor, id, giftOfLine(id, index)),
      extraGoods(actor, _, index) {
        const chosen = chosenGood(actor, id, giftOfLine(id, index));
        return chosen ? [[chosen.itemType, chosen.amount]] : [];
      },
    }),
  ),
});
