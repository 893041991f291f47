import { onReset } from '#platform/reset';
import { DeploySettings } from './DeploySettings';
import { GameCfgURLType as URL } from './GameCfgURLType';
import { fillGiven } from './given';
import { Platform } from './Platform';
import { queryText } from './page';
import { gRemoteGameCfg } from './RemoteGameCfg';
import { gGameAdp } from './ZXGameAdp';

const SERVER_RANGES = 610;
const SERVER_NAMES = 611;

/** Special settings of certain channels. */
export interface CfgExt {
  /** The addresses of agreement documents: 1 the user agreement, 2 the privacy policy. */
  agreeUrl?: string[];
  /** Whether the channel controls payment. */
  ctrolPay?: unknown;
  /** Whether the agreement box is unticked until the player has ticked it once. */
  agreeHandleSelect?: unknown;
  hideNameLogo?: unknown;
  nameLogo?: string;
  hideCetifi?: unknown;
  cetifiDesc?: string;
  hideGameClub?: unknown;
  attention_img?: string;
  /** The name of the official account, and the text before it in the notice window. */
  gzh?: string;
  gzh_pre?: string;
  [key: string]: unknown;
}

/** The settings that a host page can have, with their default values. */
class GameCfgValues {
  /** Subtracted from the screen height before the aspect ratio is computed. */
  screenHDelta = 0;
  /** The width for which the positions on maps and in battles are defined. */
  stdWidth = 600;
  statusBarH = 0;
  /** The status bar's share of the screen height; used when `statusBarH` is 0. */
  statusBarHRate = 0;
  /** Whether the stage is as large as its limits allow, instead of as small. */
  useMaxSize = false;
  /** Whether the stage fills the page without borders. */
  fullAdp = false;
  minHeight = 948;
  maxHeight = 1200;
  minWidth = 600;
  maxWidth = 720;
  /** The address of the remote switches; empty for none. */
  XYXCFGURL = '';
  productId = 39;
  /** The requested server group. */
  group = 0;
  platform = 0;
  thmRoot = 'resource/eui_skins/ui_skins/';
  noShareInvite = 0;
  /** The channel; 0 for a build without one. */
  sdkType = 0;
  useHttps = false;
  resVer = 1036;
  verCfgUrl = '';
  pubVer = 1000;
  dataVer = 1004;
  codeVer = 107;
  /** The lowest server id that is offered; 0 for no limit. */
  beginSvr = 0;
  /** The second resource manifest, for the game itself. */
  secLoaderCFG = '';
  vcs = '';
  /** The first resource manifest, for the launcher. */
  loaderCFG = '';
  loaderThem = '';
  /** The server group with which the page has started. */
  gsGroupA = 0;
  resurl = '';
  exceedsCleans = ['resource/assets/Sound', 'resource/assets/cardhero', 'resource/assets/effect'];
  logoJpg = '';
  noReleaseRes = false;
  cfgExt: CfgExt = {};
  alertClosePay = false;
  cacheGroups = ['loader_cache', 'cfgjson', 'rc_base', 'thms', 'ui_cache', 'role_cache'];
  extCacheGroups = ['ui_200ext', 'art_200ext'];
  euiTransFile: string | null = null;
  soundOn = true;
  svrlist2 = false;
  /** Whether registered classes are accessible in the browser's console. Only the local world uses this. */
  namesInConsole = false;
}

/** The channel that uses the second form of the server list request. */
const SVRLIST2_CHANNEL = 479;

const leadingInt = (text: string) => Number.parseInt(text, 10) || 0;

/** The host configuration: the channel, the product and the servers of this client. It is filled once, before the engine starts. */
export class GameCfg extends GameCfgValues {
  /** The design height of the stage. */
  static readonly GAME_H = 1280;

  readonly deploy = new DeploySettings();
  private urls = new Map<string, string>();

  /** Applies the page's record. Missing settings get their default values. */
  Set(record: object): void {
    const given = record as Record<string, unknown>;
    fillGiven<GameCfgValues>(this, new GameCfgValues(), given);
    fillGiven<DeploySettings>(this.deploy, new DeploySettings(), (given.deploy ?? {}) as object);
    this.soundOn = given.soundOn == null ? !this.IsMiniGame : !!given.soundOn;
    this.cfgExt = { agreeUrl: [under(this.deploy.contentHost, '/relc_qp7/ver/morvide/desc/usernormal.json')], ...this.cfgExt };
    this.group ||= this.gsGroupA || this.productId * 100 + 99;
    this.gsGroupA = this.group;
    gPlatform.Init();
    this.svrlist2 ||= this.sdkType === SVRLIST2_CHANNEL;
    if (queryText('beginSvr')) this.beginSvr = leadingInt(queryText('beginSvr'));
    this.InitUrls(given);
  }

  /** Whether the client runs in a mini-game host, and not in a page or a phone shell. */
  get IsMiniGame(): boolean {
    const id = gPlatform.MidPlatform;
    return id !== 0 && id !== 3;
  }

  /** Whether resources are stored in the host's file system. Hosts without one load them like a page. */
  get UseCache(): boolean {
    const { ctr } = gPlatform.PTCtr;
    return gPlatform.UseCache && (!ctr || !!ctr.getFileSystemManager);
  }

  /** The prefix for the paths of pictures that are packaged with the code. */
  get CodeAssetPre(): string {
    return '';
  }

  /** The address of a service; empty if there is no such service. */
  GetURL(key: string): string {
    return (this.useHttps && this.urls.get(URL.HttpsName(key))) || this.urls.get(key) || '';
  }

  /** Sets the address of a service. `withTwin` also stores the corresponding secure address. */
  SetURL(key: string, value: string, withTwin = false): void {
    this.urls.set(key, value);
    if (withTwin) this.urls.set(URL.HttpsName(key), value.replace(/^http:\/\//, 'https://'));
  }

  InitDefUrls(): void {
    const { deploy } = this;
    this.urls = new Map();
    this.SetURL(URL.wfilter, under(deploy.wordFilterHost, '/gobw/mossveil_wfilter'), true);
    this.SetURL(URL.AS, this.sdkType === 0 ? deploy.testAccountHost : deploy.accountHost, true);
    if (this.sdkType === 0) {
      this.SetURL(URL.DATA, deploy.testDataHost);
      this.SetURL(URL.HttpsName(URL.DATA), deploy.dataHost);
    } else this.SetURL(URL.DATA, deploy.dataHost, true);
    this.SetURL(URL.Log, under(this.IsMiniGame ? deploy.miniGameLogHost : deploy.logHost, '/log/log.php'), true);
    const white = `/lunarok/kd/newsdk/router/h/${deploy.loginCheckKey}/m/login/s/check_login/p/all/f/check/`;
    this.SetURL(URL.white, under(deploy.accountHost, white), true);
  }

  /** Sets the addresses of the requests to the account service. */
  UpdateASRelateUrls(): void {
    const base = this.GetURL(URL.AS);
    this.SetURL(URL.loginReq, under(base, '/lunarok/kd/sdk/login_req.php'), true);
    this.SetURL(URL.svrListRecordReq, under(base, '/lunarok/kd/sdk/svr_req.php'), true);
    this.SetURL(URL.svrListHistoryReq, under(base, '/lunarok/kd/sdk/get_svr_history.php'), true);
  }

  InitUrls(record: { urls?: unknown }): void {
    this.InitDefUrls();
    this.overrideUrls(record.urls);
    this.UpdateASRelateUrls();
  }

  /** Replaces addresses. Returns whether there were any. */
  overrideUrls(urls: unknown): boolean {
    const entries = Object.entries((urls ?? {}) as Record<string, unknown>);
    for (const [key, value] of entries) this.SetURL(key, String(value ?? ''));
    return entries.length > 0;
  }

  GetSvrStrIdAdd(): number {
    return leadingInt(queryText('svrStrIdAdd'));
  }

  /** The labels of the server list's ranges, separated by "@". */
  GetSvrRanges(): string {
    return gRemoteGameCfg.svrRanges || gGameAdp.GetLogicAdp().strGet(SERVER_RANGES + this.GetSvrStrIdAdd());
  }

  GetSvrNames(): string {
    return gRemoteGameCfg.svrNames || gGameAdp.GetLogicAdp().strGet(SERVER_NAMES + this.GetSvrStrIdAdd());
  }
}

const under = (host: string, path: string) => host && host + path;

export const gPlatform: Platform = new Platform(() => gGameCfg.platform);
export const gGameCfg = new GameCfg();

onReset(() => gGameCfg.Set({}));

/** Called by the boot script with the page's record, before the engine starts. */
export function InitGameCfg(record: object): void {
  gGameCfg.Set(record);
  gRemoteGameCfg.reset();
}
