import { Act } from '#wire/Act';
import { Attr } from '#wire/Attr';
import type { Actor } from '#world/game/Actor';
import { type Feature, refuseUnless } from '#world/game/Feature';
import { attributeOf, type Good, give, packageOf } from '#world/game/goods';
import { isNeedless, refuseNeedless } from '../../shop/goods/needless';
import { type Offer, offers } from '../../shop/pay/orders';
import { advanceAct, answerOperation, endOfOrders, POPUP, running, runOf } from '../frame/server';
import { offerAnew } from '../packs/selling';
import { AFTER_THE_CALENDAR, isBack } from '../packs/uninvited';
import { CHOOSABLE_GIFT, FIXED_GIFT, LIMIT, PACKAGE } from './activities';

/** The back gift, for players who come back and have paid before. The reward that they choose is stored before the order. */
export const rules = (): Feature => ({
  order: AFTER_THE_CALENDAR,
  afterLogin(session) {
    if (isBack(session) && attributeOf(session.player, Attr.rechargeTotal)) offerAnew(session, Act.backGift);
  },
  answers: [
    answerOperation(Act.backGift, (session, run, { param1: itemType }) => {
      refuseUnless(rewardOf(session, itemType), `item ${itemType} cannot be chosen`);
      run.state.own.chosen = itemType;
    }),
  ],
  adds: [offers.add(PACKAGE, gift)],
});

const rewardsOf = ({ server }: Actor): Good[] => packageOf(server, CHOOSABLE_GIFT);
const rewardOf = (actor: Actor, chosen?: number) => rewardsOf(actor).find(({ itemType }) => itemType === chosen);

const gift: Offer = {
  check(actor) {
    const { state } = running(actor, Act.backGift);
    const reward = rewardOf(actor, state.own.chosen);
    refuseUnless(reward && state.progress < LIMIT, 'nothing is chosen, or the gift is sold out');
    refuseNeedless(actor, [reward]);
  },
  choice: (actor) => [runOf(actor, Act.backGift)?.state.own.chosen ?? 0],
  until: (actor) => endOfOrders(actor, Act.backGift),
  isSoldOut: (actor) => (runOf(actor, Act.backGift)?.state.progress ?? 0) >= LIMIT,
  deliver(actor, order) {
    // An older order whose choice is gone brings the first reward that is of use.
    const reward = rewardOf(actor, order.choice[0]) ?? rewardsOf(actor).find(({ itemType }) => !isNeedless(actor, itemType));
    give(actor, [...(reward ? [reward] : []), ...packageOf(actor.server, FIXED_GIFT)], POPUP);
    advanceAct(actor, Act.backGift);
  },
};
