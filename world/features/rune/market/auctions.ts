/** The auctions of inscriptions. A bid is paid at once, and returned by mail if somebody bids more. */

import type { s_cs_auction_item } from '#game/data/tables/s_cs_auction';
import { nextBid } from '#game/ui/rune/inscriptions/inscriptionRules';
import { GOODS_SALE_AUCTION_GOODS_STATE as AuctionState } from '#game/ui/rune/market/marketTypes';
import { GainGroup } from '#wire/GainGroup';
import * as wire from '#wire/MsgCommon';
import type { Actor } from '#world/game/Actor';
import { type RequestOf, refuseUnless } from '#world/game/Feature';
import type { GameServer } from '#world/game/GameServer';
import { give, take } from '#world/game/goods';
import { sendMail } from '#world/game/mail';
import { isResident } from '#world/game/residents';
import type { Session } from '#world/game/Session';
import { Alarm } from '#world/game/schedule';
import { inscriptions } from '../inscriptions/things';
import { type Auction, anyResident, checkOfferCount, coins, market, openAuctions, RESIDENT_BUYS_AFTER_S, saleSeconds } from './market';

export const auctionEnds = new Alarm<{ idAuction: number }>('rune/market/auction');

function pricesOf({ tables }: GameServer, sk_id: number): s_cs_auction_item {
  const row = tables.row<s_cs_auction_item & { sk_id: number }>('s_cs_auction', { sk_id });
  refuseUnless(row, `${sk_id} cannot be auctioned`);
  return row;
}

export function tellAuctions(session: Session, { camp, quality, first, last }: RequestOf<typeof wire.WickedAuctionGoodsInfoListReq>): void {
  const { server, player } = session;
  restock(server);
  const matching = openAuctions(server).filter(({ idSeller, ItemType }) => {
    const { sk_attr_type, sk_quantity } = pricesOf(server, ItemType);
    return idSeller !== player.id && (!camp || sk_attr_type === camp) && (!quality || sk_quantity === quality);
  });
  session.send(wire.ParseAuctionGoodsList, { total: matching.length, goods: matching.slice(Math.max(0, first - 1), last) });
}

/** Sends the inscriptions that the player has put up, and those that he has won. */
export function tellOwnAuctions(actor: Actor): void {
  const { id } = actor.player;
  const goods = market
    .of(actor.server)
    .auctions.filter(({ idSeller, IdCurUser, State }) => idSeller === id || (IdCurUser === id && State === AuctionState.CS_AUCTION_SELL));
  actor.send(wire.ParseAuctionSellList, { total: goods.length, goods });
}

export function offerInscription(session: Session, { itemType, price }: RequestOf<typeof wire.WickedAuctionSellReq>): void {
  const { server, player } = session;
  const { sk_sell_min_price, sk_sell_max_price } = pricesOf(server, itemType);
  refuseUnless(price >= sk_sell_min_price && price <= sk_sell_max_price, `${price} is out of bounds`);
  checkOfferCount(
    session,
    openAuctions(server).filter(({ idSeller }) => idSeller === player.id),
  );
  take(session, [{ itemType, amount: 1 }]);
  open(server, player.id, itemType, price, RESIDENT_BUYS_AFTER_S);
  tellOwnAuctions(session);
}

export function bid(session: Session, { id, price }: RequestOf<typeof wire.WickedAuctionAddPriceReq>): void {
  const { server, player } = session;
  const auction = openAuctions(server).find(({ Id }) => Id === id);
  refuseUnless(auction && auction.idSeller !== player.id, `auction ${id} is not open to him`);
  const prices = pricesOf(server, auction.ItemType);
  refuseUnless(price >= nextBid(prices, auction) && price <= prices.sk_buy_max_price, `${price} is no bid`);
  take(session, coins(session, price));
  const beaten = auction.IdCurUser ? server.world.actorOf(auction.IdCurUser) : undefined;
  if (beaten)
    sendMail(beaten, { title: 'Your bid', text: 'A higher bid was made. Here is yours back.', goods: coins(beaten, auction.CurPrice) });
  Object.assign(auction, { CurPrice: price, IdCurUser: player.id });
  if (price === prices.sk_buy_max_price) settle(server, auction);
  tellChange(server, auction);
}

/**
 * Ends an auction. If nobody has bid, a resident buys a player's inscription for the lowest bid, while a resident's inscription leaves the
 * market.
 */
export function endAuction(server: GameServer, idAuction: number): void {
  const auction = openAuctions(server).find(({ Id }) => Id === idAuction);
  if (!auction) return;
  const seller = server.world.actorOf(auction.idSeller);
  if (!auction.IdCurUser && seller && !isResident(seller.player))
    Object.assign(auction, { CurPrice: nextBid(pricesOf(server, auction.ItemType), auction), IdCurUser: anyResident(server).player.id });
  if (auction.IdCurUser) settle(server, auction);
  else {
    auction.State = AuctionState.CS_AUCTION_OVERDUE;
    market.of(server).auctions = market.of(server).auctions.filter((other) => other !== auction);
  }
  tellChange(server, auction);
}

const tellChange = (server: GameServer, auction: Auction): void => {
  for (const one of server.world.servers) one.tellAll(wire.ParseAuctionGoodUpd, auction);
};

function settle(server: GameServer, auction: Auction): void {
  Object.assign(auction, { State: AuctionState.CS_AUCTION_SELL, StateTime: server.now });
  const [seller, winner] = [auction.idSeller, auction.IdCurUser].map((id) => server.world.actorOf(id));
  if (seller) give(seller, coins(seller, auction.CurPrice), GainGroup.itemUse);
  if (winner) give(winner, [{ itemType: auction.ItemType, amount: 1 }], GainGroup.itemUse);
  for (const party of [seller, winner]) if (party) tellOwnAuctions(party);
}

function open(server: GameServer, idSeller: number, ItemType: number, SellPrice: number, seconds: number): void {
  const Id = server.newId();
  const State = AuctionState.CS_AUCTION_AUCTION;
  market.of(server).auctions.push({ Id, idSeller, ItemType, SellPrice, CurPrice: 0, IdCurUser: 0, State, StateTime: server.now });
  auctionEnds.set(server, Id, server.now + seconds, { idAuction: Id });
}

/**
 * Makes residents put up every inscription that is not at auction. They start at the highest price that a player can ask, so that he cannot
 * sell it again at a profit.
 */
function restock(server: GameServer): void {
  for (const { type } of inscriptions)
    if (!openAuctions(server).some(({ ItemType }) => ItemType === type))
      open(server, anyResident(server).player.id, type, pricesOf(server, type).sk_sell_max_price, saleSeconds(server));
}
