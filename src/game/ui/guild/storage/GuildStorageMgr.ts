import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import type { InBuffer } from '#wire/InBuffer';

export class GuildStorageMgr {
  static get Ins(): GuildStorageMgr {
    return singleton(this);
  }

  parseExchange(_buf: InBuffer): void {
    later('GuildStorageMgr.parseExchange');
  }

  parseItem(_buf: InBuffer): void {
    later('GuildStorageMgr.parseItem');
  }

  parseLogList(_buf: InBuffer): void {
    later('GuildStorageMgr.parseLogList');
  }
}
