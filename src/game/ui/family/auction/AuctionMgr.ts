import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import type { InBuffer } from '#wire/InBuffer';

export class AuctionMgr {
  static get Ins(): AuctionMgr {
    return singleton(this);
  }

  parseAuctionGoodsLogList(_buf: InBuffer): void {
    later('AuctionMgr.parseAuctionGoodsLogList');
  }

  parseAuctionGoodsLogListEnd(_buf: InBuffer): void {
    later('AuctionMgr.parseAuctionGoodsLogListEnd');
  }

  parseGoodsDelete(_buf: InBuffer): void {
    later('AuctionMgr.parseGoodsDelete');
  }

  parseGoodsList(_buf: InBuffer): void {
    later('AuctionMgr.parseGoodsList');
  }

  parseGoodsListBegin(_buf: InBuffer): void {
    later('AuctionMgr.parseGoodsListBegin');
  }

  parseGoodsListEnd(_buf: InBuffer): void {
    later('AuctionMgr.parseGoodsListEnd');
  }

  parseGoodsUpdate(_buf: InBuffer): void {
    later('AuctionMgr.parseGoodsUpdate');
  }

  parseGuildData(_buf: InBuffer): void {
    later('AuctionMgr.parseGuildData');
  }

  parseGuildDataList(_buf: InBuffer): void {
    later('AuctionMgr.parseGuildDataList');
  }

  parseRecordInfo(_buf: InBuffer): void {
    later('AuctionMgr.parseRecordInfo');
  }

  parseRecordInfoList(_buf: InBuffer): void {
    later('AuctionMgr.parseRecordInfoList');
  }

  parseRecordInfoListEnd(_buf: InBuffer): void {
    later('AuctionMgr.parseRecordInfoListEnd');
  }

  QueryLogin(): void {
    later('AuctionMgr.QueryLogin');
  }

  OnTimerBroadcast(): void {
    later('AuctionMgr.OnTimerBroadcast');
  }

  QueryGuildAuctionInfo(): void {
    later('AuctionMgr.QueryGuildAuctionInfo');
  }
}
