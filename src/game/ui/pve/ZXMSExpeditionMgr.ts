/*
 * Takes in the expedition messages through one shared object. Each parser passes its own name to
 * `later` and leaves its buffer unread, so nothing is stored and the read position does not move
 * here.
 */
import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import type { InBuffer } from '#wire/InBuffer';

export class ZXMSExpeditionMgr {
  static get Ins(): ZXMSExpeditionMgr {
    return singleton(this);
  }

  parseLoanCardList(_buf: InBuffer): void {
    later('ZXMSExpeditionMgr.parseLoanCardList');
  }

  parseUserExpeditionCard(_buf: InBuffer): void {
    later('ZXMSExpeditionMgr.parseUserExpeditionCard');
  }

  parseUserMSLoanCardInfo(_buf: InBuffer): void {
    later('ZXMSExpeditionMgr.parseUserMSLoanCardInfo');
  }

  parseUserMsExpeditionInfo(_buf: InBuffer): void {
    later('ZXMSExpeditionMgr.parseUserMsExpeditionInfo');
  }

  parseUserMsExpeditionList(_buf: InBuffer): void {
    later('ZXMSExpeditionMgr.parseUserMsExpeditionList');
  }
}
