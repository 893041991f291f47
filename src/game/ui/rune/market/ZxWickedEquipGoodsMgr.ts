import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import type { InBuffer } from '#wire/InBuffer';

export class ZxWickedEquipGoodsMgr {
  static get Ins(): ZxWickedEquipGoodsMgr {
    return singleton(this);
  }

  ParseAuctionGoodsList(_buf: InBuffer, _listType: number): void {
    later('ZxWickedEquipGoodsMgr.ParseAuctionGoodsList');
  }

  ParseGoodsList(_buf: InBuffer, _market = false): void {
    later('ZxWickedEquipGoodsMgr.ParseGoodsList');
  }

  ParseAuctionGoodUpd(_buf: InBuffer): void {
    later('ZxWickedEquipGoodsMgr.ParseAuctionGoodUpd');
  }

  ParseGood(_buf: InBuffer): void {
    later('ZxWickedEquipGoodsMgr.ParseGood');
  }
}
