import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import type { InBuffer } from '#wire/InBuffer';

export class WeekCardMgr {
  static get Ins(): WeekCardMgr {
    return singleton(this);
  }

  parseWeekCardInfo(_buf: InBuffer): void {
    later('WeekCardMgr.parseWeekCardInfo');
  }

  IsActivated(_card: number): boolean {
    later('WeekCardMgr.IsActivated');
    return false;
  }
}
