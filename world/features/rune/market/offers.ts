/** The sales of pieces at fixed prices. */

import { GOODS_SALE_GOODS_TYPE, GOODS_SALE_GOODS_STATE as GoodsState } from '#game/ui/rune/market/marketTypes';
import { GainGroup } from '#wire/GainGroup';
import * as wire from '#wire/MsgCommon';
import type { Actor } from '#world/game/Actor';
import { realmDice } from '#world/game/dice';
import { type RequestOf, refuseUnless } from '#world/game/Feature';
import type { GameServer } from '#world/game/GameServer';
import { give, inGroup, take } from '#world/game/goods';
import type { Session } from '#world/game/Session';
import { Alarm } from '#world/game/schedule';
import { addPiece, checkBagRoom, type Piece, pieceRow, piecesOf, removePiece, rollPiece, tradablePiece } from '../wicked/pieces';
import { DARK, pieceTypes } from '../wicked/things';
import { anyResident, checkOfferCount, coins, market, type Offer, openOffers, RESIDENT_BUYS_AFTER_S, saleSeconds } from './market';

const OFFERS_OF_RESIDENTS = 30;
const WHOLE = 10_000;

export const residentBuys = new Alarm<{ idGoods: number }>('rune/market/offer');

export function tellOffers(session: Session, request: RequestOf<typeof wire.OpcodCsGoodsSaleQueryGoodsListReq>): void {
  const { server, player } = session;
  const { profession, pos, quality, qualityFlag, first, last } = request;
  restock(server);
  const matching = openOffers(server).filter(({ IdUser, ItemType, idSuit }) => {
    const row = pieceRow(server, ItemType);
    const isOfQuality = row.sk_quality === quality && (quality !== DARK || !idSuit === !qualityFlag);
    return (
      IdUser !== player.id && (!profession || row.sk_profession === profession) && (!pos || row.sk_pos === pos) && (!quality || isOfQuality)
    );
  });
  session.send(wire.ParseMarketGoodsList, { total: matching.length, goods: matching.slice(first, last + 1) });
}

export function tellOwnOffers(session: Session): void {
  const { server, player } = session;
  session.send(
    wire.ParseGoodsList,
    market.of(server).offers.filter(({ IdUser, IdBuyUser }) => [IdUser, IdBuyUser].includes(player.id)),
  );
}

export function offerPiece(session: Session, { idEquip, price }: RequestOf<typeof wire.OpcodeCsGoodsSaleSellReq>): void {
  const { server, player } = session;
  const piece = tradablePiece(session, idEquip);
  const isAllowed = price >= Math.floor(priceLimit(server, piece, 'LOWER')) && price <= priceLimit(server, piece, 'UPPER');
  refuseUnless(isAllowed, `${price} is out of bounds`);
  checkOfferCount(
    session,
    openOffers(server).filter(({ IdUser }) => IdUser === player.id),
  );
  piece.onSale = true;
  session.send(wire.ParseGood, list(server, player.id, piece, price));
  residentBuys.set(server, idEquip, server.now + RESIDENT_BUYS_AFTER_S, { idGoods: idEquip });
}

export function buyPiece(session: Session, idGoods: number): void {
  const offer = openOffers(session.server).find(({ Id }) => Id === idGoods);
  refuseUnless(offer && offer.IdUser !== session.player.id, `goods ${idGoods} are not on sale`);
  checkBagRoom(session, 1);
  take(session, coins(session, offer.Price));
  const { Id, IdUser, IdBuyUser, Type, ItemType, Price, State, StateTime, ...values } = offer;
  inGroup(session, GainGroup.itemCompose, () => addPiece(session, ItemType, { ...structuredClone(values), idEquip: Id }));
  sell(offer, session);
}

export function letResidentBuy(server: GameServer, idGoods: number): void {
  const offer = openOffers(server).find(({ Id }) => Id === idGoods);
  if (offer) sell(offer, anyResident(server));
}

/** Completes a sale: a player who sells loses the piece and gets the price. */
function sell(offer: Offer, buyer: Actor): void {
  Object.assign(offer, { State: GoodsState.eMGSGS_BUY, StateTime: buyer.now, IdBuyUser: buyer.player.id });
  buyer.send(wire.ParseGood, offer);
  const seller = buyer.server.world.actorOf(offer.IdUser);
  const piece = seller && piecesOf.of(seller.player)[offer.Id];
  if (!seller || !piece?.onSale) return;
  removePiece(seller, piece);
  give(seller, coins(seller, offer.Price), GainGroup.itemUse);
  seller.send(wire.ParseGood, offer);
}

/** The lowest or the highest price at which a player can offer a piece. */
function priceLimit({ tables }: GameServer, { realScore }: Piece, name: 'LOWER' | 'UPPER'): number {
  const usualPrice = realScore / tables.setting('CS_GOODS_SALE_SCORE_CONVERT_PRICE_TIMES');
  return (usualPrice * tables.setting(`CS_GOODS_SALE_PRICE_${name}_LIMIT_PERCENT`)) / WHOLE;
}

function list(server: GameServer, IdUser: number, piece: Piece, Price: number): Offer {
  const { idEquip, idOwner, bind, expireTime, arrInscriptio, onSale, ...values } = structuredClone(piece);
  const offer = {
    ...values,
    Id: idEquip,
    IdUser,
    IdBuyUser: 0,
    Type: GOODS_SALE_GOODS_TYPE.eMGSGT_WICKED_EQUIP,
    ItemType: piece.itemType,
    Price,
    State: GoodsState.eMGSGS_SELL,
    StateTime: server.now + saleSeconds(server),
  };
  market.of(server).offers.push(offer);
  return offer;
}

/**
 * Makes residents offer new pieces for those that were bought or have expired. They ask at least the highest price that a player can.
 * Other residents buy whatever he offers, so he could sell cheaper pieces again at a profit.
 */
function restock(server: GameServer): void {
  const all = market.of(server);
  all.offers = all.offers.filter(({ State, StateTime }) => State !== GoodsState.eMGSGS_SELL || StateTime > server.now);
  for (let count = openOffers(server).length; count < OFFERS_OF_RESIDENTS; count++) {
    const dice = realmDice(server, 'market');
    const piece = rollPiece(server, dice, dice.pick(pieceTypes));
    list(server, anyResident(server).player.id, piece, Math.floor((priceLimit(server, piece, 'UPPER') * dice.between(10, 13)) / 10));
  }
}
