import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import type { InBuffer } from '#wire/InBuffer';

export class GlobalLogMgr {
  static get Ins(): GlobalLogMgr {
    return singleton(this);
  }

  Begin(_logType: number): void {
    later('GlobalLogMgr.Begin');
  }

  End(): void {
    later('GlobalLogMgr.End');
  }

  parseLogList(_buf: InBuffer): void {
    later('GlobalLogMgr.parseLogList');
  }
}
