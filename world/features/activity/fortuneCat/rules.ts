import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { CAT_LOG, CAT_PERCENTS } from '#game/ui/activity/fortuneCat/catWheel';
import { Act } from '#wire/Act';
import { Attr } from '#wire/Attr';
import { GainGroup } from '#wire/GainGroup';
import { Item } from '#wire/Item';
import * as wire from '#wire/MsgCommon';
import type { Actor } from '#world/game/Actor';
import { diceOf, pickWeighted } from '#world/game/dice';
import { answerOk, type Feature, refuseUnless } from '#world/game/Feature';
import { addToAttribute, attributeOf, clearAttributes, give, take } from '#world/game/goods';
import { actHooks, logSeeds, running, writeLog } from '../frame/server';

const winningsOf = (price: number, percent: number) => Math.floor((price * percent) / 100);

/** The fortune cat. The number of spins starts at 0 in each edition. */
export const rules = (): Feature => ({
  answers: [answerOk(wire.FortuneCatPlayReq, wire.OnFortuneCatPlayRet, spin)],
  adds: [
    actHooks.add(Act.fortuneCat, { begins: (actor) => clearAttributes(actor, Attr.luckyCatDrawsBought) }),
    logSeeds.add(CAT_LOG, () =>
      CAT_PERCENTS.map((percent, i) => {
        const price = ZX_GLOBAL.GetCatCost(i % 4);
        return [price, winningsOf(price, percent)];
      }),
    ),
  ],
});

function spin(actor: Actor): void {
  running(actor, Act.fortuneCat);
  const spins = attributeOf(actor.player, Attr.luckyCatDrawsBought);
  refuseUnless(spins < ZX_GLOBAL.CAT_MAX_NUM, 'no spin left');
  refuseUnless(attributeOf(actor.player, Attr.vipLevel) >= ZX_GLOBAL.GetCatVipNeed(spins), 'VIP level too low');
  const price = ZX_GLOBAL.GetCatCost(spins);
  take(actor, [{ itemType: Item.diamonds, amount: price }]);
  // The higher the multiplier, the lower its chance.
  const percent = pickWeighted(diceOf(actor, 'fortune cat'), CAT_PERCENTS, (one) => 220 - one);
  const won = winningsOf(price, percent);
  addToAttribute(actor, Attr.luckyCatDrawsBought);
  actor.send(wire.OnFortuneCatPercent, { percent });
  give(actor, [{ itemType: Item.diamonds, amount: won }], GainGroup.fortuneCat);
  writeLog(actor, CAT_LOG, price, won);
}
