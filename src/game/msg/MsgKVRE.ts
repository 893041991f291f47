import { Observer } from '#core/host/Observer';
import { RunMapOtherDataMgr } from '#game/map/run/RunMapOtherDataMgr';
import { TaskMgr } from '#game/model/TaskMgr';
import { ZXDecorateMgr } from '#game/model/ZXDecorateMgr';
import { AuctionMgr } from '#game/ui/family/auction/AuctionMgr';
import { GlobalLogMgr } from '#game/ui/social/barrage/GlobalLogMgr';
import { Evt } from '#wire/Evt';
import type { InBuffer } from '#wire/InBuffer';
import type { ValueOf } from '#wire/layout';
import * as wire from '#wire/MsgKVRE';
import { Message } from './Message';
import { request } from './request';
import { ok, on, pass, routes, tell } from './routes';

/** Decorations, auctions, record logs and the main quest: message type 7025. */
export class MsgKVRE extends Message {
  // Activities

  static readonly CreateOperateAct = request(wire.CreateOperateAct, 'ActID', 'param1?', 'param2?', 'param3?', 'param4?');
  static readonly SpecialPriceBuyReq = request(wire.SpecialPriceBuyReq);

  // Running map

  static readonly createQueryUserMaxMap = request(wire.createQueryUserMaxMap);

  // Main quest

  static readonly CreateGetMainRewardReq = request(wire.CreateGetMainRewardReq, 'taskType');

  // Decorations

  static readonly CreateEquipDecorateReq = request(wire.CreateEquipDecorateReq, 'nDecorateType', 'idEquipRole');

  // Items

  static readonly CreateSellItemReq = request(wire.CreateSellItemReq, 'itemTypes');
  static readonly CreateBuyCityProfitReq = request(wire.CreateBuyCityProfitReq);
  static readonly BuyItemReq = request(wire.BuyItemReq, 'itemType', 'num');

  // Record logs

  static readonly CreateQueryGlobalLog = request(wire.CreateQueryGlobalLog, 'logType');

  // Auctions

  static readonly CreateQueryAuctionList = request(wire.CreateQueryAuctionList, 'auctionType', 'srcType', 'curSell');
  static readonly CreateQueryAuctionUserRecord = request(wire.CreateQueryAuctionUserRecord, 'auctionType', 'srcType', 'recordType');
  static readonly CreateAuctionAddPriceReq = request(wire.CreateAuctionAddPriceReq, 'idAuction', 'buyOut', 'auctionType');

  override process(buf: InBuffer): void {
    answers(buf);
  }
}

const answers = routes(
  // Activities
  tell(wire.OnOperateActRet, Evt.actOperationAnswered, ok),
  tell(wire.OnSpecialPriceBuyRet, Evt.specialPriceAnswered, ok),
  // Running map
  on(wire.RunMapOtherData, OnRunMapPlayers),
  // Main quest
  on(wire.SetTaskDic, OnTask),
  // Decorations
  pass(wire.parseAddUserDecorate, (buf) => ZXDecorateMgr.Ins.parseAddUserDecorate(buf), Evt.decorationAnswered),
  pass(wire.parseUserDecorateList, (buf) => ZXDecorateMgr.Ins.parseUserDecorateList(buf)),
  // Items
  tell(wire.OnSellItemRet, Evt.saleAnswered, ok),
  tell(wire.OnBuyItemRet, Evt.itemPurchaseAnswered, ok),
  // Record logs
  on(wire.GlobalLogBegin, ({ logType }) => GlobalLogMgr.Ins.Begin(logType)),
  pass(wire.GlobalLogEnd, () => GlobalLogMgr.Ins.End()),
  pass(wire.parseGlobalLogList, (buf) => GlobalLogMgr.Ins.parseLogList(buf)),
  // Auctions
  pass(wire.parseGoodsListEnd, (buf) => AuctionMgr.Ins.parseGoodsListEnd(buf)),
  pass(wire.parseGoodsDelete, (buf) => AuctionMgr.Ins.parseGoodsDelete(buf)),
  pass(wire.parseGoodsList, (buf) => AuctionMgr.Ins.parseGoodsList(buf)),
  pass(wire.parseGoodsListBegin, (buf) => AuctionMgr.Ins.parseGoodsListBegin(buf)),
  pass(wire.parseGoodsUpdate, (buf) => AuctionMgr.Ins.parseGoodsUpdate(buf)),
  pass(wire.parseGuildData, (buf) => AuctionMgr.Ins.parseGuildData(buf)),
  pass(wire.parseGuildDataList, (buf) => AuctionMgr.Ins.parseGuildDataList(buf)),
  pass(wire.parseRecordInfo, (buf) => AuctionMgr.Ins.parseRecordInfo(buf)),
  pass(wire.parseRecordInfoList, (buf) => AuctionMgr.Ins.parseRecordInfoList(buf)),
  pass(wire.parseRecordInfoListEnd, (buf) => AuctionMgr.Ins.parseRecordInfoListEnd(buf)),
  tell(wire.OnAuctionAddPriceRet, Evt.auctionBidAnswered, ok),
);

function OnRunMapPlayers(players: ValueOf<typeof wire.RunMapOtherData.body>): void {
  const others = RunMapOtherDataMgr.Ins;
  others.Begin();
  for (const player of players) others.Add(player);
  others.End();
}

function OnTask({ taskType, taskOrder, hasGet }: ValueOf<typeof wire.SetTaskDic.body>): void {
  TaskMgr.Ins.SetTaskDic(taskType, taskOrder, hasGet !== 0);
  Observer.dispatchEvent(Evt.mainQuestUpdated, taskType);
}
