/*
 * Answers the requests of the client about kata cards and turns the equipped ones into a share of
 * the heroes' power. A handler first refuses what does not fit, with costs and gifts read from the
 * tables, and then changes positions through the store, which tells the client about each change.
 * Moving a card or raising a star ends with a refresh of the heroes, because both can change the
 * equipped cards that `shareOfCards` reads. Cards gained anywhere in the world arrive through
 * `gainCard`, once `isKataCard` has claimed their item type.
 */
import type { s_eudemon_item } from '#game/data/tables/s_eudemon';
import type { s_kata_card_item } from '#game/data/tables/s_kata_card';
import type { s_kata_card_star_item } from '#game/data/tables/s_kata_card_star';
import type { s_kata_task_item } from '#game/data/tables/s_kata_task';
import type { s_sacrifice_price_item } from '#game/data/tables/s_sacrifice_price';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { E_KATA_PKG_TYPE, KATA_MAX_BAG, KATA_MAX_POS } from '#game/ui/kata/cards/KataInfo';
import { countingEudemons, EUDEMONS_NEEDED } from '#game/ui/kata/cards/openingCondition';
import { BuyType } from '#wire/BuyType';
import { GainGroup } from '#wire/GainGroup';
import { Item } from '#wire/Item';
import { LocalAct } from '#wire/LocalAct';
import * as wire from '#wire/MsgCommon';
import { AddUnStack } from '#wire/MsgRoleAttr';
import { ownsCard } from '#world/features/shop/vip/cards';
import type { Actor } from '#world/game/Actor';
import { eudemonsOf } from '#world/game/eudemons';
import { answerOk, type Feature, type RequestOf, refuseUnless } from '#world/game/Feature';
import { progressOf } from '#world/game/goals';
import { give, objectKinds, packageOf, take } from '#world/game/goods';
import { heroShares, refreshHeroes, type Share, valuesOfEffects } from '#world/game/power';
import { kataCard, kinds, masteryPercent, partsOfCard, relations, STARS, TIERS } from './kinds';
import { addToBag, areKataOpen, cardAt, cardsIn, openKata, type Place, put, tellPackages } from './store';

const { inpos, bag } = E_KATA_PKG_TYPE;
/** The rates are hundredths of a percent. */
const PERCENT = 100;

/** Kata cards: their positions, stars and qualities, and the effect of the equipped ones on all heroes. */
export const rules = (): Feature => ({
  atLogin: tellPackages,
  adds: [objectKinds.add(isKataCard, { add: gainCard }), heroShares.add(shareOfCards)],
  answers: [
    answerOk(wire.CreateKataOpen, wire.OnKataOpenRet, open),
    answerOk(wire.CreateKataActivePos, wire.OnKataActivePosRet, openPosition),
    answerOk(wire.CreateKataMove, wire.OnKataMoveRet, move),
    answerOk(wire.CreateKataStarUp, wire.OnKataStarUpRet, starUp),
    answerOk(wire.CreateKataSell, wire.OnKataSellRet, giveBack),
  ],
});

/** The client counts items, heroes and equipment as gains by itself, but no kata cards. */
function gainCard(actor: Actor, itemType: number): void {
  // Comes first, as it refuses a full bag; the gain is announced only for a card that has found a
  // place.
  addToBag(actor, itemType);
  actor.send(AddUnStack, { itemType, ID: 0 });
}

/**
 * Looks at the kind alone, so quality and star of the id are not checked.
 */
const isKataCard = (itemType: number): boolean => kinds.some(({ kind }) => kind === partsOfCard(itemType).kind);

const rowOf = ({ server }: Actor, sk_id: number) => server.tables.row<s_kata_card_item>('s_kata_card', { sk_id });

function open(actor: Actor): void {
  const owned = Object.values(eudemonsOf.of(actor.player));
  const kindRows = owned.map(({ nType }) => actor.server.tables.row<s_eudemon_item>('s_eudemon', { sk_id: nType }));
  refuseUnless(!areKataOpen(actor), 'the kata cards are open');
  // The count comes from the same condition that the game's own page uses, so there is no second
  // rule to keep in step.
  refuseUnless(countingEudemons(kindRows).length === EUDEMONS_NEEDED, 'too few eudemons');
  openKata(actor);
}

function openPosition(actor: Actor, place: Place): void {
  refuseUnless(areKataOpen(actor), 'the kata cards are not open');
  refuseUnless(place.pkgType === inpos || place.pkgType === bag, `no package ${place.pkgType}`);
  // Positions open strictly in order, which keeps the lists without gaps. With 12 places open, 13
  // is the one number accepted.
  refuseUnless(place.pos === cardsIn(actor, place.pkgType).length + 1, 'not the next position');
  if (place.pkgType === bag) payForPlace(actor, place.pos);
  else rewardTasks(actor, place.pos);
  // Comes last, after payment or tasks, so a refusal there leaves the position closed. Writing 0
  // is what opens it.
  put(actor, place, 0);
}

function payForPlace(actor: Actor, pos: number): void {
  const prices = actor.server.tables.rows<s_sacrifice_price_item>('s_sacrifice_price');
  // A missing row and a price of 0 are both refused. The first 12 places have the price 0, but
  // they are opened together with the kata cards and are never bought. Place 13 costs 20, place 30
  // costs 360, and after it there is no row.
  const price = prices.find(({ sk_type, sk_count }) => sk_type === BuyType.kataPlace && sk_count === pos)?.sk_emoney_price;
  refuseUnless(price, 'the bag has all its places');
  refuseUnless(pos <= KATA_MAX_BAG || ownsCard(actor, LocalAct.kataCard), 'the extra bag needs the privilege card');
  take(actor, [{ itemType: Item.diamonds, amount: price }]);
}

function rewardTasks(actor: Actor, pos: number): void {
  const tasks = actor.server.tables.rows<s_kata_task_item>('s_kata_task').filter(({ sk_pos }) => sk_pos === pos);
  // This limit is needed besides the tasks: for a position without any tasks, `every` would be
  // true.
  refuseUnless(pos <= KATA_MAX_POS, 'all positions are open');
  refuseUnless(
    tasks.every((task) => progressOf(actor, task.sk_achieve_type).now >= task.sk_achieve_val),
    'a task is not done',
  );
  give(actor, packageOf(actor.server, ZX_GLOBAL.KATA_POS_GIFT[pos - 1]), GainGroup.itemCompose);
}

/** Swaps the cards of two positions. */
function move(actor: Actor, { pkgTypeTo, posTo, ...from }: RequestOf<typeof wire.CreateKataMove>): void {
  // An empty target counts as card 0, so one swap serves to equip, take off, replace and move
  // between the bags. `cardAt` refuses a position that is not open on either side, before anything
  // is written.
  const to = { pkgType: pkgTypeTo, pos: posTo };
  const [moved, replaced] = [cardAt(actor, from), cardAt(actor, to)];
  refuseUnless(moved, 'no card to move');
  put(actor, from, replaced);
  put(actor, to, moved);
  refreshHeroes(actor);
}

/** Raises a card to its next star, or after the last one to the first star of the next quality. */
function starUp(actor: Actor, { materials, ...place }: RequestOf<typeof wire.CreateKataStarUp>): void {
  const card = cardAt(actor, place);
  const { kind, quality, star } = partsOfCard(card);
  // A card of quality 5 goes from star 1 to star 2, and from star 3 to quality 6 with star 1. The
  // table is keyed by the star that is reached, not by the present one.
  const [sk_qua, sk_star] = star < STARS.length ? [quality, star + 1] : [quality + 1, 1];
  const cost = actor.server.tables.row<s_kata_card_star_item & { sk_qua: number; sk_star: number }>('s_kata_card_star', {
    sk_qua,
    sk_star,
  });
  // There is no row above quality 8 with 3 stars, nor for the empty card 0, so both end here.
  refuseUnless(card && cost, `card ${card} cannot rise`);
  refuseUnless(materials.length === cost.sk_cost_num, `it takes ${cost.sk_cost_num} cards`);
  // Each position is emptied at once, so that no card can be used twice.
  put(actor, place, 0);
  for (const material of materials) {
    const spent = cardAt(actor, material);
    // Quality and star must equal those of the rising card. The kind must do so only where copies
    // are asked for; otherwise the spent card's own kind is put in, so that any kind passes. An
    // empty material is 0 and never equals the expected id.
    refuseUnless(spent === kataCard(cost.sk_cost_self ? kind : partsOfCard(spent).kind, quality, star), `card ${spent} does not fit`);
    put(actor, material, 0);
  }
  // The new card returns to its old position, so an equipped one stays equipped.
  put(actor, place, kataCard(kind, sk_qua, sk_star));
  refreshHeroes(actor);
}

/**
 * The row is read before the position is emptied, since it names the package to give. Equipped
 * cards are refused, so the heroes need no refresh.
 */
function giveBack(actor: Actor, place: Place): void {
  const row = rowOf(actor, cardAt(actor, place));
  refuseUnless(row && place.pkgType === bag, 'no card of the bag');
  put(actor, place, 0);
  give(actor, packageOf(actor.server, row.sk_sell_package), GainGroup.popup);
}

function shareOfCards(actor: Actor): Share | undefined {
  const equipped = cardsIn(actor, inpos).filter(Boolean);
  if (!equipped.length) return undefined;
  const cards = equipped.map(partsOfCard);
  // Counts kinds and not cards: two tigers are one member of Earth.
  const worn = kinds.filter(({ kind }) => cards.some((card) => card.kind === kind));
  const rates = { nHp: 0, nAtk: 0, nDef: 0 };
  for (const [type, { raises, percent }] of Object.entries(relations)) {
    const members = worn.filter(({ tags }) => tags.includes(Number(type))).length;
    // The highest tier reached counts for the whole relation. Three kinds of Earth give 100 * 2 *
    // 3 = 600, which is 6% health, while a single kind reaches no tier and gives 0. Sky and Sun
    // both raise attack and add up.
    rates[raises] += PERCENT * percent * (TIERS.findLast((needed) => needed <= members) ?? 0);
  }
  // Here each card counts, even two of one kind: quality 8 with 3 stars adds 200, that is 2%.
  for (const { quality, star } of cards) if (star === STARS.length) rates.nHp += PERCENT * masteryPercent(quality);
  return { values: equipped.flatMap((id) => valuesOfEffects(rowOf(actor, id))), rates };
}
