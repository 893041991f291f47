import { GetURLParams } from './address';
import { common, encoded } from './common';
import { systemName } from './device';
import type { EVENT_PARAMS, Fields, PAY_PARAMS, ROLE_PARAMS } from './records';
import { HttpPost } from './requests';
import { page } from './zxPage';
import { zxSDKBase } from './zxSDKBase';

const NATIVE_CLASS = 'ZXSDK';

/**
 * Calls a function of the shell, through its reflection bridge or else through the engine's named calls. If both are missing, nothing
 * happens.
 */
function tellShell(name: string, text?: string): void {
  const shell = page.zxNativeShell;
  if (shell?.callStatic) text === undefined ? shell.callStatic(NATIVE_CLASS, name) : shell.callStatic(NATIVE_CLASS, `${name}:`, text);
  else shell?.call?.(name, text ?? '');
}

/** Calls a function for reminders, which only exist with the shell's own renderer. */
function tellRenderer(name: string, text: string): void {
  if (page.zxNativeShell?.nativeRenderer) page.zxNativeShell.call?.(name, text);
}

/** Converts every value to text. Nested records become JSON. */
function allTexts(record: object): Fields {
  const text = (value: unknown) => (value && typeof value === 'object' ? JSON.stringify(value) : String(value));
  return Object.fromEntries(Object.entries(record).map(([name, value]) => [name, text(value)]));
}

/** The channel of the native iOS shell, which handles logins and payments. After a login, the adapter also asks the account service. */
export class zxSDK479 extends zxSDKBase {
  /** Whether the loading screen of the shell was closed. */
  _enterGame = false;
  /** Whether the launcher has requested a login. From then on, each login of the shell is processed at once. */
  _loginFlag = false;
  _IDFA?: string;
  _IDFV?: string;
  _channelID?: string;

  override InitSuf(cb: () => void): void {
    page.LunarOk_Login = (uid, _unused, login) => this.onShellLogin(uid, login);
    page.LunarOk_Logout = () => this.LogoutCB();
    page.LunarOk_SetParams = (idfa, idfv, channelID) => {
      console.log('LunarOk_SetParams');
      this.SetIDFA(idfa);
      this.SetIDFV(idfv);
      this.SetChannelID(channelID);
    };
    tellShell('JsReady');
    cb();
  }

  /** Prepares the login request. Without a login of the shell this does nothing, and the shell's login later calls it again. */
  override CreateLoginReqParams(cb: (request: boolean) => void): void {
    this._loginFlag = true;
    const { uid, channel, sign, subchid } = common.URL_PARAMS ?? {};
    if (!uid || !channel || !sign) return;
    this._loginReqParams = { gameid: common.CHANNEL_DATA?.gameid, uid, channel, sign, ...(subchid === undefined ? {} : { subchid }) };
    cb(true);
  }

  override GetSeverListSuf(): void {
    if (this._enterGame) return;
    this._enterGame = true;
    tellShell('DistroyLoading');
  }

  LogoutCB(): void {
    this.Logout();
  }

  SetIDFA(id: string): void {
    this._IDFA = id;
  }

  SetIDFV(id: string): void {
    this._IDFV = id;
  }

  SetChannelID(id: string): void {
    this._channelID = id;
  }

  /** Sends the purchase and the role to the shell in one record. If both have a field, the role's value is used. */
  override Pay(pay: PAY_PARAMS): void {
    const message = allTexts({ ...pay, ...this._roleData });
    tellShell('Pay', JSON.stringify({ ...message, ProductUnit: common.CHANNEL_DATA?.ProductUnit }));
  }

  override PaySuf(data: unknown): void {
    tellShell('PaySuf', JSON.stringify(data));
  }

  override LoginLog(role: ROLE_PARAMS): void {
    tellShell('LoginLog', JSON.stringify(role));
  }

  override RegisterLog(role: ROLE_PARAMS): void {
    tellShell('RegisterLog', JSON.stringify(role));
  }

  override LevelUpLog(role: ROLE_PARAMS): void {
    tellShell('LevelUpLog', JSON.stringify(role));
  }

  override EventLog(event: EVENT_PARAMS): void {
    tellShell('EventLog', JSON.stringify(event));
  }

  override Logout(): void {
    super.Logout();
    tellShell('LogoutLog', JSON.stringify(this._roleData));
  }

  ExtendAPI_GetDeviceID(): string | undefined {
    return this._IDFV;
  }

  ExtendAPI_GetIDFA(): string | undefined {
    return this._IDFA;
  }

  ExtendAPI_GetChannelID(): string | undefined {
    return this._channelID;
  }

  ExtendAPI_registerNativeNotify(reminder: object): void {
    tellRenderer('registerNativeNotify', JSON.stringify(reminder));
  }

  ExtendAPI_unRegisterNativeNotify(keyId: string): void {
    tellRenderer('unRegisterNativeNotify', keyId);
  }

  ExtendAPI_AddLocalNotice(notice: object): void {
    tellShell('AddLocalNotice', JSON.stringify(allTexts(notice)));
  }

  JudgmentSystem(): string {
    return systemName();
  }

  /** Reports that the role has become valid. Throws if there is no role, which the adapter logs. */
  ExtendAPI_ReportValid(): void {
    const role = this._roleData;
    if (!role) throw new Error('no role to report');
    const fields = {
      who: role.roleID,
      rolename: encoded(role.roleName),
      deviceid: role.sdkuid,
      serverid: role.serverID,
      level: role.roleLevel,
      appid: common.CHANNEL_DATA?.gameid,
      channelid: common.URL_PARAMS?.channel,
      subchid: common.URL_PARAMS?.subchid,
      system: this.JudgmentSystem(),
      ip: this._loginParams.ip,
    };
    const host = page.zx_allsdk_hosts?.iosStatistics;
    if (host) HttpPost(`${host}/receive/effectiver.php`, fields, (answer) => console.log(answer));
  }

  private onShellLogin(uid: string, login: string): void {
    const params = GetURLParams(login) ?? {};
    common.URL_PARAMS = { ...common.URL_PARAMS, uid, channel: params.channel, sign: params.sign, subchid: params.subchid };
    if (this._loginFlag) this.Login();
  }
}
