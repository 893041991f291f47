import { Item } from '#wire/Item';
import { CreateSacrifice, OnSacrificeRet } from '#wire/MsgCard2';
import type { Actor } from '#world/game/Actor';
import { answerCase, type Feature } from '#world/game/Feature';
import { give, packageOf, take } from '#world/game/goods';
import { nextPrice } from '../../pve/progress/prices';
import { advanceAct, POPUP, running } from '../frame/server';
import { diamondPacks, giftOf } from './offers';

/** The diamond packs of the draws. Players can buy any number of them, and the price rises up to the full one. */
export const rules = (): Feature => ({
  answers: Object.entries(diamondPacks).map(([actId, { buyType }]) =>
    answerCase(CreateSacrifice, 'buyType', buyType, (session) => buy(session, Number(actId), buyType)),
  ),
});

function buy(actor: Actor, actId: number, buyType: number): void {
  const { state } = running(actor, actId);
  take(actor, [{ itemType: Item.diamonds, amount: nextPrice(actor.server, buyType, state.progress) }]);
  give(actor, packageOf(actor.server, giftOf(actId)), POPUP);
  advanceAct(actor, actId);
  actor.send(OnSacrificeRet, { eType: buyType, rate: 1, suc: 1 });
}
