import { translated } from '#core/base/translated';
import type { SDKAnswer } from '#core/host/adapters';
import { gGameCfg } from '#core/host/GameCfg';
import { log } from '#core/host/log';
import { page } from '#core/host/page';
import { singleton } from '#core/host/singleton';
import { escapeMarkup } from '#platform/text/markup';
import { tellPlayer } from '../login/tellPlayer';
import type { ISDKBase } from './SDKBase';
import { SDKMirabel } from './SDKMirabel';
import { ZXAllSDKNew } from './ZXAllSDKNew';
import { ZXSDKNone } from './ZXSDKNone';

/** The channels without accounts of their own. The player only enters the name of an account. */
const LOGIN_FREE = [0, 2];
const MIRABEL = 800;

const unhandled: SDKAnswer = { bDo: false, ret: null };

/** The client's only access to the publishing channel. Missing functions and errors of a channel never stop the client. */
export class SDKProxy {
  static get Ins(): SDKProxy {
    return singleton(this);
  }

  private sdk?: ISDKBase;

  get IsNoneSDK(): boolean {
    return LOGIN_FREE.includes(gGameCfg.sdkType);
  }

  get UseSDKLogin(): boolean {
    return !this.IsNoneSDK;
  }

  GetCurSDKObj(): ISDKBase | undefined {
    return this.sdk;
  }

  /** Creates the channel object for this build, once in each run. */
  InitSDK(): boolean {
    if (this.sdk) {
      log.Debug('sdkproxy already inited');
      return true;
    }
    this.sdk = this.create();
    let usable = true;
    try {
      usable = this.Init();
    } catch (error) {
      this.reportCrash('init', error);
    }
    log.Debug(usable ? 'sdkproxy init suc' : 'sdkproxy init error');
    if (!usable) this.sdk = undefined;
    return usable;
  }

  Init(): boolean {
    if (!this.sdk) log.Debug('sdkproxy init: no sdk');
    return this.sdk?.Init() ?? false;
  }

  private create(): ISDKBase {
    if (this.IsNoneSDK) return new ZXSDKNone();
    if (gGameCfg.sdkType === MIRABEL) return new SDKMirabel();
    if (page.zxAllSDKState === undefined)
      throw new Error('zxAllSDKState is not defined: this channel needs a page with the channel adapter');
    return new ZXAllSDKNew();
  }

  // ---- the channel's operations

  OpenLoginWnd(): void {
    this.call('OpenLoginWnd', { word: 'open loginwnd', tell: true }, undefined);
  }
  ReOpenLoginWnd(): void {
    this.call('ReOpenLoginWnd', { word: 'reopen login wnd', tell: true }, undefined);
  }
  /** Called when the account service has accepted the account. */
  OnAccLoginSuc(): void {
    this.call('OnAccLoginSuc', { tell: true }, undefined);
  }
  OnLogin(data?: unknown): void {
    this.call('OnLogin', { tell: true }, undefined, data);
  }
  OnLogout(data?: unknown): void {
    this.call('OnLogout', { tell: true }, undefined, data);
  }
  Logout(): void {
    this.call('Logout', { tell: true }, undefined);
  }
  SwitchAcc(): void {
    this.call('SwitchAcc', { word: 'switchacc', tell: true }, undefined);
  }
  /** Tells the channel about a repeated login. Returns false if the channel does not have this function. */
  OnLoginAgain(): boolean {
    const offered = !!this.sdk?.OnLoginAgain;
    this.call('OnLoginAgain', { tell: true }, undefined);
    return offered;
  }
  QuerySubChannelID(): number {
    return this.call('QuerySubChannelID', {}, 0) ?? 0;
  }
  SetData(data: unknown): void {
    this.call('SetData', {}, undefined, data);
  }
  GetData(key: string): SDKAnswer {
    return this.call('GetData', {}, unhandled, key) ?? unhandled;
  }
  TakeAction(action: string, param: unknown = null): SDKAnswer {
    return this.call('TakeAction', {}, unhandled, action, param) ?? unhandled;
  }
  OnTakeActionCB(data: unknown): void {
    this.call('OnTakeActionCB', {}, undefined, data);
  }
  OnPayDone(data: unknown): void {
    this.call('OnPayDone', { tell: true }, undefined, data);
  }
  NeedShowShare(): boolean {
    return true;
  }

  Pay(orderID: string, goodsID: number, goodsCount: number, rmb: number, goodsName: string): void {
    const failed = (error: unknown) => tellPlayer(translated('哎...验证出错了({0})...', escapeMarkup(String(error))));
    this.call('Pay', { word: 'pay', tell: true, failed }, undefined, orderID, goodsID, goodsCount, rmb, goodsName);
  }

  private call<K extends keyof ISDKBase, R>(
    operation: K,
    { word = operation, tell = false, failed }: { word?: string; tell?: boolean; failed?(error: unknown): void },
    fallback: R,
    ...args: Parameters<NonNullable<ISDKBase[K]>>
  ): ReturnType<NonNullable<ISDKBase[K]>> | R {
    const run = this.sdk?.[operation] as ((...args: unknown[]) => ReturnType<NonNullable<ISDKBase[K]>>) | undefined;
    if (!run) {
      log.Debug(`sdkproxy has no ${operation}`);
      return fallback;
    }
    if (tell) log.Debug(`sdkproxy ${operation} suc`);
    try {
      return run.apply(this.sdk, args);
    } catch (error) {
      this.reportCrash(word, error);
      failed?.(error);
      return fallback;
    }
  }

  private reportCrash(word: string, error: unknown): void {
    log.SendError(`${gGameCfg.sdkType} ${gGameCfg.pubVer} sdkproxy ${word} crash ${String(error)}`);
  }
}
