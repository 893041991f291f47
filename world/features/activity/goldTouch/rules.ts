import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { AchieveType } from '#wire/AchieveType';
import { Attr } from '#wire/Attr';
import { BuyType } from '#wire/BuyType';
import { GainGroup } from '#wire/GainGroup';
import { goldOfTouch, TouchPrivilege } from '#wire/GoldTouch';
import { Item } from '#wire/Item';
import { CreateSacrifice, OnSacrificeRet } from '#wire/MsgCard2';
import type { Actor } from '#world/game/Actor';
import { countDeed } from '#world/game/deeds';
import { diceOf, pickWeighted } from '#world/game/dice';
import { answerCase, type Feature, refuseUnless } from '#world/game/Feature';
import { goalCounts, resetGoals } from '#world/game/goals';
import { addToAttribute, amountOf, attributeOf, clearAttributes, give, take } from '#world/game/goods';
import { incomeOf } from '#world/game/income';
import { leftGoals } from '#world/game/leftovers';
import { nextPrice } from '../../pve/progress/prices';

/** Rates are in hundredths of a percent. */
const CERTAIN = 10_000;

/**
 * The gold touch gives the map's gold of some hours at once, and sometimes doubles or triples it. The number of touches and the chests
 * start again each day.
 */
export const rules = (): Feature => ({
  newDay(actor) {
    clearAttributes(actor, Attr.goldTouches);
    resetGoals(actor, AchieveType.goldTouches);
  },
  answers: [answerCase(CreateSacrifice, 'buyType', BuyType.goldTouch, touch)],
  adds: [goalCounts(AchieveType.goldTouches, 'goldTouch'), leftGoals('Gold Touch', AchieveType.goldTouches)],
});

const privilegeOf = ({ server, player }: Actor, privilege: number, level: number = Attr.vipLevel): number =>
  server.tables.privilege(privilege, attributeOf(player, level));

function touch(actor: Actor): void {
  const made = attributeOf(actor.player, Attr.goldTouches);
  if (made) pay(actor, made);
  const rate = rollRate(actor);
  const [{ amount: idleGold }] = incomeOf(actor, ZX_GLOBAL.SACRIFICE_TIME, [Item.gold]);
  const gold = goldOfTouch(idleGold, privilegeOf(actor, TouchPrivilege.growthBonus, Attr.growthVipLevel));
  addToAttribute(actor, Attr.goldTouches);
  give(actor, [{ itemType: Item.gold, amount: rate * gold }], GainGroup.itemUse);
  countDeed(actor, 'goldTouch');
  actor.send(OnSacrificeRet, { eType: BuyType.goldTouch, rate, suc: 1 });
}

function pay(actor: Actor, made: number): void {
  refuseUnless(made < privilegeOf(actor, TouchPrivilege.limit), 'no gold touch is left today');
  if (amountOf(actor.player, Item.touchTicket)) take(actor, [{ itemType: Item.touchTicket, amount: 1 }]);
  else take(actor, [{ itemType: Item.boundDiamonds, amount: nextPrice(actor.server, BuyType.goldTouch, made) }]);
}

function rollRate(actor: Actor): number {
  const [double, triple] = [TouchPrivilege.doubleChance, TouchPrivilege.tripleChance].map((chance) => privilegeOf(actor, chance));
  const chances = [CERTAIN - double - triple, double, triple];
  return pickWeighted(diceOf(actor, 'gold touch'), [1, 2, 3], (rate) => chances[rate - 1]);
}
