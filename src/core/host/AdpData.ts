import { gGameCfg, gPlatform } from './GameCfg';
import { log } from './log';
import type { MiniGameSystemInfo } from './MiniGameApi';
import { Observer } from './Observer';
import { page } from './page';
import { gRemoteGameCfg } from './RemoteGameCfg';

/** The event that tells that payment was opened or closed. */
export const PAY_STATE_CHANGED = -999999999;

export function GetWxSysInfo(): MiniGameSystemInfo | null {
  return gPlatform.SysInfo;
}

/** The payment switches for launcher and game. A relogin does not reset them. */
export class AdpData {
  /** The answer of `CFG_ASIosPay` once it is known. */
  mAsIosPay?: boolean;
  mPfClosePay = false;
  mCloseIOSPay = false;

  /** Whether the channel controls payment. */
  CFG_PFCtrolPay(): boolean {
    return !!gGameCfg.cfgExt.ctrolPay;
  }

  /** Whether the rules for payment on iOS apply to this run. */
  CFG_ASIosPay(): boolean {
    this.mAsIosPay ??= ['ios', 'iOS'].includes(GetWxSysInfo()?.platform ?? '') || Object.hasOwn(page.$_GET, 'asIOS');
    return this.mAsIosPay;
  }

  IsPFClosePay(): boolean {
    return this.mPfClosePay;
  }

  /** Asks the channel whether payment is open. Without a channel adapter, it stays open. */
  InitClosePay(): void {
    page.zx_allsdk?.ExtendAPI('OpenPayCb', null, (answer: unknown) => {
      this.mPfClosePay = answer !== 0;
      log.Print('allsdk ExtendAPI ClosedPay: ', answer);
      Observer.dispatchEvent(PAY_STATE_CHANGED);
    });
  }

  CFG_IsIOSPayOpen(): boolean {
    return this.CFG_ASIosPay() && !gRemoteGameCfg.closePay;
  }

  CloseIOSPay(closed: boolean): void {
    this.mCloseIOSPay = closed;
  }

  IsIOSShopClose(): boolean {
    return this.CFG_ASIosPay() && !!gRemoteGameCfg.closeShop;
  }

  IsIOSPayClose(): boolean {
    return this.mCloseIOSPay;
  }
}
