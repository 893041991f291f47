import type { SDKAnswer } from '#core/host/adapters';
import { gGameAdp } from '#core/host/ZXGameAdp';

export const SDK_ACTION = {
  ATTENTION: 'attention',
  SEND_TO_DESKTOP: 'send2dsk',
  PAY_DONE: 'pay_done',
  GET_SERVER_LIST: 'get_server_list',
} as const;

export const SDK_PARAM = {
  IS_ATTENTIONED: 'is_attentioned',
  ZX_INITED: 'zx_inited',
  ZX_LOGINED: 'zx_logined',
} as const;

/** The functions of a channel. `SDKProxy` has defaults for missing ones. */
export interface ISDKBase {
  /** Initialises the channel. Returns false if it cannot be used. */
  Init(): boolean;
  OpenLoginWnd(): void;
  ReOpenLoginWnd(): void;
  Pay(orderID: string, goodsID: number, goodsCount: number, rmb: number, goodsName: string): void;
  QuerySubChannelID?(): number;
  OnAccLoginSuc?(): void;
  OnLogin?(data: unknown): void;
  OnLogout?(data: unknown): void;
  SetData?(data: unknown): void;
  GetData?(key: string): SDKAnswer;
  OnPayDone?(data: unknown): void;
  Logout?(): void;
  SwitchAcc?(): void;
  TakeAction?(action: string, param?: unknown): SDKAnswer;
  OnTakeActionCB?(data: unknown): void;
  OnLoginAgain?(): void;
}

/** The base class of all channels. */
export abstract class SDKBase implements ISDKBase {
  isInited = false;
  hasCallLogin = false;

  abstract Init(): boolean;
  abstract OpenLoginWnd(): void;
  abstract ReOpenLoginWnd(): void;

  Pay(_orderID: string, _goodsID: number, _goodsCount: number, _rmb: number, _goodsName: string): void {}

  /** Returns to the login, for another account. */
  Logout(): void {
    gGameAdp.GetLogicAdp().ReOpenLoginWnd();
  }

  SwitchAcc(): void {
    this.Logout();
  }

  /** The id of the sub-channel. Some channels have several. */
  QuerySubChannelID(): number {
    return 0;
  }

  GetData(key: string): SDKAnswer {
    if (key === SDK_PARAM.ZX_INITED) return { bDo: true, ret: this.isInited };
    if (key === SDK_PARAM.ZX_LOGINED) return { bDo: true, ret: this.hasCallLogin };
    return { bDo: false, ret: null };
  }

  TakeAction(_action: string, _param?: unknown): SDKAnswer {
    return { bDo: false, ret: null };
  }
}
