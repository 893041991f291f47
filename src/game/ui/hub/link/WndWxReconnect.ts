import { singleton } from '#core/host/singleton';
import type { ConfirmInfo } from '#core/window/ConfirmInfo';
import { registerWindow } from '#core/window/WND_INFO';
import { WND } from '../../windows';
import { ReconnectDialog } from './ReconnectDialog';

/** The reconnect prompt of the WeChat mini-game, once the game is loaded there. */
export class WndWxReconnect extends ReconnectDialog {
  static get Ins(): WndWxReconnect {
    return singleton(this);
  }

  protected override readonly id = WND.WndWxReconnect;

  override Open(info: ConfirmInfo): void {
    this.show(info);
  }
}

registerWindow('WndWxReconnect', WndWxReconnect, {}, { skin: 'ReconnectSkin', need_black: true, need_black_not_close: true });
