import { Attr } from '#wire/Attr';
import * as wire from '#wire/MsgRMBThread';
import { answer, type Feature } from '#world/game/Feature';
import { clearAttributes } from '#world/game/goods';
import { grantPackage, makeOrder, payOrder, tellPurchases } from './orders';

/** The channel type of a page without a channel, which takes no money. */
const NO_CHANNEL = 0;

/** Payment: the server makes an order, and the channel says when it is paid. Without a channel, the client's check counts as that. */
export const rules = (): Feature => ({
  atLogin: tellPurchases,
  newDay: (actor) => clearAttributes(actor, Attr.rechargedToday),
  answers: [
    answer(wire.CreateQueryOrder, (session, { packageId }) => makeOrder(session, packageId)),
    answer(wire.CreateCheckOrder, (session, { order }) => {
      if (session.channelType === NO_CHANNEL) payOrder(session, order.toNumber());
    }),
  ],
  commands: { pay: grantPackage },
});
