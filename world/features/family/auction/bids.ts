/** The diamonds of a bid are held back until somebody bids more. They count as spent only when the bid has won. */

import { bidOf, RecordType } from '#game/ui/family/auction/auctionRules';
import { MINUTE_S } from '#platform/time/durations';
import { Attr } from '#wire/Attr';
import { Item } from '#wire/Item';
import type { CreateAuctionAddPriceReq } from '#wire/MsgKVRE';
import type { Actor } from '#world/game/Actor';
import { type RequestOf, refuseUnless } from '#world/game/Feature';
import type { GameServer } from '#world/game/GameServer';
import { addToAttribute, amountOf } from '#world/game/goods';
import { isResident, residentsOf } from '#world/game/residents';
import { Alarm } from '#world/game/schedule';
import { goodsOf, hammerFalls, isAdmitted, type Lot, lotById, noteBid, settle, tellOfLot } from './lots';

/** After a bid, a lot stays on sale for at least this time. */
const EXTRA_TIME_S = MINUTE_S;
export const RESIDENT_THINKS_S = 20;

export const residentBids = new Alarm<{ idLot: number }>('family/auction/resident');

export function bid(actor: Actor, { idAuction, buyOut }: RequestOf<typeof CreateAuctionAddPriceReq>): void {
  const { server, player, now } = actor;
  const lot = lotById(server, idAuction);
  const goods = lot && goodsOf(server, lot.idGoods);
  refuseUnless(lot && goods && lot.beginsAt <= now && isAdmitted(actor, lot.source, lot.idGuild), `lot ${idAuction} is not on sale to him`);
  const { cost, isBuyOut } = bidOf(goods, lot.price, !!buyOut);
  refuseUnless(buyOut || !isBuyOut, 'the next bid would buy the lot out');
  refuseUnless(amountOf(player, Item.diamonds) >= cost, 'he lacks the diamonds');
  addToAttribute(actor, Attr.diamonds, -cost);
  takeLead(actor, lot, cost);
  if (isBuyOut) settle(server, lot);
  else {
    noteBid(actor, lot, RecordType.bidding);
    keepOnSale(server, lot);
    if (!lot.wasContested) residentBids.set(server, lot.id, now + RESIDENT_THINKS_S, { idLot: lot.id });
  }
}

/** A resident bids once for each lot that a player wants, and never as much as the buy-out price. */
export function letResidentBid(server: GameServer, { idLot }: { idLot: number }): void {
  const lot = lotById(server, idLot);
  const goods = lot && goodsOf(server, lot.idGoods);
  if (!lot || !goods) return;
  const rivals = residentsOf(server).filter((resident) => isAdmitted(resident, lot.source, lot.idGuild));
  const { cost, isBuyOut } = bidOf(goods, lot.price, false);
  lot.wasContested = true;
  if (isBuyOut || !rivals.length) return;
  takeLead(rivals[lot.id % rivals.length], lot, cost);
  keepOnSale(server, lot);
}

function takeLead(bidder: Actor, lot: Lot, price: number): void {
  const beaten = lot.idBidder ? bidder.server.actorOf(lot.idBidder) : undefined;
  if (beaten && !isResident(beaten.player)) {
    addToAttribute(beaten, Attr.diamonds, lot.price);
    if (beaten.player !== bidder.player) noteBid(beaten, lot, RecordType.lost);
  }
  Object.assign(lot, { price, idBidder: bidder.player.id });
}

function keepOnSale(server: GameServer, lot: Lot): void {
  lot.endsAt = Math.max(lot.endsAt, server.now + EXTRA_TIME_S);
  hammerFalls.set(server, lot.id, lot.endsAt, { idLot: lot.id });
  tellOfLot(server, lot);
}
