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

/** State and tools for channel classes. Assigned to the state itself, so that everybody sees one record. */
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

/** How each kind of role report goes out, and which of the channel's own logs hears of it. */
const ROLE_REPORTS = {
  Register: [LunarOk_Register, 'RegisterLog'],
  Login: [LunarOk_Login, 'LoginLog'],
  LevelUp: [LunarOk_LevelUp, 'LevelUpLog'],
  ValidRole: [LunarOk_ValidRole, 'ValidRoleLog'],
} as const;

/** Runs what a caller asked for. Nothing that goes wrong in a channel may reach the game: it goes into the log. */
function guarded<T>(name: string, run: () => T, otherwise: T, about: Fields = {}): T {
  try {
    return run();
  } catch (error) {
    SendLog({ msg: `zx_allsdk.${name}`, channel: common.curSDKType, ...about }, error);
    return otherwise;
  }
}

/** The same for what needs a channel object; without one nothing happens. */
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

/** The client's only way to a publishing channel. What the channel does stands in a class of its own, `zxSDK` + channel type. */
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

  /** Loads the channel's class, makes its object and initialises it; `initCB` hears how that went. */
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

  /** How the login went, in the channel's words. */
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

  /** The channel's record may close payment, or put other goods and prices in for trials. */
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

  /** The player follows the game on the channel; `cb` hears when that is done. */
  Focus(data: unknown, cb: () => void): void {
    withChannel('Focus', (channel) => channel.Focus(data, cb), undefined);
  },

  /** Asks the channel for something by name. Null where it offers no such thing, and then `cb` is never called. */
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

  /** Goes out also before there is a channel object. */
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
