import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import type { InBuffer } from '#wire/InBuffer';

export class ZXShopMgr {
  static get Ins(): ZXShopMgr {
    return singleton(this);
  }

  DeleteShop(_shopType: number): void {
    later('ZXShopMgr.DeleteShop');
  }

  parseGoodsHistory(_buf: InBuffer): void {
    later('ZXShopMgr.parseGoodsHistory');
  }

  parseGoodsHistoryListItem(_buf: InBuffer): void {
    later('ZXShopMgr.parseGoodsHistoryListItem');
  }

  parseGoodsHistoryListStart(_buf: InBuffer): void {
    later('ZXShopMgr.parseGoodsHistoryListStart');
  }

  parseGoodsListEnd(_buf: InBuffer): void {
    later('ZXShopMgr.parseGoodsListEnd');
  }

  parseGoodsListItem(_buf: InBuffer): void {
    later('ZXShopMgr.parseGoodsListItem');
  }

  parseGoodsListItemChooseOne(_buf: InBuffer): void {
    later('ZXShopMgr.parseGoodsListItemChooseOne');
  }

  parseGoodsListStart(_buf: InBuffer): void {
    later('ZXShopMgr.parseGoodsListStart');
  }

  parseGuildGoodsHistory(_buf: InBuffer): void {
    later('ZXShopMgr.parseGuildGoodsHistory');
  }

  parseShopList(_buf: InBuffer): void {
    later('ZXShopMgr.parseShopList');
  }

  parseShopListBegin(_buf: InBuffer): void {
    later('ZXShopMgr.parseShopListBegin');
  }

  parseShopListEnd(_buf: InBuffer): void {
    later('ZXShopMgr.parseShopListEnd');
  }

  parseShopRefreshInfo(_buf: InBuffer): void {
    later('ZXShopMgr.parseShopRefreshInfo');
  }

  parseSvrGoodsInfo(_buf: InBuffer): void {
    later('ZXShopMgr.parseSvrGoodsInfo');
  }

  parseSvrGoodsList(_buf: InBuffer): void {
    later('ZXShopMgr.parseSvrGoodsList');
  }

  NotifyPrice(_itemType: number): void {
    later('ZXShopMgr.NotifyPrice');
  }

  SetNotShowPayShops(_shopTypes: readonly number[]): void {
    later('ZXShopMgr.SetNotShowPayShops');
  }

  /** Asks for a shop's goods if they are not there yet. */
  CreateShopReq(_shopType: number): void {
    later('ZXShopMgr.CreateShopReq');
  }
}
