import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import type { InBuffer } from '#wire/InBuffer';

export class MonthCardMgr {
  static get Ins(): MonthCardMgr {
    return singleton(this);
  }

  parseMonthCardInfo(_buf: InBuffer): void {
    later('MonthCardMgr.parseMonthCardInfo');
  }

  GetMonthCardInfo(_card: number): { readonly expiredTime: number } | undefined {
    later('MonthCardMgr.GetMonthCardInfo');
    return undefined;
  }
}
