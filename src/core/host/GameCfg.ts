import { onReset } from '#platform/reset';
import { DeploySettings } from './DeploySettings';
import { GameCfgURLType as URL } from './GameCfgURLType';
import { fillGiven } from './given';
import { Platform } from './Platform';
import { queryText } from './page';
import { gRemoteGameCfg } from './RemoteGameCfg';
import { gGameAdp } from './ZXGameAdp';

/** Extras of single channels. */
export interface CfgExt {
  /** Agreement documents: 1 the user agreement, 2 the privacy policy. */
  agreeUrl?: string[];
  /** The channel controls payment. */
  ctrolPay?: unknown;
  /** The agreement box starts unticked until the player has ticked it once. */
  agreeHandleSelect?: unknown;
  hideNameLogo?: unknown;
  nameLogo?: string;
  hideCetifi?: unknown;
  cetifiDesc?: string;
  hideGameClub?: unknown;
  attention_img?: string;
  /** The official account's name and what stands before it in the notice window. */
  gzh?: string;
  gzh_pre?: string;
  [key: string]: unknown;
}

/** The settings that a host page can give; the values here are those of a page that gives none. */
class GameCfgValues {
  /** Taken off the screen height before the aspect ratio is worked out. */
  screenHDelta = 0;
  /** Width by which maps and battles place their roles. */
  stdWidth = 600;
  statusBarH = 0;
  /** The status bar's share of the screen height; used when `statusBarH` is 0. */
  statusBarHRate = 0;
  /** The largest stage within the bounds instead of the smallest. */
  useMaxSize = false;
  /** On a page, the stage fills the display without borders. */
  fullAdp = false;
  minHeight = 948;
  maxHeight = 1200;
  minWidth = 600;
  maxWidth = 720;
  /** Where the remote switches are; empty for none. */
  XYXCFGURL = '';
  productId = 39;
  /** Server group asked for. */
  group = 0;
  platform = 0;
  thmRoot = 'resource/eui_skins/ui_skins/';
  noShareInvite = 0;
  /** Channel; 0 is the build without one. */
  sdkType = 0;
  useHttps = false;
  resVer = 1036;
  verCfgUrl = '';
  pubVer = 1000;
  dataVer = 1004;
  codeVer = 107;
  /** Lowest server id offered; 0 for no bound. */
  beginSvr = 0;
  /** Second resource manifest: what the game itself needs. */
  secLoaderCFG = '';
  vcs = '';
  /** First resource manifest: what the launcher needs. */
  loaderCFG = '';
  loaderThem = '';
  /** Server group that the page started with. */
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
  /** Registered classes can be reached from the browser's console. The local world asks for it, no deployment does. */
  namesInConsole = false;
}

/** The channel whose server list comes by the second request form. */
const SVRLIST2_CHANNEL = 479;

const leadingInt = (text: string) => Number.parseInt(text, 10) || 0;

/** The host configuration: which channel, product and servers this client is for. Filled once, before the engine starts. */
export class GameCfg extends GameCfgValues {
  /** Design height of the stage. */
  static readonly GAME_H = 1280;

  readonly deploy = new DeploySettings();
  private urls = new Map<string, string>();

  /** Takes over the page's record, with a default for what it lacks. */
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

  /** Runs neither in a page nor in a phone shell. */
  get IsMiniGame(): boolean {
    const id = gPlatform.MidPlatform;
    return id !== 0 && id !== 3;
  }

  /** A host that offers no file system has its resources loaded like a page. */
  get UseCache(): boolean {
    const { ctr } = gPlatform.PTCtr;
    return gPlatform.UseCache && (!ctr || !!ctr.getFileSystemManager);
  }

  /** Stands before the paths of pictures that are packaged with the code. */
  get CodeAssetPre(): string {
    return '';
  }

  /** A service's address; empty means that there is no such service. */
  GetURL(key: string): string {
    return (this.useHttps && this.urls.get(URL.HttpsName(key))) || this.urls.get(key) || '';
  }

  /** `withTwin` also stores the secure address that follows from a plain one. */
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

  /** The requests that always follow the account service's address. */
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

  /** Returns whether there was anything to replace. */
  overrideUrls(urls: unknown): boolean {
    const entries = Object.entries((urls ?? {}) as Record<string, unknown>);
    for (const [key, value] of entries) this.SetURL(key, String(value ?? ''));
    return entries.length > 0;
  }

  GetSvrStrIdAdd(): number {
    return leadingInt(queryText('svrStrIdAdd'));
  }

  /** Labels of the server list's ranges, "@" between them. */
  GetSvrRanges(): string {
    return gRemoteGameCfg.svrRanges || gGameAdp.GetLogicAdp().strGet(610 + this.GetSvrStrIdAdd());
  }

  GetSvrNames(): string {
    return gRemoteGameCfg.svrNames || gGameAdp.GetLogicAdp().strGet(611 + this.GetSvrStrIdAdd());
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
