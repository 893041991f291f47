/*
 * `parseRechargeLog` passes its name to `later` and takes nothing out of the buffer.
 */
import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import type { InBuffer } from '#wire/InBuffer';

export class RechargeMgr {
  static get Ins(): RechargeMgr {
    return singleton(this);
  }

  parseRechargeLog(_buf: InBuffer): void {
    later('RechargeMgr.parseRechargeLog');
  }
}
