import { Attr } from '#wire/Attr';
import type { RecordOf } from '#wire/layout';
import * as wire from '#wire/MsgCard2';
import { answer, type Feature } from '../Feature';
import { amountOf, attributeOf, setAttribute, take } from '../goods';
import type { Session } from '../Session';

/** Where purchases of each kind are counted. */
const counters: Readonly<Record<number, number>> = { 34: Attr.heroBagExpansions, 35: Attr.equipBagExpansions };

/** Sells places in bags. */
export const bagPlaces: Feature = { answers: [answer(wire.CreateSacrifice, buy)] };

function buy(session: Session, { buyType }: RecordOf<(typeof wire.CreateSacrifice)['body']>): void {
  const counter = counters[buyType];
  const bought = counter ? attributeOf(session.player, counter) : 0;
  const prices = session.server.tables.rows('s_sacrifice_price').filter(({ sk_type }) => sk_type === buyType);
  const price = (prices.find(({ sk_count }) => sk_count === bought + 1) ?? prices.at(-1))?.sk_emoney_price;
  const isPossible = !!counter && price !== undefined && amountOf(session.player, Attr.diamonds) >= price;
  if (isPossible) {
    take(session, [{ itemType: Attr.diamonds, amount: price }]);
    setAttribute(session, counter, bought + 1);
  }
  session.send(wire.OnSacrificeRet, { eType: buyType, rate: 1, suc: isPossible ? 1 : 0 });
}
