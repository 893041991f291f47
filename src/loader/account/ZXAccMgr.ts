import { EncodeURIComponent } from '#core/base/data';
import { strFormat, strGet } from '#core/base/strings';
import { gGameCfg, gPlatform } from '#core/host/GameCfg';
import { GameCfgURLType } from '#core/host/GameCfgURLType';
import { log } from '#core/host/log';
import { page, queryText } from '#core/host/page';
import { singleton } from '#core/host/singleton';
import { gGameAdp } from '#core/host/ZXGameAdp';
import { EventDispatcher } from '#platform/events/EventDispatcher';
import { type HttpAnswer, host } from '#platform/host/Host';
import { tellPlayer } from '../login/tellPlayer';
import { formText } from '../net/AsyncDataProxy';
import { SDK_DATA, SDKDataReporter } from '../sdk/SDKDataReporter';
import { SDKProxy } from '../sdk/SDKProxy';
import type { s_serverIp } from './s_serverIp';

/** No server. */
export const UNDEFINED_SVR = -1;

export interface AccountRecord {
  uid: number | string;
  /** Opens the game server. */
  token: string;
  /** The channel's own id of the account. */
  sdkuid?: string;
  /** The server played last; none for a new player. */
  svr?: number;
  nick?: string;
  pic?: string;
  getwelcome_token?: string;
}

export interface AccountReply {
  code: number;
  resp?: AccountRecord;
  param?: Record<string, unknown>;
  /** What the channel said, untouched. */
  orgData?: unknown;
}

/** A channel whose players enter the game again by themselves. */
const REENTERING_CHANNEL = 639;
/** A channel that names the server in the page's address. */
const SERVER_NAMING_CHANNEL = 634;

const ANSWER_LIMIT_MS = 20_000;

/** Sent when a login has ended; `data` tells whether it succeeded. */
export const ACCOUNT_LOGIN = 'accountLogin';

/** The player's account: the login at the account service, and from then on what the client needs to know of it. */
export class ZXAccMgr extends EventDispatcher {
  static get Ins(): ZXAccMgr {
    return singleton(this);
  }

  /** Each login has a token of its own, and who comes back to the login is no new player any more. */
  static readonly keptAtRelogin = ['account.token', 'relogined'];

  private account?: AccountRecord;
  private param?: Record<string, unknown>;
  private orgData: unknown;
  private selected?: s_serverIp;
  /** "Begin" has been pressed in this run. */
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
    tellPlayer(strGet(200));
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

  /** Takes over a reply of the account service, from whichever way to log in. */
  ParseAccoutInfo(reply: AccountReply | null | undefined): void {
    if (reply) this.orgData = reply.orgData;
    if (reply?.code !== 1) this.refuse(strFormat(10300015, reply?.code ?? -1));
    else if (!reply.resp) this.refuse('账服resp参数为空');
    else this.accept(reply.resp, reply.param);
  }

  private accept(account: AccountRecord, param: AccountReply['param']): void {
    page.PrintPT('login_svr_account_suc');
    // The server that somebody else chose is no choice of this account.
    if (this.UID !== String(account.uid)) this.selected = undefined;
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

  private refuse(message: string): void {
    this.emit(ACCOUNT_LOGIN, false);
    tellPlayer(message, () => gGameAdp.GetLogicAdp().OpenSDKLogin());
  }

  /** Some channels lead their players on to another mini-program. */
  private showChannelNotice(): void {
    const text = this.param?.switchContent;
    const sdk = page.zx_allsdk;
    if (!sdk || typeof text !== 'string' || !text || !gPlatform.PFIsDakor(gGameCfg.platform)) return;
    tellPlayer(text, () => void sdk.ExtendAPI('NavigateToMiniProgram'), strGet(56));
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

  /** A parameter that the account service sent along; the page can name the currency. */
  GetLoginParam(key: string): unknown {
    const value = this.param?.[key];
    return key === 'currency' ? value || page.$_GET.currency : value;
  }

  /** The player who brought this one here; null when there is none, or none known yet. */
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

  /** The server played last. Before the login there is none; a new player's record may lack it. */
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

  /** Has never played. Who has come back to the login counts as experienced. */
  get IsNewBie(): boolean {
    if ((this.relogined && gGameCfg.sdkType !== REENTERING_CHANNEL) || !this.account) return false;
    return !((this.account.svr ?? 0) > 0);
  }

  /** Whether the login window presses "begin" by itself. */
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

/** A channel's token may come encoded already; what would break the form is encoded in it and nothing else. */
function encodeOnce(token: string): string {
  return String(token).replace(/[&=#+\s]|%(?![\da-f]{2})/gi, (c) => encodeURIComponent(c));
}

/** A name with a stray "%" stays as it came. */
function decoded(text: string | undefined): string | undefined {
  try {
    return text && decodeURIComponent(text);
  } catch {
    return text;
  }
}
