/*
 * Hands out one shared instance whose Open and SimpleClose both just pass their own name on to
 * later.
 */
import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import type { ConfirmInfo } from '#core/window/ConfirmInfo';

export class WndWxReconnect {
  static get Ins(): WndWxReconnect {
    return singleton(this);
  }

  Open(_info: ConfirmInfo): void {
    later('WndWxReconnect.Open');
  }

  SimpleClose(): void {
    later('WndWxReconnect.SimpleClose');
  }
}
