/*
 * Takes the buffers of three kinds of message without reading from them, so whatever was unread
 * stays unread for the caller. Each call gives its name to `later`.
 */
import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import type { InBuffer } from '#wire/InBuffer';

export class ZxActNpcGiftMgr {
  static get Ins(): ZxActNpcGiftMgr {
    return singleton(this);
  }

  parseNpcGiftInfo(_buf: InBuffer): void {
    later('ZxActNpcGiftMgr.parseNpcGiftInfo');
  }

  parseRedPackageInfo(_buf: InBuffer): void {
    later('ZxActNpcGiftMgr.parseRedPackageInfo');
  }

  parseRedPackageUserInfo(_buf: InBuffer): void {
    later('ZxActNpcGiftMgr.parseRedPackageUserInfo');
  }
}
