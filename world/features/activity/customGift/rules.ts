import { Attr } from '#wire/Attr';
import type { Actor } from '#world/game/Actor';
import { type Feature, refuseUnless } from '#world/game/Feature';
import { attributeOf, type Good, give, packageOf } from '#world/game/goods';
import { type Offer, offers } from '../../shop/pay/orders';
import { advanceAct, answerOperation, endOfOrders, POPUP, running, runOf } from '../frame/server';
import { CUSTOM_GIFT, PACKAGE, SLOT_GIFTS } from './activities';
import { PURCHASES } from './content';

/** The custom gift. The extras hold the item type that the player has chosen for each slot, and the progress counts the purchases. */
export const rules = (): Feature => ({
  answers: [
    answerOperation(CUSTOM_GIFT, (session, run, { param1, param2, param3, param4 }) => {
      run.state.extras = [param1, param2, param3, param4];
      refuseUnless(isComposed(session, run.state.extras), 'a slot does not offer what was chosen');
    }),
  ],
  adds: [offers.add(PACKAGE, gift)],
});

const limitOf = ({ server, player }: Actor): number => server.tables.privilege(PURCHASES, attributeOf(player, Attr.vipLevel));

/** What a slot offers, the chosen reward first. */
const offered = ({ server }: Actor, slot: number, chosen: number): Good[] =>
  packageOf(server, SLOT_GIFTS[slot]).sort((a, b) => Number(b.itemType === chosen) - Number(a.itemType === chosen));

const isComposed = (actor: Actor, choice: readonly number[]): boolean =>
  SLOT_GIFTS.every((_, slot) => offered(actor, slot, choice[slot])[0].itemType === choice[slot]);

const gift: Offer = {
  check(actor) {
    const { state } = running(actor, CUSTOM_GIFT);
    refuseUnless(isComposed(actor, state.extras) && state.progress < limitOf(actor), 'a slot is empty, or the gift is sold out');
  },
  choice: (actor) => runOf(actor, CUSTOM_GIFT)?.state.extras ?? [],
  until: (actor) => endOfOrders(actor, CUSTOM_GIFT),
  isSoldOut: (actor) => (runOf(actor, CUSTOM_GIFT)?.state.progress ?? 0) >= limitOf(actor),
  deliver(actor, order) {
    // An older order whose choice is gone brings the first reward of each slot.
    give(
      actor,
      SLOT_GIFTS.map((_, slot) => offered(actor, slot, order.choice[slot])[0]),
      POPUP,
    );
    advanceAct(actor, CUSTOM_GIFT);
  },
};
