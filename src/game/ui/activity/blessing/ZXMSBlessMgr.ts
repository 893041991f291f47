import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import type { InBuffer } from '#wire/InBuffer';

export class ZXMSBlessMgr {
  static get Ins(): ZXMSBlessMgr {
    return singleton(this);
  }

  parseJoinerInfo(_buf: InBuffer): void {
    later('ZXMSBlessMgr.parseJoinerInfo');
  }

  parseRound(_buf: InBuffer): void {
    later('ZXMSBlessMgr.parseRound');
  }
}
