import { strGet } from '#core/base/strings';
import { gGameCfg } from '#core/host/GameCfg';
import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { tmpConfirmInfo } from '#core/window/ConfirmInfo2';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { UserDataMgr } from '#game/model/UserDataMgr';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { gamePF } from '#game/net/gamePF';
import { SDK_ACTION } from '#game/net/SDK_ACTION';
import { SDKProxy } from '#loader/sdk/SDKProxy';
import { Attr } from '#wire/Attr';
import { Evt } from '#wire/Evt';
import { UserData } from '#wire/UserData';
import { WECHAT } from './hostKinds';
import { WxRecorder } from './recording/WxRecorder';

const HEAR_OF_UPDATES = 560015681;
const UPDATE_MESSAGES = 1;

/** Features that exist only in WeChat: recording the screen, and messages about updates of the game. */
export class WxLogicMgr {
  static get Ins(): WxLogicMgr {
    return singleton(this);
  }

  private mRecorder?: WxRecorder;

  constructor() {
    if (this.PlatformSatify()) Observer.addEventListener(Evt.mainMapChanged, this.OnMapUpd, this);
  }

  get Recorder(): WxRecorder | undefined {
    return this.mRecorder;
  }

  PlatformSatify(): boolean {
    return gamePF === WECHAT;
  }

  Init(): void {
    if (!this.PlatformSatify()) return;
    this.mRecorder = new WxRecorder();
    this.mRecorder.Init();
  }

  /** Some channels run in WeChat too, but have another platform id. They do not have these messages. */
  NeedSubWhatsNew(): boolean {
    return gGameCfg.platform === WECHAT && !UserDataMgr.Ins.GetData(UserData.platformSubscribed);
  }

  CheckWhatsNew(): void {
    if (this.NeedSubWhatsNew())
      tmpConfirmInfo.get().SetBtnNum(1).SetContent(strGet(HEAR_OF_UPDATES)).SetCbFunc(subscribeToUpdates).OpenWnd();
  }

  ReloginClearData(): void {
    this.mRecorder?.ReloginClearData();
  }

  private OnMapUpd(): void {
    if (ZXComAttrMgr.Ins.Query(Attr.highestMap, 0) === ZX_GLOBAL.WX_WHATSNEW_SIGN) this.CheckWhatsNew();
  }
}

function subscribeToUpdates(): void {
  const cb = (isSubscribed: unknown) => isSubscribed && UserDataMgr.Ins.SetData(UserData.platformSubscribed, 1);
  SDKProxy.Ins.TakeAction(SDK_ACTION.SUB_WHATSNEW, { data: { msgType: UPDATE_MESSAGES }, cb });
}
