import { Attr } from '#wire/Attr';
import type { Feature } from '#world/game/Feature';
import { addHero, amountOf, give, setAttribute, take } from '#world/game/goods';

/** What operators can do to their own player, as far as it belongs to no other feature. */
export const rules = (): Feature => ({
  commands: {
    additem: (session, itemType, amount) => give(session, [{ itemType, amount: amount || 1 }]),
    DelItem2: (session, itemType, amount) => take(session, [{ itemType, amount: amount || amountOf(session.player, itemType) }]),
    addcard: (session, cardType, level) => addHero(session, cardType, level || 1),
    addmoney: (session, amount) => {
      for (const itemType of [Attr.gold, Attr.diamonds]) give(session, [{ itemType, amount: amount || 1_000_000 }]);
    },
    lev: (session, level) => setAttribute(session, Attr.teamLevel, level),
    addgvlev: (session, level) => setAttribute(session, Attr.growthVipLevel, level),
  },
});
