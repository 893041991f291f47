import { Attr } from '#wire/Attr';
import * as wire from '#wire/MsgCard2';
import { answerCase, type Feature, type RequestOf, refuseUnless } from '#world/game/Feature';
import { attributeOf, setAttribute, take } from '#world/game/goods';
import type { Session } from '#world/game/Session';

/** The attributes that count the purchases, by buy type. */
const counters: Readonly<Record<number, number>> = {
  34: Attr.heroBagExpansions,
  35: Attr.equipBagExpansions,
  58: Attr.eudemonBagExpansions,
};

/** Sells places in bags. */
export const rules = (): Feature => ({ answers: [answerCase(wire.CreateSacrifice, 'buyType', Object.keys(counters).map(Number), buy)] });

function buy(session: Session, { buyType }: RequestOf<typeof wire.CreateSacrifice>): void {
  const counter = counters[buyType];
  const bought = attributeOf(session.player, counter);
  const prices = session.server.tables.rows('s_sacrifice_price').filter(({ sk_type }) => sk_type === buyType);
  const price = (prices.find(({ sk_count }) => sk_count === bought + 1) ?? prices.at(-1))?.sk_emoney_price;
  refuseUnless(price !== undefined, `no price for buy type ${buyType}`);
  take(session, [{ itemType: Attr.diamonds, amount: price }]);
  setAttribute(session, counter, bought + 1);
  session.send(wire.OnSacrificeRet, { eType: buyType, rate: 1, suc: 1 });
}
