import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { CAT_LOG, CAT_PERCENTS } from '#game/ui/activity/fortuneCat/catWheel';
import { Act } from '#wire/Act';
import { Attr } from '#wire/Attr';
import { GainGroup } from '#wire/GainGroup';
import { Item } from '#wire/Item';
import * as wire from '#wire/MsgCommon';
import { parseFortuneCatInfoMsg } from '#wire/MsgVD';
import type { Dice } from '#world/battle/Dice';
import { meanwhile } from '#world/features/social/chat/meanwhile';
import type { Actor } from '#world/game/Actor';
import { appearanceOf } from '#world/game/appearance';
import { diceOf, pickWeighted, realmDice } from '#world/game/dice';
import { answerOk, type Feature, refuseUnless } from '#world/game/Feature';
import type { GameServer } from '#world/game/GameServer';
import { addToAttribute, attributeOf, clearAttributes, give, take } from '#world/game/goods';
import { isOnline, residentsOf } from '#world/game/residents';
import { actHooks, endOf, logSeeds, running, writeLog } from '../frame/server';

/** From this multiplier on, the world chat tells of a spin. That is every third one. */
const LUCKY = 150;
export const RESIDENTS_SPIN_EVERY_S = 307;

const winningsOf = (price: number, percent: number) => Math.floor((price * percent) / 100);
/** The higher the multiplier, the lower its chance. */
const spinWheel = (dice: Dice) => pickWeighted(dice, CAT_PERCENTS, (percent) => 220 - percent);

/** The fortune cat. The number of spins starts at 0 in each edition. */
export const rules = (): Feature => ({
  schedule: [meanwhile(RESIDENTS_SPIN_EVERY_S, letResidentSpin)],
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
  const percent = spinWheel(diceOf(actor, 'fortune cat'));
  addToAttribute(actor, Attr.luckyCatDrawsBought);
  actor.send(wire.OnFortuneCatPercent, { percent });
  give(actor, [{ itemType: Item.diamonds, amount: winningsOf(price, percent) }], GainGroup.fortuneCat);
  tellOfSpin(actor, price, percent);
}

function tellOfSpin(actor: Actor, price: number, percent: number): void {
  const won = winningsOf(price, percent);
  writeLog(actor, CAT_LOG, price, won);
  if (percent < LUCKY) return;
  const { name, growthVip } = appearanceOf(actor);
  const luck = { szName: name, nCostNum: price, nAwardNum: won, nMultiplePercent: percent, nGrowthVip: growthVip };
  actor.server.tellAll(parseFortuneCatInfoMsg, luck);
}

function letResidentSpin(server: GameServer): void {
  if (!endOf(server, Act.fortuneCat)) return;
  const dice = realmDice(server, 'fortune cat');
  tellOfSpin(dice.pick(residentsOf(server).filter(isOnline)), ZX_GLOBAL.GetCatCost(dice.pick([0, 1, 2])), spinWheel(dice));
}
