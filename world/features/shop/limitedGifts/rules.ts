import { USER_LIMIT_GIFT_TYPE } from '#game/ui/shop/limitedGifts/ZxLimitgiftMgr';
import { HOUR_S } from '#platform/time/durations';
import { Attr } from '#wire/Attr';
import * as wire from '#wire/MsgCommon';
import type { Actor } from '#world/game/Actor';
import type { Feature } from '#world/game/Feature';
import { refuseUnless } from '#world/game/Feature';
import { attributeChanged } from '#world/game/goods';
import { playerPart } from '#world/game/parts';
import { offers } from '../pay/orders';
import { limitedGifts, offerIdOf } from './content';

const LASTS_S = 2 * HOUR_S;

interface Offered {
  end: number;
  isBought: boolean;
}

/** The offers by kind. */
const offered = playerPart('shop/limitedGifts', (): Record<number, Offered | undefined> => ({}));

/** Gifts that are on sale for two hours after an online player's team has reached their level. */
export const rules = (): Feature => ({
  longTimePlayer: (actor) => offerGift(actor, USER_LIMIT_GIFT_TYPE.card_skin),
  afterLogin(session) {
    for (const { kind } of limitedGifts) if (isOnSale(session, kind)) tell(session, kind);
  },
  adds: [
    attributeChanged.on((actor, attribute, value, before) => {
      if (attribute !== Attr.teamLevel || !actor.server.sessionOf(actor.player)) return;
      for (const { kind, level } of limitedGifts) if (before < level && level <= value) offerGift(actor, kind);
    }),
    ...limitedGifts.map(({ kind }) =>
      offers.add(offerIdOf(kind), {
        check: (actor) => refuseUnless(isOnSale(actor, kind), `the limited gift of kind ${kind} is over or bought`),
        isSoldOut: ({ player }) => !!offered.of(player)[kind]?.isBought,
        deliver: (actor) => markBought(actor, kind),
      }),
    ),
  ],
  commands: { limitedgift: offerGift },
});

function offerGift(actor: Actor, kind: number): void {
  offered.of(actor.player)[kind] = { end: actor.now + LASTS_S, isBought: false };
  tell(actor, kind);
}

function isOnSale({ player, now }: Actor, kind: number): boolean {
  const offer = offered.of(player)[kind];
  return !!offer && !offer.isBought && now < offer.end;
}

function markBought(actor: Actor, kind: number): void {
  const offer = offered.of(actor.player)[kind];
  if (offer) offer.isBought = true;
  tell(actor, kind);
}

function tell(actor: Actor, kind: number): void {
  const offer = offered.of(actor.player)[kind];
  if (offer)
    actor.send(wire.ParseUserLimitgiftInfo, { kind, id: offerIdOf(kind), ReceiverGift: Number(offer.isBought), EndTime: offer.end });
}
