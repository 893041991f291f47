import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import type { InBuffer } from '#wire/InBuffer';

export class LuckyRouletteMgr {
  static get Ins(): LuckyRouletteMgr {
    return singleton(this);
  }

  parseTurntableRet(_buf: InBuffer): void {
    later('LuckyRouletteMgr.parseTurntableRet');
  }

  parseUserTurntableInfo(_buf: InBuffer): void {
    later('LuckyRouletteMgr.parseUserTurntableInfo');
  }

  parseUserTurntableRecList(_buf: InBuffer): void {
    later('LuckyRouletteMgr.parseUserTurntableRecList');
  }
}
