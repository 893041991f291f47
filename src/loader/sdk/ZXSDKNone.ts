import type { SDKAnswer } from '#core/host/adapters';
import { UIMgr } from '#core/window/UIMgr';
import { WND_BASEID } from '#core/window/WND_BASEID';
import { SDK_PARAM, SDKBase } from './SDKBase';

/** No channel: the player names an account and is logged in under it. */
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

  /** The player may have gone on from the one window to the other, to log in with a password. */
  OnAccLoginSuc(): void {
    UIMgr.Ins.CloseWindow(WND_BASEID.WND_REGISTER);
    UIMgr.Ins.CloseWindow(WND_BASEID.WND_NONE_LOGIN);
  }

  override GetData(key: string): SDKAnswer {
    return key === SDK_PARAM.IS_ATTENTIONED ? { bDo: true, ret: true } : super.GetData(key);
  }
}
