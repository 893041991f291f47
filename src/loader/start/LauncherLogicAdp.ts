import { RhythmMgr } from '#core/base/RhythmMgr';
import { LogicAdp } from '#core/host/adapters';
import { gGameCfg } from '#core/host/GameCfg';
import { page } from '#core/host/page';
import { UIMgr } from '#core/window/UIMgr';
import { ZXAccMgr } from '../account/ZXAccMgr';
import { E_QufuEvt } from '../login/E_QufuEvt';
import { WndLoading } from '../login/WndLoading';
import { AccountState, WndLogin } from '../login/WndLogin';
import { SDKDataReporter } from '../sdk/SDKDataReporter';
import { SDKProxy } from '../sdk/SDKProxy';

/** The steps to the login and back to it. The game's own adapter extends this class. */
export class LauncherLogicAdp extends LogicAdp {
  override RelEnterGame(): void {
    if (!gGameCfg.IsMiniGame) keepPageInPlace();
    RhythmMgr.Ins.Init();
    page.PrintPT('opn_sdk_login');
    this.OpenSDKLogin();
    WndLogin.Ins.OnEvt(E_QufuEvt.open, true);
  }

  override OpenSDKLogin(reopen = false): void {
    WndLogin.Ins.$SetAccLogin(AccountState.open);
    if (reopen) SDKProxy.Ins.ReOpenLoginWnd();
    else SDKProxy.Ins.OpenLoginWnd();
  }

  override SDKOnLogout(): void {
    const accountStays = this.OnLogout_AccRelOut();
    if (accountStays) WndLogin.Ins.$SetAccLogin(AccountState.loggedOut);
    this.ReOpenLoginWnd(accountStays);
  }

  /** Returns to the login, either with a new login at the channel or with the same account. `autoBegin` enters the game again at once. */
  override ReOpenLoginWnd(reopenSDK = true, autoBegin = false): void {
    this.OnRelogin();
    if (reopenSDK && !autoBegin) this.OpenSDKLogin(true);
    WndLogin.Ins.OnEvt(autoBegin ? E_QufuEvt.enter : E_QufuEvt.open, true);
  }

  override OnRelogin(): void {
    WndLoading.Ins.OnRelogin();
    SDKDataReporter.Ins.ReloginClearData();
    ZXAccMgr.Ins.OnRelogin();
    this.OnReloginClearData();
    UIMgr.Ins.CloseAllWindow(false, false);
  }
}

/** Scrolls the page back after text input, because phones scroll it when they open the keyboard. */
function keepPageInPlace(): void {
  const { document, scrollTo } = globalThis as Partial<typeof globalThis>;
  document?.addEventListener('focusout', () => scrollTo?.(0, 0));
}
