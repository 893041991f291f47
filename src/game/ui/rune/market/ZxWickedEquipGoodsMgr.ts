import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { WickedEquipFlag } from '#game/flag/rune/WickedEquipFlag';
import { MsgCommon } from '#game/msg/MsgCommon';
import { IsMe } from '#game/ui/common/main/players';
import { readRecord } from '#wire/codec';
import { Evt } from '#wire/Evt';
import type { InBuffer } from '#wire/InBuffer';
import type { RecordOf } from '#wire/layout';
import * as wire from '#wire/MsgCommon';
import type { WickedEquipInfo } from '../wicked/WickedEquipInfo';
import { type MarketEntry, WickedAuctionGoods, WickedEquipGood, WickedEquipGoodConfigParam } from './marketEntries';
import {
  GOODS_SALE_AUCTION_GOODS_STATE as AuctionState,
  GOODS_SALE_GOODS_STATE as GoodsState,
  WICKED_GOODS_LIST_TYPE as ListType,
  WiCKED_AUCTION_GOODS_TYPE,
} from './marketTypes';
import { ZXStatisticMgr } from './ZXStatisticMgr';

const ENDED_AUCTIONS = [AuctionState.CS_AUCTION_SELL, AuctionState.CS_AUCTION_OVERDUE, AuctionState.CS_AUCTION_AWARD];

const goodsTypeOf = (entry: MarketEntry) => (entry instanceof WickedEquipGood ? entry.Type : WiCKED_AUCTION_GOODS_TYPE.INSCRIPTION);

/** The data of the void market: one page of its goods or auctions, and all offers and trades of the player. Each map has ids as keys. */
export class ZxWickedEquipGoodsMgr {
  static get Ins(): ZxWickedEquipGoodsMgr {
    return singleton(this);
  }

  /** A relogin need not clear these, because each query does. */
  static readonly keptAtRelogin = ['mGoodsListNum', 'mAuctionGoodsListNum'];

  private readonly mGoodsData = new Map<number, WickedEquipGood>();
  private readonly mGoodsSellData = new Map<number, WickedEquipGood>();
  private readonly mGoodsRecordData = new Map<number, WickedEquipGood>();
  private readonly mAuctionGoodsData = new Map<number, WickedAuctionGoods>();
  private readonly mAuctionGoodsSellData = new Map<number, WickedAuctionGoods>();
  private readonly mAuctionGoodsRecordData = new Map<number, WickedAuctionGoods>();
  private mGoodsListNum = 0;
  private mAuctionGoodsListNum = 0;

  /** How many goods match the last query, on all of its pages. */
  get WickEquipListNum(): number {
    return this.mGoodsListNum;
  }

  get InscriptionListNum(): number {
    return this.mAuctionGoodsListNum;
  }

  /** `goodsType`: 0 for all types. */
  GetList(list: ListType, goodsType = 0): MarketEntry[] {
    return [...(this.lists[list] ?? this.mGoodsData).values()].filter((entry) => !goodsType || goodsTypeOf(entry) === goodsType);
  }

  IsOnSale(idGoods: number): boolean {
    return this.mGoodsSellData.get(idGoods)?.State === GoodsState.eMGSGS_SELL;
  }

  GetRecordByGoodsID(idGoods: number): WickedEquipGood | undefined {
    return this.mGoodsRecordData.get(idGoods);
  }

  GetConfigParam(piece: WickedEquipInfo): WickedEquipGoodConfigParam {
    return new WickedEquipGoodConfigParam(piece);
  }

  /** `first` and `last` are the numbers of rows, from 0. Both rows are included. */
  SendQueryGoodsMsg(profession: number, pos: number, quality: number, ofSuit: boolean, first: number, last: number): void {
    this.ClearGoodsList();
    MsgCommon.OpcodCsGoodsSaleQueryGoodsListReq(profession, pos, quality, ofSuit, first, last).send();
  }

  ClearGoodsList(): void {
    this.SetGoodListNum(0);
    this.SetAuctionGoodListNum(0);
    this.mGoodsData.clear();
    this.mAuctionGoodsData.clear();
  }

  SetGoodListNum(total: number): void {
    this.mGoodsListNum = total;
  }

  SetAuctionGoodListNum(total: number): void {
    this.mAuctionGoodsListNum = total;
  }

  // ---- what the server sends

  ParseGoodsList(buf: InBuffer, isMarketList = false): void {
    if (isMarketList) {
      this.SetGoodListNum(buf.popUint32());
      // An answer is a whole page. If there were two queries, the last answer counts.
      this.mGoodsData.clear();
    }
    for (const record of readRecord(buf, { goods: wire.ParseGoodsList.body }).goods) this.fileGoods(record, isMarketList);
  }

  ParseGood(buf: InBuffer, isMarketList = false): void {
    this.fileGoods(readRecord(buf, wire.marketGoods), isMarketList);
  }

  ParseAuctionGoodsList(buf: InBuffer, list: ListType): void {
    const { total, goods } = readRecord(buf, wire.ParseAuctionGoodsList);
    // The player's own auctions may arrive while he looks at a page of the others.
    if (list === ListType.auction) this.SetAuctionGoodListNum(total);
    if (list === ListType.auction || list === ListType.auction_sell) this.lists[list].clear();
    for (const record of goods) this.fileAuction(record, list);
  }

  ParseAuctionGood(buf: InBuffer, list: ListType): void {
    this.fileAuction(readRecord(buf, wire.wickedAuction), list);
  }

  /** The message is not stored. The market requests the whole list again, and the tip in which the player bids takes the new price. */
  ParseAuctionGoodUpd(buf: InBuffer): void {
    const auction = new WickedAuctionGoods(readRecord(buf, wire.wickedAuction));
    if (this.mAuctionGoodsData.has(auction.Id)) Observer.dispatchEvent(Evt.wickedAuctionChanged, auction);
  }

  Clear(): void {
    for (const list of Object.values(this.lists)) list.clear();
  }

  ReloginClearData(): void {
    this.Clear();
  }

  private get lists(): Record<ListType, Map<number, MarketEntry>> {
    return {
      [ListType.goods]: this.mGoodsData,
      [ListType.sell]: this.mGoodsSellData,
      [ListType.log]: this.mGoodsRecordData,
      [ListType.auction]: this.mAuctionGoodsData,
      [ListType.auction_sell]: this.mAuctionGoodsSellData,
      [ListType.auction_log]: this.mAuctionGoodsRecordData,
    };
  }

  private fileGoods(record: RecordOf<typeof wire.marketGoods>, isMarketList: boolean): void {
    const goods = new WickedEquipGood(record);
    if (isMarketList) this.mGoodsData.set(goods.Id, goods);
    else this.fileOwnGoods(goods);
    ZXStatisticMgr.Ins.WEquipSellRet(goods);
    ZXStatisticMgr.Ins.WEquipBuyRet(goods);
  }

  private fileOwnGoods(goods: WickedEquipGood): void {
    const { Id, State, IdUser, IdBuyUser } = goods;
    const isSold = State === GoodsState.eMGSGS_BUY;
    const isOver = isSold || State === GoodsState.eMGSGS_RETURN || State === GoodsState.eMGSGS_EXPIRE;
    this.mGoodsSellData.delete(Id);
    this.mGoodsRecordData.delete(Id);
    if (IsMe(IdUser) || (isSold && IsMe(IdBuyUser))) (isOver ? this.mGoodsRecordData : this.mGoodsSellData).set(Id, goods);
    WickedEquipFlag.Ins.Notify();
  }

  private fileAuction(record: RecordOf<typeof wire.wickedAuction>, list: ListType): void {
    if (list !== ListType.auction && list !== ListType.auction_sell) return;
    const isLogged = list === ListType.auction_sell && ENDED_AUCTIONS.includes(record.State);
    this.lists[isLogged ? ListType.auction_log : list].set(record.Id, new WickedAuctionGoods(record));
  }
}
