import { E_GOODS_UNLOCK_TYPE } from '#game/ui/shop/goods/E_GOODS_UNLOCK_TYPE';
import { DAY_S } from '#platform/time/durations';
import { Attr } from '#wire/Attr';
import { CreateUserMonthCardSignReq, MonthCardInfo } from '#wire/MsgVD';
import type { Actor } from '#world/game/Actor';
import { dayOf, startOfDay } from '#world/game/calendar';
import { answer, type Feature, type RequestOf, refuseUnless } from '#world/game/Feature';
import { give, packageOf, setAttribute } from '#world/game/goods';
import { type Leftover, leftovers } from '#world/game/leftovers';
import { playerPart } from '#world/game/parts';
import { lockValues } from '../../shop/goods/Shop';
import { type Payment, paid } from '../../shop/pay/orders';
import { POPUP } from '../frame/server';
import type { MonthCardRow } from './content';

const DAYS = 30;
/** The id of the first card. Other features check for this card by its attribute. */
const FIRST_CARD = 1;

const fresh = () => ({ expiredTime: 0, packageID: 0, needMoney: 0, claimedOnDay: 0 });
const cards = playerPart('activity/monthCards', (): Record<number, ReturnType<typeof fresh>> => ({}));

const rowsOf = ({ server }: Actor) => server.tables.rows<MonthCardRow>('s_month_card');
const cardOf = ({ player }: Actor, cardId: number) => (cards.of(player)[cardId] ??= fresh());

/** Month cards. They are not bought directly: every payment counts for each card that is not active, until its price is reached. */
export const rules = (): Feature => ({
  atLogin: tell,
  newDay: tell,
  answers: [answer(CreateUserMonthCardSignReq, claim, tell)],
  adds: [
    paid.on(gather),
    leftovers.add(packagesOfExpired),
    lockValues.add(E_GOODS_UNLOCK_TYPE.GOODS_UNLOCK_TYPE_MONTH_CARD, (actor, id) => (cardOf(actor, id).expiredTime >= actor.now ? id : 0)),
  ],
});

function tell(actor: Actor): void {
  const told = Object.entries(cards.of(actor.player)).map(([cardId, { claimedOnDay, ...card }]) => ({
    cardId: Number(cardId),
    isReceive: Number(claimedOnDay === dayOf(actor.now)),
    ...card,
  }));
  actor.send(MonthCardInfo, told);
}

function gather(actor: Actor, { money }: Payment): void {
  for (const { sk_id, sk_need_rmb, sk_package_id } of rowsOf(actor)) {
    const card = cardOf(actor, sk_id);
    if (card.expiredTime >= actor.now) continue;
    card.needMoney += money;
    if (card.needMoney < sk_need_rmb) continue;
    Object.assign(card, { needMoney: 0, packageID: sk_package_id, expiredTime: startOfDay(actor.now) + DAYS * DAY_S - 1 });
    if (sk_id === FIRST_CARD) setAttribute(actor, Attr.monthCardExpiry, card.expiredTime);
  }
  tell(actor);
}

/** A card expires in the last second of a day. Its package was paid for, so it does not lapse as its daily rewards do. */
const packagesOfExpired = (actor: Actor): Leftover[] =>
  rowsOf(actor)
    .filter(({ sk_id }) => cardOf(actor, sk_id).expiredTime === actor.now)
    .map(({ sk_id }) => ({ title: 'Month card', claims: [() => claim(actor, { cardId: sk_id, withPackage: 1 })] }));

function claim(actor: Actor, { cardId, withPackage }: RequestOf<typeof CreateUserMonthCardSignReq>): void {
  const row = rowsOf(actor).find(({ sk_id }) => sk_id === cardId);
  refuseUnless(row && cardOf(actor, cardId).expiredTime >= actor.now, `month card ${cardId} is not active`);
  const card = cardOf(actor, cardId);
  refuseUnless(withPackage ? card.packageID : card.claimedOnDay !== dayOf(actor.now), 'it is claimed already');
  give(actor, packageOf(actor.server, withPackage ? card.packageID : row.sk_sign_package), POPUP);
  if (withPackage) card.packageID = 0;
  else card.claimedOnDay = dayOf(actor.now);
  tell(actor);
}
