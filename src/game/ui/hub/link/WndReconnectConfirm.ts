import { singleton } from '#core/host/singleton';
import type { ConfirmInfo } from '#core/window/ConfirmInfo';
import { registerWindow } from '#core/window/WND_INFO';
import { gamePF } from '#game/net/gamePF';
import { gGameLogic } from '#loader/start/GameLogic';
import { WND } from '../../windows';
import { ReconnectDialog } from './ReconnectDialog';
import { WndWxReconnect } from './WndWxReconnect';

const WECHAT = 1;

/** The question whether to reconnect after the connection was lost. */
export class WndReconnectConfirm extends ReconnectDialog {
  static get Ins(): WndReconnectConfirm {
    return singleton(this);
  }

  protected override readonly id = WND.WndReconnectConfirm;

  override Open(info: ConfirmInfo): void {
    if (gamePF === WECHAT && gGameLogic.LoadedLoadingEnd) WndWxReconnect.Ins.Open(info);
    else if (info.CheckType && info.GCheckType(info.CheckType)) this.answer(info);
    else this.show(info);
  }

  /** Closes the question, whichever of the two windows shows it. */
  override SimpleClose(): void {
    if (gamePF === WECHAT) WndWxReconnect.Ins.SimpleClose();
    super.SimpleClose();
  }
}

registerWindow('WndReconnectConfirm', WndReconnectConfirm, {}, { skin: 'ReconnectSkin', need_black: true, need_black_not_close: true });
