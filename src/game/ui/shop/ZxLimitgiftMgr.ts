/*
 * `ParseUserLimitgiftInfo` passes its name to `later` and takes nothing out of the buffer.
 */
import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import type { InBuffer } from '#wire/InBuffer';

export class ZxLimitgiftMgr {
  static get Ins(): ZxLimitgiftMgr {
    return singleton(this);
  }

  ParseUserLimitgiftInfo(_buf: InBuffer): void {
    later('ZxLimitgiftMgr.ParseUserLimitgiftInfo');
  }
}
