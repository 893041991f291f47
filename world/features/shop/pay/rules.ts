import { Attr } from '#wire/Attr';
import * as wire from '#wire/MsgRMBThread';
import { answer, type Feature } from '#world/game/Feature';
import { clearAttributes } from '#world/game/goods';
import { grantPackage, makeOrder, payChecked, tellPurchases } from './orders';

/** The channel type of a page that runs without a channel. No money is taken there. */
const NO_CHANNEL = 0;

/**
 * Payments. The server creates an order, and the channel reports when it is paid. Without a channel, the client's check of the order counts
 * as the payment.
 */
export const rules = (): Feature => ({
  atLogin: tellPurchases,
  newDay: (actor) => clearAttributes(actor, Attr.rechargedToday),
  answers: [
    // The client tells the player that there is no such package.
    answer(
      wire.CreateQueryOrder,
      (session, { packageId }) => makeOrder(session, packageId),
      (session) => session.send(wire.OnQueryOrderRet),
    ),
    answer(wire.CreateCheckOrder, (session, { order }) => {
      if (session.channelType === NO_CHANNEL) payChecked(session, order.toNumber());
    }),
  ],
  commands: { pay: grantPackage },
});
