import { strGet } from '#core/base/strings';
import { translated } from '#core/base/translated';
import type { AllSdk, AllSdkLogin } from '#core/host/AllSdk';
import type { SDKAnswer } from '#core/host/adapters';
import { log } from '#core/host/log';
import { page } from '#core/host/page';
import { gGameAdp } from '#core/host/ZXGameAdp';
import { ZXScreenAdapter } from '#core/scene/ZXScreenAdapter';
import { ZXScrObserver } from '#core/scene/ZXScrObserver';
import { guarded, setTimeOut } from '#platform/time/Ticker';
import { tellPlayer } from '../login/tellPlayer';
import { SDK_ACTION, SDK_PARAM, SDKBase } from './SDKBase';
import { SDKCallBack } from './SDKCallBack';
import { ZXAllSDKState } from './ZXAllSDKState';
import { ZXDCMgr } from './ZXDCMgr';

const NOT_LOADED = 50;
const NETWORK_FAULT = 200;

/** How long the client waits for the channel's login before it tells the player about the problem. */
const PATIENCE_MS = 30_000;

/** The connection to the channel adapter, which handles logins, payments and reports. */
export class ZXAllSDKNew extends SDKBase {
  needLog = false;
  /** Whether a login was requested before the adapter was ready. */
  isOpenLogin = false;
  fstOpnLogin = true;
  /** Whether the player follows the official account. */
  isFocused = false;
  private patience = 0;

  Init(): boolean {
    this.isInited = false;
    this.RelInit();
    return true;
  }

  /** Initialises the adapter when its script is loaded. */
  RelInit(): void {
    if (!ZXAllSDKState.CheckAllSDKStateOK(this.RelInit, this)) return;
    ZXDCMgr.Ins.Init();
    page.PrintPT('init_sdk');
    adapter().SDKInit(
      (login) => this.onLogin(login),
      (failed, order) => gGameAdp.GetSDKAdp().onPaySuc(failed, order),
      (info) => info && gGameAdp.GetSDKAdp().onShareCB(info.type, true),
      (info) => info && gGameAdp.GetLogicAdp().SDKOnLogout(),
      (result) => this.onInited(!!result),
    );
  }

  OpenLoginWnd(): void {
    if (!this.isInited) {
      this.isOpenLogin = true;
      this.patience ||= setTimeOut(this.onNoAdapter, this, PATIENCE_MS);
      return;
    }
    if (this.fstOpnLogin) ZXDCMgr.Ins.EventPt('fst_load_suc');
    this.fstOpnLogin = false;
    this.tellSize();
    ZXScrObserver.addEventListener(ZXScrObserver.SIZE_CHG, this.tellSize, this);
    this.hasCallLogin = true;
    this.isFocused = false;
    adapter().Login();
    page.PrintPT('login_sdk_account');
  }

  ReOpenLoginWnd(): void {
    this.OpenLoginWnd();
  }

  override Logout(): void {
    adapter().Logout();
  }

  override QuerySubChannelID(): number {
    return Number(page.zx_allsdk?.ExtendAPI('GetChannelID')) || 0;
  }

  AdVertisingInit(data: unknown, callback?: () => void): void {
    adapter().ExtendAPI('AdvertisingInit', data, callback);
  }

  override Pay(orderID: string, goodsID: number, goodsCount: number, rmb: number, goodsName: string): void {
    adapter().Pay({ orderID, goodsID, goodsCount, rmb, goodsName, goodsDesc: goodsName });
  }

  /** Reads a value. The game can answer before the channel. */
  override GetData(key: string): SDKAnswer {
    const answer = gGameAdp.GetSDKAdp().GetData(key);
    if (answer.bDo) return answer;
    return key === SDK_PARAM.IS_ATTENTIONED ? { bDo: true, ret: this.isFocused } : super.GetData(key);
  }

  override TakeAction(action: string, param?: unknown): SDKAnswer {
    const answer = gGameAdp.GetSDKAdp().TakeAction(action, param);
    if (answer.bDo) return answer;
    const sdk = adapter();
    switch (action) {
      case SDK_ACTION.ATTENTION:
        sdk.Focus(null, () => this.onFocused());
        return { bDo: true, ret: null };
      case SDK_ACTION.SEND_TO_DESKTOP:
        return { bDo: true, ret: sdk.ExtendAPI('AddShurtCut') };
      case SDK_ACTION.PAY_DONE:
        return closePay(sdk);
      case SDK_ACTION.GET_SERVER_LIST:
        sdk.GetSeverListSuf();
        return { bDo: true, ret: null };
      default:
        return { bDo: false, ret: null };
    }
  }

  /** Called when the adapter could not be loaded. The player can only reload the page. */
  private onNoAdapter(): void {
    this.patience = 0;
    if (!this.isInited) tellPlayer(strGet(NOT_LOADED), () => this.isInited || globalThis.location?.reload());
  }

  private onInited(ok: boolean): void {
    if (!ok) {
      log.Alert(translated('SDK初始化失败'));
      return;
    }
    page.PrintPT('init_sdk_suc');
    this.isInited = true;
    // The launcher has asked before, but perhaps when there was no adapter yet.
    guarded('pay switches', () => gGameAdp.GetData().InitClosePay());
    if (!this.isOpenLogin) return;
    this.isOpenLogin = this.hasCallLogin = false;
    this.OpenLoginWnd();
  }

  private onLogin(login: AllSdkLogin | null): void {
    if (!login) {
      tellPlayer(strGet(NETWORK_FAULT));
      return;
    }
    const { uid, token, svr = 0, sdkuid, switchContent = null, showBindTelephoneOn = 0, currency = '' } = login;
    const param = { switchContent, showBindTelephoneOn, currency };
    SDKCallBack.OnNoSendLoginPhpLoginCB(true, { code: 1, resp: { uid, token, svr, sdkuid }, orgData: login, param });
    this.isFocused = login.focus === 1;
  }

  private onFocused(): void {
    this.isFocused = true;
    gGameAdp.GetSDKAdp().onFocusCB();
  }

  /** Tells the adapter the screen size. Errors are ignored, because logins work without it. */
  private tellSize(): void {
    const size = ZXScreenAdapter.Ins.sizeObj;
    if (size) guarded('screen size', () => page.zx_allsdk?.SetGameScreenSize(size.displayWidth, size.displayHeight));
  }
}

function adapter(): AllSdk {
  if (!page.zx_allsdk) throw new Error('the channel adapter is not there');
  return page.zx_allsdk;
}

/** Closes the payment window of the channel. If this throws, the action counts as not handled. */
function closePay(sdk: AllSdk): SDKAnswer {
  try {
    return { bDo: true, ret: sdk.ExtendAPI('ClosePay') };
  } catch {
    return { bDo: false, ret: null };
  }
}
