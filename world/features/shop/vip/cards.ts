/** The privilege cards. Each is identified by its activity (`LocalAct`). The features that check for a card decide what it does. */

import { MAY_BUY_QUICK_FIGHT_CARD, TIMED_CARDS, VOYAGE_CARDS } from '#game/ui/shop/vip/cardTerms';
import { DAY_S } from '#platform/time/durations';
import { Attr } from '#wire/Attr';
import { GainGroup } from '#wire/GainGroup';
import { Item } from '#wire/Item';
import { LocalAct } from '#wire/LocalAct';
import { OnSacrificeRet } from '#wire/MsgCard2';
import { parsePrivilegeList } from '#wire/MsgVD';
import type { Actor } from '#world/game/Actor';
import { type Addition, Signal } from '#world/game/additions';
import { refuseUnless } from '#world/game/Feature';
import { attributeOf, give, packageOf, setAttribute, take } from '#world/game/goods';
import { playerPart } from '#world/game/parts';
import { offers } from '../pay/orders';
import { KATA_CARD } from './content';

const TIMED_CARD_LASTS_S = 30 * DAY_S;

/** The times at which the player bought the cards that never end, by activity. */
const owned = playerPart('shop/privilegeCards', (): Record<number, number | undefined> => ({}));

export const cardBought = new Signal<[activity: number]>('privilege card');

export function ownsCard({ player, now }: Actor, activity: number): boolean {
  const timed = TIMED_CARDS.find(({ actID }) => actID === activity);
  return timed ? attributeOf(player, timed.endAttr) > now : !!owned.of(player)[activity];
}

/** Gives the player a card, after a purchase or for a long-time player. */
export function grantCard(actor: Actor, activity: number): void {
  const timed = TIMED_CARDS.find(({ actID }) => actID === activity);
  if (timed) setAttribute(actor, timed.endAttr, actor.now + TIMED_CARD_LASTS_S);
  else owned.of(actor.player)[activity] = actor.now;
  cardBought.raise(actor, activity);
  tellCards(actor);
}

/** The list contains only the kata card, but it also makes the client update its page of cards. */
export function tellCards(actor: Actor): void {
  const boughtAt = owned.of(actor.player)[LocalAct.kataCard];
  actor.send(parsePrivilegeList, boughtAt ? [{ privilege: KATA_CARD.privilege, boughtAt }] : []);
}

export function buyVoyageCard(actor: Actor, { buyType }: { buyType: number }): void {
  const { tables } = actor.server;
  const at = VOYAGE_CARDS.findIndex(({ sacType }) => sacType === buyType);
  const { actID, vipSetting, giftSetting } = VOYAGE_CARDS[at];
  refuseUnless(!ownsCard(actor, actID), `card ${actID} is owned`);
  refuseUnless(!at || ownsCard(actor, VOYAGE_CARDS[at - 1].actID), `the card before ${actID} is missing`);
  refuseUnless(attributeOf(actor.player, Attr.vipLevel) >= tables.setting(vipSetting), `card ${actID} needs a higher VIP level`);
  take(actor, [{ itemType: Item.diamonds, amount: tables.price(buyType, 0) ?? 0 }]);
  give(actor, packageOf(actor.server, tables.setting(giftSetting)), GainGroup.itemCompose);
  grantCard(actor, actID);
  actor.send(OnSacrificeRet, { eType: buyType, rate: 1, suc: 1 });
}

export const cardOffers = (): Addition[] =>
  [...TIMED_CARDS, { ...KATA_CARD, actID: LocalAct.kataCard }].map(({ actID, rmbPackage }) =>
    offers.add(rmbPackage, {
      check(actor) {
        const isAllowed = actor.server.tables.privilege(MAY_BUY_QUICK_FIGHT_CARD, attributeOf(actor.player, Attr.vipLevel));
        refuseUnless(actID !== LocalAct.quickFightCard1 || isAllowed, `card ${actID} needs a higher VIP level`);
        refuseUnless(!ownsCard(actor, actID), `card ${actID} is owned`);
      },
      deliver: (actor) => grantCard(actor, actID),
    }),
  );
