import { singleton } from '#core/host/singleton';
import type { ConfirmInfo } from '#core/window/ConfirmInfo';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { WndConBase } from '#core/window/WndConBase';
import { gamePF } from '#game/net/gamePF';
import { gGameLogic } from '#loader/start/GameLogic';
import { WND } from '../windows';
import { WndWxReconnect } from './WndWxReconnect';

const WECHAT = 1;

/** Tells the player that the link is down. A window of its own, so that it neither replaces a question nor is replaced by one. */
export class WndReconnectConfirm extends WndConBase {
  static get Ins(): WndReconnectConfirm {
    return singleton(this);
  }

  override Open(info: ConfirmInfo): void {
    if (gamePF === WECHAT && gGameLogic.LoadedLoadingEnd) WndWxReconnect.Ins.Open(info);
    else if (info.CheckType && info.GCheckType(info.CheckType)) info.DoCBFunc();
    else {
      this._info = info;
      UIMgr.Ins.OpenRefresh(WND.WndReconnectConfirm);
    }
  }

  override SimpleClose(): void {
    if (gamePF === WECHAT) WndWxReconnect.Ins.SimpleClose();
    // Its skin may still be loading.
    UIMgr.Ins.CloseWindow(WND.WndReconnectConfirm);
  }
}

registerWindow('WndReconnectConfirm', WndReconnectConfirm, {}, { skin: 'InformationSkin', need_black: true, need_black_not_close: true });
