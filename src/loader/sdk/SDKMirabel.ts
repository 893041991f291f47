import { UIMgr } from '#core/window/UIMgr';
import { WND_BASEID } from '#core/window/WND_BASEID';
import { SDKBase } from './SDKBase';

/** The channel whose players have accounts with a password at the game's own account service. */
export class SDKMirabel extends SDKBase {
  Init(): boolean {
    this.isInited = true;
    return true;
  }

  OpenLoginWnd(): void {
    this.hasCallLogin = true;
    UIMgr.Ins.OpenWindow(WND_BASEID.WND_REGISTER);
  }

  ReOpenLoginWnd(): void {
    this.OpenLoginWnd();
  }

  OnAccLoginSuc(): void {
    UIMgr.Ins.CloseWindow(WND_BASEID.WND_REGISTER);
  }
}
