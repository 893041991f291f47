import { Act } from '#wire/Act';
import { Attr } from '#wire/Attr';
import type { Actor } from '#world/game/Actor';
import { type Feature, refuseUnless } from '#world/game/Feature';
import { attributeOf, type Good, give, packageOf } from '#world/game/goods';
import { actHooks, answerOperation, POPUP, type Run } from '../frame/server';
import { offerAnew } from '../packs/selling';
import { AFTER_THE_CALENDAR, isBack } from '../packs/uninvited';
import { CHOOSABLE_GIFT, FIXED_GIFT } from './activities';

/** The back gift, for players who come back and have paid before. The reward that they choose is stored before the order. */
export const rules = (): Feature => ({
  order: AFTER_THE_CALENDAR,
  afterLogin(session) {
    if (isBack(session) && attributeOf(session.player, Attr.rechargeTotal)) offerAnew(session, Act.backGift);
  },
  answers: [
    answerOperation(Act.backGift, (session, run, { param1: itemType }) => {
      run.state.own.chosen = itemType;
      refuseUnless(chosenOf(session, run).length, `item ${itemType} cannot be chosen`);
    }),
  ],
  adds: [
    actHooks.add(Act.backGift, {
      mayBuy: (actor, run) => chosenOf(actor, run).length > 0,
      bought(actor, run) {
        run.state.progress++;
        give(actor, [...chosenOf(actor, run), ...packageOf(actor.server, FIXED_GIFT)], POPUP);
      },
    }),
  ],
});

const chosenOf = ({ server }: Actor, { state }: Run): Good[] =>
  packageOf(server, CHOOSABLE_GIFT).filter(({ itemType }) => itemType === state.own.chosen);
