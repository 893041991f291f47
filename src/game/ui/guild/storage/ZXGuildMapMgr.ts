import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import type { InBuffer } from '#wire/InBuffer';

export class ZXGuildMapMgr {
  static get Ins(): ZXGuildMapMgr {
    return singleton(this);
  }

  SetMapInfo(_buf: InBuffer): void {
    later('ZXGuildMapMgr.SetMapInfo');
  }

  parseMapGiftRecord(_buf: InBuffer): void {
    later('ZXGuildMapMgr.parseMapGiftRecord');
  }

  parseMapInfo(_buf: InBuffer): void {
    later('ZXGuildMapMgr.parseMapInfo');
  }
}
