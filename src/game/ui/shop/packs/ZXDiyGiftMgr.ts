import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import type { InBuffer } from '#wire/InBuffer';

export class ZXDiyGiftMgr {
  static get Ins(): ZXDiyGiftMgr {
    return singleton(this);
  }

  parseDiyGiftInfo(_buf: InBuffer): void {
    later('ZXDiyGiftMgr.parseDiyGiftInfo');
  }

  parseDiyGiftInfoList(_buf: InBuffer): void {
    later('ZXDiyGiftMgr.parseDiyGiftInfoList');
  }
}
