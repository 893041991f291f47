import { GetCurURLParams, GetHttpHead, GetURLParams } from './address';
import { common, sdkBase } from './common';
import { formatDateTime, IsAndroid, IsIOS, IsWeiXin } from './device';
import { EVENT_PARAMS, type Fields, PAY_PARAMS, ROLE_PARAMS } from './records';
import { LunarOk_Event, LunarOk_LevelUp, LunarOk_Login, LunarOk_Register, LunarOk_ValidRole } from './reports';
import { CreateXMLHttpRequest, HttpGet, HttpPost, HttpPost_JSON, HttpPost_JSON_EX, JsonToGetParams, SendLog } from './requests';
import { onWriteScriptTag, WriteScriptTag } from './scripts';
import { page, VersionType } from './zxPage';
import { zxSDK479 } from './zxSDK479';
import { type InitCB, type LoginCB, type LogoutCB, type PayCB, type ShareCB, zxSDKBase } from './zxSDKBase';

type ChannelClass = new () => zxSDKBase;

/** State and tools for channel classes. They are assigned to the state object itself, so that all scripts share it. */
const zxCommon = Object.assign(common, {
  GetHttpHead,
  GetURLParams,
  GetCurURLParams,
  JsonToGetParams,
  HttpPost,
  HttpPost_JSON_EX,
  HttpPost_JSON,
  HttpGet,
  CreateXMLHttpRequest,
  SendLog,
  IsWeiXin,
  IsAndroid,
  IsIOS,
  formatDateTime,
  LunarOk_Register,
  LunarOk_Login,
  LunarOk_ValidRole,
  LunarOk_LevelUp,
  LunarOk_Event,
  onWriteScriptTag,
  WriteScriptTag,
});

/** The report function for each kind of role report, and the method of the channel class that is also called. */
const ROLE_REPORTS = {
  Register: [LunarOk_Register, 'RegisterLog'],
  Login: [LunarOk_Login, 'LoginLog'],
  LevelUp: [LunarOk_LevelUp, 'LevelUpLog'],
  ValidRole: [LunarOk_ValidRole, 'ValidRoleLog'],
} as const;

/** Runs a function and logs errors, so that errors of a channel never reach the game. */
function guarded<T>(name: string, run: () => T, otherwise: T, about: Fields = {}): T {
  try {
    return run();
  } catch (error) {
    SendLog({ msg: `zx_allsdk.${name}`, channel: common.curSDKType, ...about }, error);
    return otherwise;
  }
}

/** Like `guarded`, for functions that need a channel object. Without one, nothing happens. */
function withChannel<T>(name: string, run: (channel: zxSDKBase) => T, otherwise: T, about?: Fields): T {
  const channel = common.curSDKObject;
  return channel ? guarded(name, () => run(channel), otherwise, about) : otherwise;
}

function setUp(sdkType: number, productId: number): void {
  const version = page.zx_allsdk_version_type;
  if (version === VersionType.review) common.SDK_URL = common.SDK_URL_BACKUP = sdkBase('review');
  if (version === VersionType.overseas) common.SDK_URL = common.SDK_URL_BACKUP = sdkBase('overseas');
  const native = version === VersionType.iosNative || version === VersionType.iosNative2;
  common.HTTP_HEAD = native ? 'https' : GetHttpHead();
  common.URL_PARAMS = native ? {} : GetCurURLParams();
  common.curSDKType = sdkType;
  common.curProductID = productId;
  const product = page[`zx_allsdk_product_${productId}`];
  if (!product) throw new Error(`no record of product ${productId}`);
  common.PRODUCT_DATA = product;
  common.SDK_URL = product.SDK_URL || common.SDK_URL;
  common.SDK_URL_BACKUP = product.SDK_URL_BACKUP || common.SDK_URL_BACKUP;
}

/** The client's only access to a publishing channel. Each channel has its own class, `zxSDK` + channel type. */
export const zx_allsdk = {
  zxSDKBase,
  zxSDK479,
  zxCommon,
  ROLE_PARAMS,
  EVENT_PARAMS,
  PAY_PARAMS,

  ScriptTagInit(sdkType: number, productId: number): void {
    guarded('ScriptTagInit', () => setUp(sdkType, productId), undefined, { channel: sdkType });
  },

  ScriptTagInitAsync(sdkType: number, productId: number): void {
    guarded('ScriptTagInitAsync', () => setUp(sdkType, productId), undefined, { channel: sdkType });
  },

  /** Loads the channel's class, creates its object and initialises it. `initCB` gets the result. */
  SDKInit(loginCB: LoginCB, payCB: PayCB, shareCB: ShareCB, logoutCB: LogoutCB, initCB: InitCB): void {
    guarded(
      'SDKInit',
      () => {
        const name = `zxSDK${common.curSDKType}`;
        const path = `channel/${name}.js`;
        onWriteScriptTag(common.SDK_URL + path, common.SDK_URL_BACKUP + path, false, null, null, name, () => {
          const made = guarded(
            'SDKInit onWriteScriptTag',
            () => {
              common.curSDKObject = new (zx_allsdk as unknown as Record<string, ChannelClass>)[name]();
              common.curSDKObject.Init(loginCB, payCB, shareCB, logoutCB, initCB);
              return true;
            },
            false,
          );
          if (!made) initCB?.(null);
        });
      },
      undefined,
    );
  },

  /** The state of the login, in the channel's own terms. */
  GetState(): string {
    return common.curSDKObject?.GetState() ?? '';
  },

  SetGameScreenSize(width: number, height: number): void {
    withChannel('SetGameScreenSize', (channel) => channel.SetGameScreenSize(width, height), undefined, { width, height });
  },

  Login(): void {
    withChannel('Login', (channel) => channel.Login(), undefined);
  },

  GetSeverListSuf(): void {
    withChannel('GetSeverListSuf', (channel) => channel.GetSeverListSuf(), undefined);
  },

  /** Starts a payment. The channel's record can disable payment, or replace goods and prices for tests. */
  Pay(payRecord: PAY_PARAMS): void {
    withChannel(
      'Pay',
      (channel) => {
        const { close_pay, debug_pay = 0, debug_goodid = 0 } = common.CHANNEL_DATA ?? {};
        if (close_pay) return;
        const rmb = debug_pay > 0 ? debug_pay : payRecord.rmb;
        const goodsID = debug_goodid > 0 ? debug_goodid : payRecord.goodsID;
        channel.Pay({ ...payRecord, rmb, goodsID });
      },
      undefined,
    );
  },

  PaySuf(data: unknown): void {
    withChannel('PaySuf', (channel) => channel.PaySuf(data), undefined);
  },

  Share(data: unknown): void {
    withChannel('Share', (channel) => channel.Share(data), undefined);
  },

  /** Lets the player follow the game on the channel. `cb` is called when he does. */
  Focus(data: unknown, cb: () => void): void {
    withChannel('Focus', (channel) => channel.Focus(data, cb), undefined);
  },

  /** Calls an operation of the channel by its name. If the channel does not have it, this returns null and `cb` is never called. */
  ExtendAPI(name: string, data: unknown = null, cb: unknown = null): unknown {
    return withChannel('ExtendAPI', (channel) => channel.ExtendAPI(name, data, cb), null, { apiName: name });
  },

  CollectRoleData(type: string, role: ROLE_PARAMS): void {
    withChannel(
      'CollectData',
      (channel) => {
        channel.SetRoleData(role);
        if (!Object.hasOwn(ROLE_REPORTS, type)) return;
        const [report, log] = ROLE_REPORTS[type as keyof typeof ROLE_REPORTS];
        report(role);
        channel[log](role);
      },
      undefined,
      { type, roleID: role?.roleID, roleName: role?.roleName },
    );
  },

  /** Reports an event, even before the channel object exists. */
  EventLog(event: EVENT_PARAMS): void {
    guarded(
      'EventLog',
      () => {
        LunarOk_Event(event);
        common.curSDKObject?.EventLog(event);
      },
      undefined,
    );
  },

  OpenFocus(): unknown {
    return withChannel<unknown>('OpenFocus', (channel) => channel.OpenFocus(), false);
  },

  ShowShareTips(): unknown {
    return withChannel<unknown>('ShowShareTips', (channel) => channel.ShowShareTips(), false);
  },

  Logout(): void {
    withChannel('Logout', (channel) => channel.Logout(), undefined);
  },
};
