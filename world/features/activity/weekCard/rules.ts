/*
 * Sells week cards through the shop's offers and pays out their package once a day. A delivery
 * moves the end time of a card, a claim sets its u8IsSign flag, and a new day clears that flag, so
 * the three steps meet only in the stored card. Single cards and the bundle share one check and
 * one delivery.
 */
import { DAY_S } from '#platform/time/durations';
import { Attr } from '#wire/Attr';
import { CreateGetDailyWeekCardAwardReq } from '#wire/Msgh5new';
import { MAY_HAVE_WEEK_CARD, WEEK_CARD_BUNDLE, WeekCard } from '#wire/WeekCard';
import type { Actor } from '#world/game/Actor';
import { startOfDay } from '#world/game/calendar';
import { answer, type Feature, refuseUnless } from '#world/game/Feature';
import { attributeOf, give, packageOf } from '#world/game/goods';
import { type Offer, offers } from '../../shop/pay/orders';
import { POPUP } from '../frame/server';
import { changeWeekCard, hasWeekCard, tellWeekCards, weekCardOf } from './cards';
import { packageOfCard, type WeekCardRow } from './content';

const TYPES = Object.values(WeekCard);
const FOR_VIPS: readonly number[] = [WeekCard.third, WeekCard.fourth];

/** Week cards. They are bought for money, and their reward can be claimed on each of their days. */
export const rules = (): Feature => ({
  atLogin: tellWeekCards,
  // Cards whose flag is already 0 are skipped, so a new day changes nothing for a player who has
  // not claimed.
  newDay(actor) {
    for (const type of TYPES) if (weekCardOf(actor, type).u8IsSign) changeWeekCard(actor, type, { u8IsSign: 0 });
  },
  answers: [answer(CreateGetDailyWeekCardAwardReq, (session, { cardType }) => claim(session, cardType), tellWeekCards)],
  adds: [
    ...TYPES.map((type) => offers.add(packageOfCard(type), offerOf([type]))),
    offers.add(WEEK_CARD_BUNDLE, offerOf([WeekCard.eudemon, WeekCard.silver])),
  ],
});

/**
 * The type can come straight from a client's request, so a missing row ends in a refusal and not
 * in an undefined value further on.
 */
function rowOf({ server }: Actor, type: number): WeekCardRow {
  const row = server.tables.row<WeekCardRow>('s_week_card', { sk_id: type });
  refuseUnless(row, `no week card ${type}`);
  return row;
}

/**
 * Cards outside FOR_VIPS pass at once. The others need a privilege above 0 at the player's VIP
 * level.
 */
const mayHave = ({ server, player }: Actor, type: number): boolean =>
  !FOR_VIPS.includes(type) || server.tables.privilege(MAY_HAVE_WEEK_CARD, attributeOf(player, Attr.vipLevel)) > 0;

/** The offer of one or more cards. It is open while one of them is not active. If a card is still active, its time is extended. */
const offerOf = (types: readonly number[]): Offer => ({
  // One inactive card that the player may have is enough to open the bundle, although the delivery
  // then extends both cards.
  check(actor) {
    const isWanted = types.some((type) => mayHave(actor, type) && !hasWeekCard(actor, type));
    refuseUnless(isWanted, 'the week card is active, or takes a higher VIP level');
  },
  deliver(actor) {
    for (const type of types) {
      // The time runs from the later of today's start and the old end. With an sk_time of 7, a
      // lapsed card bought at 15:00 ends seven days after this midnight, and a card that still has
      // two days from this midnight ends after nine.
      const from = Math.max(startOfDay(actor.now), weekCardOf(actor, type).nEndTime);
      changeWeekCard(actor, type, { nEndTime: from + rowOf(actor, type).sk_time * DAY_S });
    }
  },
});

function claim(actor: Actor, type: number): void {
  // The flag is set last, so a missing row or a failing gift leaves the card claimable.
  refuseUnless(hasWeekCard(actor, type) && !weekCardOf(actor, type).u8IsSign, `week card ${type} has nothing to claim`);
  give(actor, packageOf(actor.server, rowOf(actor, type).sk_package), POPUP);
  changeWeekCard(actor, type, { u8IsSign: 1 });
}
