import { common, loggable } from './common';
import type { EVENT_PARAMS, Fields, LoginRecord, PAY_PARAMS, ROLE_PARAMS } from './records';
import { HttpPost, SendLog } from './requests';
import { onWriteScriptTag } from './scripts';
import { page, VersionType } from './zxPage';

export type LoginCB = (login: LoginRecord | null) => void;
export type PayCB = (failed: unknown, order: unknown) => void;
export type ShareCB = (info: { type: number }) => void;
export type LogoutCB = (info: object) => void;
/** Gets a record if the channel is ready, or null if its initialisation has failed. */
export type InitCB = (result: object | null) => void;

export type LoginState = '' | 'zxAccloginSuc' | 'zxAccloginFaild' | 'zxAccloginCrashFaild';

type Extension = (data: unknown, cb: unknown) => unknown;

/** The service's code for a valid login that needs a further step. */
const LOGIN_AGAIN = 10010;

/** The base class of all channels, with the default behaviour. */
export class zxSDKBase {
  /** The screen size; 0 if it is unknown. */
  _width = 0;
  _height = 0;
  _loginParams: LoginRecord = {};
  _loginReqParams: Fields | null = null;
  _roleData: ROLE_PARAMS | null = null;
  state: LoginState = '';
  /** The additional scripts of the channel, each with the global that it defines. */
  _jsURL: { url: string; obj: string }[] = [];
  _loadJsIndex = 0;
  _loginCB?: LoginCB;
  _payCB?: PayCB;
  _shareCB?: ShareCB;
  _logoutCB?: LogoutCB;
  _initCB?: InitCB;
  _stateCB?: (state: LoginState) => void;

  Init(loginCB: LoginCB, payCB: PayCB, shareCB: ShareCB, logoutCB: LogoutCB, initCB: InitCB): void {
    if (!loginCB || !payCB || !shareCB || !logoutCB || !initCB) {
      initCB?.(null);
      return;
    }
    this._loginCB = loginCB;
    this._payCB = payCB;
    this._shareCB = shareCB;
    this._logoutCB = logoutCB;
    this._initCB = initCB;
    const { curProductID: product, curSDKType: type } = common;
    const path = `config/${product}/config_${type}.js`;
    const name = `zx_allsdk_channel_${product}_${type}` as const;
    onWriteScriptTag(common.SDK_URL + path, common.SDK_URL_BACKUP + path, false, null, name, null, () =>
      this.initStep(() => {
        common.CHANNEL_DATA = page[name] ?? null;
        this.loadOwnScripts(common.CHANNEL_DATA?.debug_console === 1);
      }),
    );
  }

  Login(): void {
    try {
      this.CreateLoginReqParams((request) => {
        if (request && this._loginReqParams) this.LoginReq();
        else this.LoginParam();
      });
    } catch (error) {
      SendLog({ msg: 'zxSDKBase Login' }, error);
    }
  }

  /** Logs in at the account service. */
  LoginReq(): void {
    const params: Fields = { ...this._loginReqParams, sdk: common.curSDKType, p: common.curProductID };
    this._loginReqParams = params;
    const loginReq = loginAddress();
    const refused = (msg: string, rspData: string | null) => {
      SendLog({ msg, loginReq, rspData, data: loggable(params) }, null, 'LoginReqFail');
      this.SetState('zxAccloginFaild');
      this.LoginFail();
    };
    HttpPost(loginReq, params, (text) => {
      // The player has logged in again meanwhile, perhaps with another account.
      if (params !== this._loginReqParams) return;
      if (!text) {
        refused('zx_allsdk.LoginReqFail1', text);
        return;
      }
      let answer: { code?: unknown; resp?: LoginRecord } | null;
      try {
        answer = JSON.parse(text);
      } catch (error) {
        this.crashed(error);
        this.LoginFail();
        return;
      }
      const code = Number(answer?.code);
      // An accepted login without an account counts as refused.
      const login = code === LOGIN_AGAIN ? { ...answer?.resp, code } : code === 1 && answer?.resp;
      if (login) this.loggedIn(login, (error) => this.crashed(error));
      else refused('zx_allsdk.LoginReqFail', loggable(answer as Fields | null));
    });
  }

  /** Logs in with the data from the page's address. */
  LoginParam(): void {
    const params = common.URL_PARAMS;
    if (params && (params.code === String(LOGIN_AGAIN) || (params.uid && params.token && params.sdkuid))) this.loggedIn(params);
    else {
      this.SetState('zxAccloginFaild');
      this.LoginFail();
    }
  }

  SetRoleData(role: ROLE_PARAMS): void {
    this._roleData = role;
  }

  OpenFocus(): unknown {
    return common.CHANNEL_DATA?.OpenFocus;
  }

  ShowShareTips(): unknown {
    return common.CHANNEL_DATA?.ShowShareTips;
  }

  /** Calls the method `ExtendAPI_<name>` of the channel class. If it does not exist, this returns null and `cb` is never called. */
  ExtendAPI(name: string, data: unknown, cb: unknown): unknown {
    const extension = (this as unknown as Record<string, Extension | undefined>)[`ExtendAPI_${name}`];
    return extension ? extension.call(this, data, cb) : null;
  }

  SetGameScreenSize(width: number, height: number): void {
    this._width = width;
    this._height = height;
    this.OnGameScreenChange();
  }

  GetScreenWidth(): number {
    return this._width > 0 ? this._width : (page.innerWidth ?? 0);
  }

  GetScreenHeight(): number {
    return this._height > 0 ? this._height : (page.innerHeight ?? 0);
  }

  /** Channel classes override this to add their own scripts with `AddJSUrl`. */
  InitJsUrl(): void {}

  InitSuf(cb: () => void): void {
    cb();
  }

  LoginSuf(): void {}

  LoginFail(): void {
    this._loginCB?.(null);
  }

  GetSeverListSuf(): void {}

  /** Prepares `_loginReqParams` for the account service, and calls back with true when they are ready. This can take long. */
  CreateLoginReqParams(cb: (request: boolean) => void): void {
    cb(false);
  }

  Logout(): void {
    this._logoutCB?.({});
  }

  Pay(_pay: PAY_PARAMS): void {}

  PaySuf(_data: unknown): void {}

  LoginLog(_role: ROLE_PARAMS): void {}

  RegisterLog(_role: ROLE_PARAMS): void {}

  LevelUpLog(_role: ROLE_PARAMS): void {}

  ValidRoleLog(_role: ROLE_PARAMS): void {}

  EventLog(_event: EVENT_PARAMS): void {}

  Share(_data: unknown): void {
    this._shareCB?.({ type: 0 });
  }

  Focus(_data: unknown, _cb: () => void): void {}

  OnGameScreenChange(): void {}

  SetStateCB(cb: (state: LoginState) => void): void {
    this._stateCB = cb;
  }

  SetState(state: LoginState): void {
    this.state = state;
    this._stateCB?.(state);
  }

  GetState(): LoginState {
    return this.state;
  }

  AddJSUrl(url: string, globalName: string): void {
    this._jsURL.push({ url, obj: globalName });
  }

  /** Loads the additional scripts one after the other. An entry without an address or a global ends the queue. */
  LoadJS(cb: () => void): void {
    const entry = this._jsURL[this._loadJsIndex];
    if (entry) this._loadJsIndex++;
    if (entry?.url && entry.obj) onWriteScriptTag(entry.url, null, false, null, entry.obj, null, () => this.LoadJS(cb));
    else cb();
  }

  private loggedIn(login: LoginRecord, failed?: (error: unknown) => void): void {
    this._loginParams = login;
    this.SetState('zxAccloginSuc');
    try {
      this.LoginSuf();
      this._loginCB?.(login);
    } catch (error) {
      if (!failed) throw error;
      failed(error);
    }
  }

  private crashed(error: unknown): void {
    this.SetState('zxAccloginCrashFaild');
    SendLog({ msg: 'zxSDKBase LoginReq HttpPost' }, error);
  }

  private loadOwnScripts(debugConsole: boolean): void {
    if (debugConsole) this.AddJSUrl(`${common.SDK_URL}res/eruda.js`, 'eruda');
    this.InitJsUrl();
    this.LoadJS(() =>
      this.initStep(() => {
        if (debugConsole) page.eruda?.init();
        this.InitSuf(() => this._initCB?.({}));
      }),
    );
  }

  private initStep(run: () => void): void {
    try {
      run();
    } catch (error) {
      SendLog({ msg: 'zxSDKBase Init' }, error);
      this._initCB?.(null);
    }
  }
}

/** The login address of the channel, or else of the product. */
function loginAddress(): string {
  const key = page.zx_allsdk_version_type === VersionType.review ? 'LoginReqUrl_audit' : 'LoginReqUrl';
  const own = common.CHANNEL_DATA?.[key] ?? '';
  return own.length > 10 ? own : (common.PRODUCT_DATA?.[key] ?? '');
}
