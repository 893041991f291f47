import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import type { InBuffer } from '#wire/InBuffer';

export class ZxTotemMgr {
  static get Ins(): ZxTotemMgr {
    return singleton(this);
  }

  parseTotemUpLevRet(_buf: InBuffer): void {
    later('ZxTotemMgr.parseTotemUpLevRet');
  }

  parseTotemUpRankRet(_buf: InBuffer): void {
    later('ZxTotemMgr.parseTotemUpRankRet');
  }

  parseUserTotemList(_buf: InBuffer): void {
    later('ZxTotemMgr.parseUserTotemList');
  }
}
