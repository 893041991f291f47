import { EncodeURIComponent } from '#core/base/data';
import { strFormat, strGet } from '#core/base/strings';
import { translated } from '#core/base/translated';
import { gGameCfg, gPlatform } from '#core/host/GameCfg';
import { GameCfgURLType } from '#core/host/GameCfgURLType';
import { log } from '#core/host/log';
import { page, queryText } from '#core/host/page';
import { singleton } from '#core/host/singleton';
import { gGameAdp } from '#core/host/ZXGameAdp';
import { UIMgr } from '#core/window/UIMgr';
import { EventDispatcher } from '#platform/events/EventDispatcher';
import { type HttpAnswer, host } from '#platform/host/Host';
import { tellPlayer } from '../login/tellPlayer';
import { formText } from '../net/AsyncDataProxy';
import { SDK_DATA, SDKDataReporter } from '../sdk/SDKDataReporter';
import { SDKProxy } from '../sdk/SDKProxy';
import type { s_serverIp } from './s_serverIp';

const NETWORK_FAULT = 200;
const LOGIN_FAILED = 10300015;
const BEFORE_YOU_BEGIN = 56;

/** Stands for no server. */
export const UNDEFINED_SVR = -1;

export interface AccountRecord {
  uid: number | string;
  /** The token for the game server. */
  token: string;
  /** The account's id at the channel. */
  sdkuid?: string;
  /** The last played server; undefined for a new player. */
  svr?: number;
  nick?: string;
  pic?: string;
  getwelcome_token?: string;
}

export interface AccountReply {
  code: number;
  resp?: AccountRecord;
  param?: Record<string, unknown>;
  /** The unchanged answer of the channel. */
  orgData?: unknown;
}

/** The channel whose players automatically enter the game again. */
const REENTERING_CHANNEL = 639;
/** The channel whose page address contains the server. */
const SERVER_NAMING_CHANNEL = 634;

const ANSWER_LIMIT_MS = 20_000;

/** Sent when a login has ended. `data` tells whether it was successful. */
export const ACCOUNT_LOGIN = 'accountLogin';

/** The player's account: the login at the account service, and afterwards the data of the account. */
export class ZXAccMgr extends EventDispatcher {
  static get Ins(): ZXAccMgr {
    return singleton(this);
  }

  /** The next login replaces the token. `relogined` stays, because a player who returns to the login is no longer new. */
  static readonly keptAtRelogin = ['account.token', 'relogined'];

  private account?: AccountRecord;
  private param?: Record<string, unknown>;
  private orgData: unknown;
  private selected?: s_serverIp;
  /** Whether the player has pressed "begin" in this run. */
  private dovraOnce = false;
  private relogined = false;
  private fuid?: string;
  private withdraw?: () => void;

  // ---- login

  /** Asks the account service for the account. */
  SendAccoutPhp(userName = '', token = ''): void {
    try {
      this.withdraw?.();
      const fields = formText({
        sdk: gGameCfg.sdkType,
        token: encodeOnce(token),
        uname: EncodeURIComponent(userName),
        p: gGameCfg.productId,
      });
      const url = gGameCfg.GetURL(GameCfgURLType.loginReq);
      const get = gGameCfg.sdkType === 0;
      const headers = { 'Content-Type': 'application/x-www-form-urlencoded' };
      this.withdraw = host.http.send(
        get
          ? { url: `${url}?${fields}`, timeoutMs: ANSWER_LIMIT_MS }
          : { url, method: 'POST', headers, body: fields, timeoutMs: ANSWER_LIMIT_MS },
        (answer) => this.onAnswer(answer),
      );
    } catch (error) {
      log.PrintError(error);
      this.onTransferError();
    }
  }

  private onAnswer(answer: HttpAnswer): void {
    this.withdraw = undefined;
    if (answer.status >= 200 && answer.status < 400) this.OnAccoutPhpRet(answer.text);
    else this.onTransferError();
  }

  private onTransferError(): void {
    this.emit(ACCOUNT_LOGIN, false);
    tellPlayer(strGet(NETWORK_FAULT));
  }

  OnAccoutPhpRet(text: string): void {
    try {
      this.ParseAccoutInfo(JSON.parse(text) as AccountReply | null);
    } catch (error) {
      this.emit(ACCOUNT_LOGIN, false);
      // The parser's message quotes the answer, which may hold a token.
      log.Alert(`OnAccoutPhpRet crash ${error instanceof SyntaxError ? 'the answer is no JSON' : String(error)}`);
    }
  }

  /** Processes a reply of the account service. All ways to log in use this. */
  ParseAccoutInfo(reply: AccountReply | null | undefined): void {
    if (reply) this.orgData = reply.orgData;
    if (reply?.code !== 1) this.refuse(strFormat(LOGIN_FAILED, reply?.code ?? -1));
    else if (!reply.resp) this.refuse(translated('账服resp参数为空'));
    else this.accept(reply.resp, reply.param);
  }

  private accept(account: AccountRecord, param: AccountReply['param']): void {
    page.PrintPT('login_svr_account_suc');
    if (this.UID !== String(account.uid)) this.forgetPrevious();
    this.account = { ...account, nick: decoded(account.nick), pic: decoded(account.pic) };
    this.param = param;
    SDKDataReporter.Ins.setData(SDK_DATA.sdkUserId, this.SDKUID);
    log.Print('account', { uid: this.UID, svr: this.account.svr });
    SDKProxy.Ins.OnAccLoginSuc();
    this.emit(ACCOUNT_LOGIN, true);
    this.InitFUID();
    page.PrintPT('game_sdk_login_suc');
    this.showChannelNotice();
  }

  /** The chosen server and what was typed into windows belong to the previous account. */
  private forgetPrevious(): void {
    this.selected = undefined;
    UIMgr.Ins.DestroyClosed();
  }

  private refuse(message: string): void {
    this.emit(ACCOUNT_LOGIN, false);
    tellPlayer(message, () => gGameAdp.GetLogicAdp().OpenSDKLogin());
  }

  /** Shows a notice of channels that send their players to another mini-program. */
  private showChannelNotice(): void {
    const text = this.param?.switchContent;
    const sdk = page.zx_allsdk;
    if (!sdk || typeof text !== 'string' || !text || !gPlatform.PFIsDakor(gGameCfg.platform)) return;
    tellPlayer(text, () => void sdk.ExtendAPI('NavigateToMiniProgram'), strGet(BEFORE_YOU_BEGIN));
  }

  // ---- the account

  get UID(): string {
    return String(this.account?.uid ?? '');
  }
  get TOKEN(): string {
    return this.account?.token ?? '';
  }
  get SDKUID(): string {
    return String(this.account?.sdkuid ?? '');
  }
  get WELCOME_TOKEN(): string {
    return this.account?.getwelcome_token ?? '';
  }

  GetOrgData(): unknown {
    return this.orgData;
  }

  /** An additional parameter from the account service. The currency can also come from the page. */
  GetLoginParam(key: string): unknown {
    const value = this.param?.[key];
    return key === 'currency' ? value || page.$_GET.currency : value;
  }

  /** The player who has invited this one; null if there is none or he is not known yet. */
  get FUID(): string | null {
    if (this.fuid) return this.fuid;
    const found = String(page.zx_allsdk?.ExtendAPI('Getfuid') || queryText('fuid'));
    if (found && found !== 'undefined') this.fuid = found;
    return this.fuid ?? null;
  }

  InitFUID(): void {
    page.zx_allsdk?.ExtendAPI('GetShareInfo', { fuid: this.FUID ?? '0' });
  }

  // ---- the server

  /** The last played server. It is `UNDEFINED_SVR` before the login, and can be undefined for a new player. */
  get LASTSVR(): number | undefined {
    if (this.pageNamesServer) return Number(queryText('game_server_id'));
    return this.account ? this.account.svr : UNDEFINED_SVR;
  }

  get SELSVRID(): number | undefined {
    return this.selected?.sk_id ?? this.LASTSVR;
  }

  get SELSVRNAME(): string {
    return this.selected?.sk_name ?? '';
  }

  SetSelSvr(server: s_serverIp | undefined): void {
    this.selected = server;
  }

  GetSelSvr(): s_serverIp | undefined {
    return this.selected;
  }

  // ---- entering

  /** Whether the account has never played. A player who has returned to the login does not count as new. */
  get IsNewBie(): boolean {
    if ((this.relogined && gGameCfg.sdkType !== REENTERING_CHANNEL) || !this.account) return false;
    return !((this.account.svr ?? 0) > 0);
  }

  /** Whether the login window enters the game without a tap on "begin". */
  get NeedAutoLogin(): boolean {
    if (this.IsNewBie) return true;
    return !this.dovraOnce && (gGameCfg.sdkType === REENTERING_CHANNEL || this.pageNamesServer);
  }

  SetEnterOnce(): void {
    this.dovraOnce = true;
  }

  OnRelogin(): void {
    this.relogined = true;
  }

  private get pageNamesServer(): boolean {
    return gGameCfg.sdkType === SERVER_NAMING_CHANNEL && !!queryText('game_server_id');
  }
}

/** Encodes only the characters that would break the form, because a channel's token may already be encoded. */
function encodeOnce(token: string): string {
  return String(token).replace(/[&=#+\s]|%(?![\da-f]{2})/gi, (c) => encodeURIComponent(c));
}

/** Decodes a name. If this fails, for example because of a single "%", the name stays unchanged. */
function decoded(text: string | undefined): string | undefined {
  try {
    return text && decodeURIComponent(text);
  } catch {
    return text;
  }
}
