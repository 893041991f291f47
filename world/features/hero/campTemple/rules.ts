import type { s_item_swap_item } from '#game/data/tables/s_item_swap';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { ITEM_SWAP_TYPE } from '#game/ui/hero/campTemple/ITEM_SWAP_TYPE';
import { GainGroup } from '#wire/GainGroup';
import { Item } from '#wire/Item';
import { CreateItemSwap, OnItemSwapRet } from '#wire/Msgh5new';
import { CreatePickCard } from '#wire/MsgLottery';
import type { Actor } from '#world/game/Actor';
import { countDeed } from '#world/game/deeds';
import { diceOf, pickSome } from '#world/game/dice';
import { answerCase, type Feature, refuseUnless } from '#world/game/Feature';
import { give, take } from '#world/game/goods';
import { ownHero } from '#world/game/heroes';
import type { Hero } from '#world/game/Player';
import { playerPart } from '#world/game/parts';
import { dropOffer, keepOffer, noOffers, takeOffer } from '#world/game/waitingOffers';
import { chancesOf, type DrawRequest, deliverDraw, drawGoods, needHeroPlaces, payForDraw } from '../recruit/draws';
import { CAMP_OF_DRAW } from './content';
import { replaceHero, swapTargetsOf } from './replaceHero';

const OFFERINGS_PER_DRAW = 10;

/** The last offer for which the player has paid, and what the hero was then; with those that wait. */
const offered = playerPart('hero/campTemple', () => ({ idCard: 0, cardType: 0, kind: '', ...noOffers() }));

const kindOf = ({ idCardType, u32Star }: Hero): string => `${idCardType} with ${u32Star} stars`;

/** The camp temple: draws of heroes by camp, and swaps of heroes. */
export const rules = (): Feature => ({
  longTimePlayer: (actor) =>
    give(actor, [
      { itemType: Item.templeOrb, amount: 14 },
      { itemType: Item.twilightOrb, amount: 2 },
      { itemType: Item.swapStone, amount: 300 },
    ]),
  // A client that has just started does not know the last offer any more, so the player will ask for it again.
  atLogin({ player }) {
    const last = offered.of(player);
    keepOffer(last, last.idCard, last.kind, last.cardType);
  },
  answers: [
    answerCase(CreatePickCard, 'kind', Object.keys(CAMP_OF_DRAW).map(Number), drawAtShrine),
    answerCase(CreateItemSwap, 'kind', ITEM_SWAP_TYPE.TIEM_SWAP_CARD, (session, { id, targetType }) => {
      const hero = ownHero(session, id);
      session.send(OnItemSwapRet, { targetType: targetType ? accept(session, hero, targetType) : makeOffer(session, hero) });
    }),
  ],
});

function drawAtShrine(actor: Actor, request: DrawRequest): void {
  const { kind } = request;
  const times = payForDraw(actor, request);
  needHeroPlaces(actor, times);
  countDeed(actor, 'heroDrawn', times, kind);
  const offerings = { itemType: Item.templeOffering, amount: times * OFFERINGS_PER_DRAW };
  deliverDraw(actor, kind, drawGoods(actor, chancesOf(actor, kind), times), GainGroup.campDraw, [offerings]);
}

/**
 * Nobody pays for the same offer twice in a row: if there is only one for the hero, it comes again for nothing. An offer that waits since an
 * earlier login is paid for already.
 */
function makeOffer(actor: Actor, hero: Hero): number {
  const last = offered.of(actor.player);
  const row = actor.server.tables.row<s_item_swap_item>('s_item_swap', { sk_card_type: hero.idCardType, sk_star: hero.u32Star });
  const all = swapTargetsOf(actor, hero);
  const fresh = all.filter(({ sk_card_type }) => last.idCard !== hero.idCard || last.cardType !== sk_card_type);
  const [target] = pickSome(diceOf(actor, 'hero swap'), fresh.length ? fresh : all, 1);
  refuseUnless(row && target && row.sk_star < ZX_GLOBAL.SWAP_CARD_MIN_STAR, 'he cannot be swapped here');
  const waiting = takeOffer(last, hero.idCard, kindOf(hero), (id) => id in actor.player.heroes);
  if (!waiting && fresh.length) take(actor, [{ itemType: row.sk_item_type1, amount: row.sk_item_num1 }]);
  Object.assign(last, { idCard: hero.idCard, cardType: waiting ?? target.sk_card_type, kind: kindOf(hero) });
  return last.cardType;
}

function accept(actor: Actor, hero: Hero, cardType: number): number {
  const offer = offered.of(actor.player);
  refuseUnless(offer.idCard === hero.idCard && offer.cardType === cardType, 'that was not offered');
  refuseUnless((hero.u32Star ?? 0) < ZX_GLOBAL.SWAP_CARD_MIN_STAR, 'he has outgrown the offer');
  offer.idCard = 0;
  dropOffer(offer, hero.idCard);
  replaceHero(actor, hero, cardType);
  return cardType;
}
