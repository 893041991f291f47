/*
 * Accepts the message without reading its buffer and only passes the method's name to `later`.
 */
import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import type { InBuffer } from '#wire/InBuffer';

export class ContestMgr {
  static get Ins(): ContestMgr {
    return singleton(this);
  }

  parseContestShareRet(_buf: InBuffer): void {
    later('ContestMgr.parseContestShareRet');
  }
}
