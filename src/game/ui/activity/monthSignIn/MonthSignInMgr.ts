import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import type { InBuffer } from '#wire/InBuffer';

export class MonthSignInMgr {
  static get Ins(): MonthSignInMgr {
    return singleton(this);
  }

  parseSignInfo(_buf: InBuffer): void {
    later('MonthSignInMgr.parseSignInfo');
  }
}
