import { Attr } from '#wire/Attr';
import type { Actor } from '#world/game/Actor';
import { type Feature, refuseUnless } from '#world/game/Feature';
import { attributeOf, type Good, give, packageOf } from '#world/game/goods';
import { actHooks, answerOperation, POPUP, type Run } from '../frame/server';
import { CUSTOM_GIFT, SLOT_GIFTS } from './activities';
import { PURCHASES } from './content';

/** The custom gift. The extras hold the item type that the player has chosen for each slot, and the progress counts the purchases. */
export const rules = (): Feature => ({
  answers: [
    answerOperation(CUSTOM_GIFT, (session, run, { param1, param2, param3, param4 }) => {
      run.state.extras = [param1, param2, param3, param4];
      refuseUnless(isComposed(session, run), 'a slot does not offer what was chosen');
    }),
  ],
  adds: [
    actHooks.add(CUSTOM_GIFT, {
      mayBuy: (actor, run) => isComposed(actor, run) && run.state.progress < limitOf(actor),
      bought(actor, run) {
        run.state.progress++;
        give(actor, chosenGoods(actor, run), POPUP);
      },
    }),
  ],
});

const limitOf = ({ server, player }: Actor): number => server.tables.privilege(PURCHASES, attributeOf(player, Attr.vipLevel));

const chosenGoods = ({ server }: Actor, { state }: Run): Good[] =>
  SLOT_GIFTS.flatMap((gift, slot) => packageOf(server, gift).find(({ itemType }) => itemType === state.extras[slot]) ?? []);

const isComposed = (actor: Actor, run: Run): boolean => chosenGoods(actor, run).length === SLOT_GIFTS.length;
