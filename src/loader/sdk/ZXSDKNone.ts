import type { SDKAnswer } from '#core/host/adapters';
import { UIMgr } from '#core/window/UIMgr';
import { WND_BASEID } from '#core/window/WND_BASEID';
import { SDK_PARAM, SDKBase } from './SDKBase';

/** The channel object for builds without a channel. The player only enters the name of an account. */
export class ZXSDKNone extends SDKBase {
  Init(): boolean {
    this.isInited = true;
    return true;
  }

  OpenLoginWnd(): void {
    UIMgr.Ins.OpenWindow(WND_BASEID.WND_NONE_LOGIN);
    this.hasCallLogin = true;
  }

  ReOpenLoginWnd(): void {
    UIMgr.Ins.OpenWindow(WND_BASEID.WND_NONE_LOGIN);
  }

  /** Closes both login windows, because the player may have changed to the login with a password. */
  OnAccLoginSuc(): void {
    UIMgr.Ins.CloseWindow(WND_BASEID.WND_REGISTER);
    UIMgr.Ins.CloseWindow(WND_BASEID.WND_NONE_LOGIN);
  }

  override GetData(key: string): SDKAnswer {
    return key === SDK_PARAM.IS_ATTENTIONED ? { bDo: true, ret: true } : super.GetData(key);
  }
}
