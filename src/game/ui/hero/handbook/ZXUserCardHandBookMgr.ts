import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import type { InBuffer } from '#wire/InBuffer';

export class ZXUserCardHandBookMgr {
  static get Ins(): ZXUserCardHandBookMgr {
    return singleton(this);
  }

  ParseInfo(_buf: InBuffer): void {
    later('ZXUserCardHandBookMgr.ParseInfo');
  }

  ParseList(_buf: InBuffer): void {
    later('ZXUserCardHandBookMgr.ParseList');
  }
}
