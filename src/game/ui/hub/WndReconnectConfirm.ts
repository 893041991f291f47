import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import type { ConfirmInfo } from '#core/window/ConfirmInfo';

export class WndReconnectConfirm {
  static get Ins(): WndReconnectConfirm {
    return singleton(this);
  }

  Open(_info: ConfirmInfo): void {
    later('WndReconnectConfirm.Open');
  }

  SimpleClose(): void {
    later('WndReconnectConfirm.SimpleClose');
  }
}
