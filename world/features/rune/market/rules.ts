import * as wire from '#wire/MsgCommon';
import { answer, answerOk, type Feature } from '#world/game/Feature';
import { daily, onceForAll } from '#world/game/schedule';
import { auctionEnds, bid, endAuction, offerInscription, tellAuctions, tellOwnAuctions } from './auctions';
import { forgetOldSales } from './market';
import { buyPiece, letResidentBuy, offerPiece, residentBuys, tellOffers, tellOwnOffers } from './offers';

/** The void market: wicked equipment at fixed prices, and auctions of inscriptions. */
export const rules = (): Feature => ({
  schedule: [onceForAll(daily(0, 0, forgetOldSales))],
  afterLogin: tellOwnOffers,
  answers: [
    answer(wire.OpcodCsGoodsSaleQueryGoodsListReq, tellOffers),
    answer(wire.OpcodCsGoodsSaleQueryGoodsRecordReq, tellOwnOffers),
    answerOk(wire.OpcodeCsGoodsSaleSellReq, wire.OnCsGoodsSaleSellRet, offerPiece),
    answerOk(wire.OpcodCsGoodsSaleBuyReq, wire.OnCsGoodsSaleBuyRet, (session, { idGoods }) => buyPiece(session, idGoods)),
    answer(wire.WickedAuctionGoodsInfoListReq, tellAuctions),
    answer(wire.WickedAuctionUserGoodsInfoListReq, tellOwnAuctions),
    answer(wire.WickedAuctionSellReq, offerInscription, tellOwnAuctions),
    answerOk(wire.WickedAuctionAddPriceReq, wire.OnWickedAuctionAddPriceRet, bid),
  ],
  adds: [
    residentBuys.on((server, { idGoods }) => letResidentBuy(server, idGoods)),
    auctionEnds.on((server, { idAuction }) => endAuction(server, idAuction)),
  ],
});
