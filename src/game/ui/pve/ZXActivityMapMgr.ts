import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import type { InBuffer } from '#wire/InBuffer';

export class ZXActivityMapMgr {
  static get Ins(): ZXActivityMapMgr {
    return singleton(this);
  }

  parseActivityMapBoss(_buf: InBuffer): void {
    later('ZXActivityMapMgr.parseActivityMapBoss');
  }

  parseActivityMapDetail(_buf: InBuffer): void {
    later('ZXActivityMapMgr.parseActivityMapDetail');
  }

  parseActivityMapInfo(_buf: InBuffer): void {
    later('ZXActivityMapMgr.parseActivityMapInfo');
  }

  parseHolyLandMapInfo(_buf: InBuffer): void {
    later('ZXActivityMapMgr.parseHolyLandMapInfo');
  }

  parseHolyLandMapInfoList(_buf: InBuffer): void {
    later('ZXActivityMapMgr.parseHolyLandMapInfoList');
  }

  GetPassMapbyAType(_mapType: number): number {
    later('ZXActivityMapMgr.GetPassMapbyAType');
    return 0;
  }
}
