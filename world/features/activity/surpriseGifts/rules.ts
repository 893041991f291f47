import { DAY_S } from '#platform/time/durations';
import { Attr } from '#wire/Attr';
import { Item } from '#wire/Item';
import * as wire from '#wire/MsgT7VQ2';
import type { Actor } from '#world/game/Actor';
import { answer, type Feature, refuseUnless } from '#world/game/Feature';
import { attributeChanged, give, packageOf, take } from '#world/game/goods';
import { playerPart } from '#world/game/parts';
import { isThere, POPUP } from '../frame/server';
import { isSpared } from '../packs/uninvited';
import { surprises } from './content';

const granted = playerPart('activity/surpriseGifts', () => ({
  offers: [] as { idGift: number; nGiftId: number; nEndTime: number; nBuyAmount: number }[],
}));

const runningOffers = (actor: Actor) => granted.of(actor.player).offers.filter(({ nEndTime }) => nEndTime >= actor.now);

/** Offers for diamonds. They are made when the player's level rises, and last a day. */
export const rules = (): Feature => ({
  longTimePlayer(actor) {
    for (const { id } of surprises) grant(actor, id);
  },
  atLogin: (session) => session.send(wire.SurprisedGiftList, isSpared(session) ? [] : runningOffers(session)),
  answers: [answer(wire.CreateUserRecvSurprisedGiftReq, buy, (session, { idGift }) => tell(session, idGift))],
  adds: [attributeChanged.on((actor, id, level, before) => id === Attr.teamLevel && onLevelUp(actor, before, level))],
});

function onLevelUp(actor: Actor, from: number, to: number): void {
  if (!isThere(actor) || isSpared(actor)) return;
  for (const { id, level } of surprises) if (from < level && level <= to) tell(actor, grant(actor, id));
}

function grant(actor: Actor, nGiftId: number): number {
  const idGift = actor.server.newId();
  granted.of(actor.player).offers = [...runningOffers(actor), { idGift, nGiftId, nEndTime: actor.now + DAY_S, nBuyAmount: 0 }];
  return idGift;
}

/** Sends an offer. This also answers a refused purchase. An offer without an end is over. */
function tell(actor: Actor, idGift: number): void {
  const offer = granted.of(actor.player).offers.find((one) => one.idGift === idGift);
  actor.send(wire.SurprisedGiftInfo, offer ?? { idGift });
}

function buy(actor: Actor, { idGift }: { idGift: number }): void {
  const offer = runningOffers(actor).find((one) => one.idGift === idGift);
  const surprise = surprises.find(({ id }) => id === offer?.nGiftId);
  refuseUnless(offer && surprise && offer.nBuyAmount < surprise.limit, `surprise ${idGift} is not on offer`);
  take(actor, [{ itemType: Item.diamonds, amount: surprise.price }]);
  offer.nBuyAmount++;
  give(actor, packageOf(actor.server, surprise.gift), POPUP);
  tell(actor, idGift);
}
