import type { StringRows } from '#core/base/ComStrBase';
import { EncodeURIComponent } from '#core/base/data';
import { translated } from '#core/base/translated';
import { ZXComStrPre } from '#core/base/ZXComStrPre';
import { gGameCfg, gPlatform } from '#core/host/GameCfg';
import { GameCfgURLType } from '#core/host/GameCfgURLType';
import { log } from '#core/host/log';
import type { MiniGameApi } from '#core/host/MiniGameApi';
import { page } from '#core/host/page';
import { gRemoteGameCfg, InitRemoteGameCfg } from '#core/host/RemoteGameCfg';
import { gGameAdp } from '#core/host/ZXGameAdp';
import { UIMgr } from '#core/window/UIMgr';
import { host } from '#platform/host/Host';
import { onReset } from '#platform/reset';
import { fields, list } from '#platform/resource/checked';
import { resources } from '#platform/resource/ResourceManager';
import { mapFontFamily } from '#platform/text/fonts';
import { GetTime } from '#platform/time/clock';
import { DAY_MS, MINUTE_MS } from '#platform/time/durations';
import { callLater, clearTimeOut, guarded, setTimeOut } from '#platform/time/Ticker';
import { ZXAccMgr } from '../account/ZXAccMgr';
import { ENTRY_GROUPS } from '../login/entryGroups';
import { LoadingUI } from '../login/LoadingUI';
import { WndLoading } from '../login/WndLoading';
import { WndLogin } from '../login/WndLogin';
import { FSDIR } from '../minigame/FSBase';
import { AsyncDataProxy, type FormFields, formText } from '../net/AsyncDataProxy';
import { loadTheme } from '../resource/loadTheme';
import { PLTBase } from '../resource/PLTBase';
import { stored } from '../resource/stored';
import { loadTranslations } from '../resource/translations';
import { WXPLT } from '../resource/WXPLT';

/** The root of all resource addresses in the manifests. */
export const ZX_RES_ROOT = 'resource/';

/** The number of retries for essential files, and for all others. */
const FOR_EVER = 999;
const SOME_RETRIES = 8;

const LOADER_GROUP = 'preload';
/** The resource with the launcher's texts in this group: pairs of id and text. */
const TEXTS = 'guistr_json';

/** The platform on which slow answers are reported. */
const MEASURED_PLATFORM = 1;

/**
 * The start of the client. Its parts can finish in any order:
 *
 * - the login opens when the "preload" group AND the theme are loaded;
 * - the servers are shown when the account AND the remote switches are loaded;
 * - the game connects when the player has begun AND the game's code is loaded;
 * - the game's resources load when the player has begun AND the second manifest is loaded.
 *
 * Loaded parts stay loaded, so a relogin does not load them again.
 */
export class GameLogic {
  PT = new PLTBase(this);

  /** Whether the remote switches were applied, or there are none. */
  LoadedXYXCFG = false;
  /** Whether the account was loaded before the remote switches. */
  AwaitXYXCFG_ShowSVR = false;
  LoadedExtCode = false;
  extCodeFailCount = 0;
  mLoadedExtCodeCBS: (() => void)[] = [];
  /** Whether the player has begun before the game's code was loaded. */
  AwaitExtCodeCNTSVR = false;
  LoadedPreLoadG = false;
  LoadedThem = false;
  LoadedAccount = false;
  startLoading = false;
  /** Whether the player has begun at least once. */
  DoLoadSecOnce = false;
  ImmLoadSecRes = false;
  LoadedSecondRes = false;
  MKRCNOnce = false;
  LoadedRCBase = false;
  /** Whether the login window has received the server list before. */
  LoadedWelcomSvr = false;
  LoadedLoadingEnd = false;
  mFlashingVCS = false;
  mFlashVCSOnce = false;
  mFlashVCSCBS: (() => void)[] = [];
  alertLoaderThemFaild = false;
  timeProfile = new Map<string, number>();

  async Init(): Promise<void> {
    this.PT = gGameCfg.UseCache ? new WXPLT(this) : new PLTBase(this);
    await this.PT.Init();
  }

  /** The folder of the file cache for new files. */
  get FSDIR(): FSDIR {
    return this.DoLoadSecOnce ? FSDIR.version : FSDIR.loader;
  }

  get PTCtr(): MiniGameApi | undefined {
    return this.PT.FS.ctr ?? gPlatform.PTCtr.ctr;
  }

  async FlashLoader(): Promise<void> {
    await this.PT.FS.FlashZXLoader();
  }

  // ---- remote switches and the game's code

  LoadXYXCFG(): void {
    const { XYXCFGURL, deploy } = gGameCfg;
    if (XYXCFGURL) this.requestSwitches(`${XYXCFGURL}xiaoyouxicfg.json`, deploy.remoteSwitchesFallback);
    else this.SetLoadedXYXCFG();
  }

  private requestSwitches(url: string, webUrl: string): void {
    const tag = 'zx_xyxcfg';
    const timer = this.TIMEOUT_Record(tag);
    this.TIMEPROFILE_Begin(tag);
    AsyncDataProxy.Ins.SafeReq({
      url,
      bGet: true,
      maxRetryTimes: FOR_EVER,
      rTime: 10 * MINUTE_MS,
      webUrl,
      chgWebUrlRetryTimes: 5,
      failCBFunc: (failures) => failures === 1 && page.PrintPT('on_loader_xyx_cfg_loaded_failed_once'),
      cbFunc: (document) => {
        this.TIMEOUT_Clear(timer);
        this.TIMEPROFILE_End(tag);
        this.onSwitchesAnswer(document);
      },
    });
  }

  /** An empty document means that there are no switches. Without any document, the client must not continue. */
  private onSwitchesAnswer(document: unknown): void {
    if (document) this.OnXYXCFGLoaded(document);
    else if (document === '') this.SetLoadedXYXCFG();
    else {
      page.PrintPT('xyxcfg_load_failed');
      log.error('xiaoyouxicfg.json错误!');
      this.Error(translated('xiaoyouxicfg.json错误!'));
    }
  }

  OnXYXCFGLoaded(document: unknown): void {
    page.PrintPT('on_loader_vc_cfg_inited');
    const { def, [String(gGameCfg.dataVer)]: entry } = fields(document);
    const given = Object.fromEntries(Object.entries(fields(entry)).filter(([, value]) => value != null));
    const switches = { ...fields(def), ...given };
    InitRemoteGameCfg(switches);
    this.InitPyaCfg();
    gGameAdp.GetData().InitClosePay();
    log.Print('remote switches', switches);
    this.SetLoadedXYXCFG();
  }

  /** Sets the windows that cannot be opened because payment is closed. */
  InitPyaCfg(): void {
    const pay = gGameAdp.GetData();
    log.Print(`openPay: ${pay.CFG_IsIOSPayOpen()}`);
    if (pay.CFG_ASIosPay()) pay.CloseIOSPay(true);
    if (pay.CFG_ASIosPay() || pay.CFG_PFCtrolPay()) UIMgr.Ins.SetNotShowPayWnds(gRemoteGameCfg.wndSkins);
  }

  SetLoadedXYXCFG(): void {
    this.LoadedXYXCFG = true;
    this.LoadExtCode();
    if (!this.AwaitXYXCFG_ShowSVR) return;
    this.AwaitXYXCFG_ShowSVR = false;
    this.CheckShowSvr();
  }

  /** Starts the sub-packages with the game's code in mini-games. In pages, the login window loads the code. */
  LoadExtCode(): void {
    if (!gGameCfg.IsMiniGame) {
      this.codeIsThere();
      return;
    }
    const packages = page.main_subpackages;
    log.Print('main_subpackages: ', packages);
    page.PrintPT('load_ext_code');
    new page.loadLib().loadScripts(packages, (ok) => (ok ? this.onExtCode() : this.onExtCodeFailed()));
  }

  private onExtCode(): void {
    page.PrintPT('load_ext_code_suc');
    this.DoOnMainJSLoaded();
    this.codeIsThere();
  }

  private codeIsThere(): void {
    this.LoadedExtCode = true;
    if (this.AwaitExtCodeCNTSVR) this.ConnectSVR();
    const waiting = this.mLoadedExtCodeCBS;
    this.mLoadedExtCodeCBS = [];
    for (const callback of waiting) guarded('game code', callback);
  }

  /** After a failure, retries automatically and asks the player in turns. */
  private onExtCodeFailed(): void {
    page.PrintPT('load_ext_code_failed');
    const retry = () => callLater(() => this.LoadExtCode());
    if (++this.extCodeFailCount % 2) retry();
    else log.Alert(translated('分包加载失败,请检查网络,点击重新下载!'), false, retry, retry);
  }

  /** Calls the entry of the game, which sets its adapters before this returns. */
  DoOnMainJSLoaded(): void {
    const entry = page.g_OnMainJSLoaded ?? page.zxgame?.g_OnMainJSLoaded;
    if (entry) entry();
    else log.error('这个函数必须实现,并且适配gGameAdp中的值');
  }

  AwaitLoadExtCode(callback: () => void): void {
    if (this.LoadedExtCode) callback();
    else if (!this.mLoadedExtCodeCBS.includes(callback)) this.mLoadedExtCodeCBS.push(callback);
  }

  // ---- the launcher's resources

  async LoadLoaderCFG(): Promise<void> {
    const { loaderCFG } = gGameCfg;
    if (!loaderCFG) return this.Error(translated('resource_loader.json未配置'));
    this.PT.mapPackagedManifest(loaderCFG);
    if (await resources.loadManifest(loaderCFG, ZX_RES_ROOT)) this.onLoaderCFG();
    else this.onNoLoaderCFG();
  }

  /** A page still shows its own loading screen, which offers a new start. Meanwhile the client goes on trying. */
  private onNoLoaderCFG(): void {
    const retry = () => this.LoadLoaderCFG();
    if (gGameCfg.IsMiniGame) log.Alert(translated('资源加载失败,请检查网络,点击重新下载!'), false, retry, retry);
    else {
      page.loadingFailed();
      retry();
    }
  }

  private onLoaderCFG(): void {
    this.LoadLoaderThem();
    resources.loader.maxRetryTimes = SOME_RETRIES;
    LoadingUI.Ins.LoadResEnd(0, true);
    this.PT.mapPackagedLogo();
    page.PrintPT('on_loader_beg_hhpot');
    resources.loadGroup(LOADER_GROUP, 100).then((ok) => this.onPreLoadG(ok));
  }

  /** Called when the group is loaded. The start continues even if some files are missing. */
  private async onPreLoadG(ok: boolean): Promise<void> {
    this.LoadedPreLoadG = true;
    // Nothing else is downloaded while the login is built. The game's script is the largest file, and runs as soon as the login is shown.
    new page.loadLib().fetchAhead(page.main_jss);
    LoadingUI.Ins.LoadResEnd(2, true);
    page.PrintPT('on_loader_hhpot_loaded');
    ZXComStrPre.Ins.Init(TEXTS, { guistr: list(resources.get(TEXTS)) as StringRows['guistr'] });
    if (ok) await this.useFontsAndTranslations();
    this.OpenLogin();
  }

  /**
   * Replaces the font families in texts by the loaded fonts. Each font adds the characters that those before it lack. Then loads the
   * translations.
   */
  private async useFontsAndTranslations(): Promise<void> {
    const fonts = resources.group(LOADER_GROUP).flatMap(({ type, name }) => (type === 'typeface' && resources.get(name) ? name : []));
    if (fonts.length) for (const family of page.ZXFontMap) mapFontFamily(family, fonts.join(', '));
    await loadTranslations();
  }

  LoadLoaderThem(): void {
    const { loaderThem } = gGameCfg;
    loadTheme(loaderThem, () => {
      this.LoadedThem = true;
      LoadingUI.Ins.LoadResEnd(1, true);
      page.PrintPT('on_loader_thm_cfg_loaded');
      const old = stored.theme.get();
      if (old !== loaderThem) {
        if (old) this.PT.FS.UnLink(old, FSDIR.loader);
        stored.theme.set(loaderThem);
      }
      this.OpenLogin();
    });
  }

  /** Called when the theme adapter has failed for good. */
  OnLoaderThemFailed(): void {
    LoadingUI.Ins.LoadResEnd(1, false);
    page.PrintPT('on_loader_thm_cfg_loaded_failed');
    if (this.alertLoaderThemFaild) return;
    this.alertLoaderThemFaild = true;
    const again = () => {
      this.alertLoaderThemFaild = false;
      this.LoadLoaderThem();
    };
    log.Alert(translated('皮肤加载失败: {0}', gGameCfg.loaderThem), false, again, again);
  }

  OpenLogin(): void {
    if (!this.LoadedPreLoadG || !this.LoadedThem) return;
    gGameAdp.GetLogicAdp().RelEnterGame();
    this.PT.FS.RMErroDir();
  }

  // ---- begin

  /** Called when the player has begun. */
  SetStartLoading(): void {
    this.startLoading = true;
    this.DoLoadSecOnce = true;
    if (this.LoadedExtCode) this.ConnectSVR();
    else this.AwaitExtCodeCNTSVR = true;
    if (this.LoadedSecondRes) this.BeginLoadSecAssets();
    else if (!this.ImmLoadSecRes) this.LoadSecCFG();
  }

  /** Called when the player has gone back before the loading has ended. */
  StopStartLoading(): void {
    this.startLoading = false;
    this.AwaitExtCodeCNTSVR = false;
  }

  OnEndStarLoading(): void {
    this.startLoading = false;
    this.LoadedLoadingEnd = true;
  }

  LoadSecCFG(): void {
    WndLoading.Ins.SetPrg(0);
    if (this.ImmLoadSecRes) return;
    resources.loader.maxRetryTimes = FOR_EVER;
    this.ImmLoadSecCFG();
  }

  async ImmLoadSecCFG(): Promise<void> {
    const { secLoaderCFG } = gGameCfg;
    if (!secLoaderCFG) log.error('secLoaderCFG is null');
    this.ImmLoadSecRes = true;
    if (!this.MKRCNOnce) {
      this.MKRCNOnce = true;
      this.PT.FS.MKRCDIR();
    }
    const ok = await resources.loadManifest(secLoaderCFG, ZX_RES_ROOT);
    this.ImmLoadSecRes = false;
    if (ok) this.onSecCFG(secLoaderCFG);
    else if (this.startLoading) WndLoading.Ins.OnLoadFailed(secLoaderCFG);
  }

  private onSecCFG(manifest: string): void {
    const old = stored.manifest.get();
    if (old && old !== manifest) this.PT.FS.UnLink(old, FSDIR.loader);
    stored.manifest.set(manifest);
    this.LoadedSecondRes = true;
    if (!this.startLoading) return;
    resources.loader.maxRetryTimes = SOME_RETRIES;
    this.BeginLoadSecAssets();
  }

  /**
   * Loads the game's tables and first pictures, and reads the tables, while the player is still choosing a server. After "begin" only the
   * rest has to come. In mini-games this waits for "begin", as it decides where files are kept.
   */
  async LoadAhead(): Promise<void> {
    if (gGameCfg.UseCache || !gGameCfg.secLoaderCFG || this.LoadedSecondRes || this.ImmLoadSecRes) return;
    await this.ImmLoadSecCFG();
    for (const name of ENTRY_GROUPS) if (!this.startLoading && resources.hasGroup(name)) await resources.loadGroup(name);
    if (!this.startLoading && resources.isGroupLoaded(ENTRY_GROUPS[0])) gGameAdp.GetLoginAdp().ReadTables();
  }

  BeginLoadSecAssets(): void {
    WndLoading.Ins.LoadRes();
  }

  ConnectSVR(): void {
    this.AwaitExtCodeCNTSVR = false;
    WndLoading.Ins.ConnectSVR();
  }

  /** Called when all resource groups of the game are loaded. */
  SetLoadedRCBase(loaded: boolean): void {
    this.LoadedRCBase = loaded;
  }

  // ---- account

  SetLoadedAccount(loaded: boolean): void {
    this.LoadedAccount = loaded;
    if (!loaded) return;
    if (this.LoadedXYXCFG) this.CheckShowSvr();
    else this.AwaitXYXCFG_ShowSVR = true;
  }

  CheckShowSvr(): void {
    WndLogin.Ins.CheckShowSvr();
  }

  // ---- version list of the cached files

  /** Deletes cached files that this release does not need. */
  LoadVCS(callback?: () => void): void {
    if (callback && !this.mFlashVCSCBS.includes(callback)) this.mFlashVCSCBS.push(callback);
    if (this.mFlashingVCS) return;
    this.mFlashingVCS = true;
    AsyncDataProxy.Ins.SafeReq({
      url: gGameCfg.vcs,
      bGet: true,
      maxRetryTimes: FOR_EVER,
      rTime: 30 * DAY_MS,
      cbFunc: (list) => this.onVCS(list),
    });
  }

  private async onVCS(list: unknown): Promise<void> {
    await this.PT.FS.FlashVCS(list);
    this.mFlashVCSOnce = true;
    this.mFlashingVCS = false;
    log.Print('flash VCS ended!');
    const waiting = this.mFlashVCSCBS;
    this.mFlashVCSCBS = [];
    for (const callback of waiting) guarded('version list', callback);
  }

  // ---- messages and slow-answer reports

  /** Shows a message that ends the start. Two messages are numbered. */
  Error(message: string | readonly [string, string]): void {
    const parts = [message].flat().filter(Boolean);
    if (!parts.length) return;
    log.Alert(parts.length === 1 ? parts[0] : `1: ${parts[0]}\n2: ${parts[1]}`);
    LoadingUI.Ins.Uncover();
  }

  /** Reports `tag` unless the time-out is cleared before. */
  TIMEOUT_Record(tag: string, delay = 3000): number {
    if (gGameCfg.platform !== MEASURED_PLATFORM) return 0;
    const start = GetTime();
    return setTimeOut(() => this.reportTime(tag, GetTime() - start), this, delay);
  }

  TIMEOUT_Clear(timer: number): void {
    if (timer) clearTimeOut(timer);
  }

  TIMEPROFILE_Begin(tag: string): void {
    if (gGameCfg.platform === MEASURED_PLATFORM) this.timeProfile.set(tag, GetTime());
  }

  TIMEPROFILE_End(tag: string): void {
    const start = this.timeProfile.get(tag);
    if (start === undefined) return;
    const total = GetTime() - start;
    this.reportTime(total >= 1000 ? `${tag}_cb_lagered1000` : tag, total);
    this.timeProfile.delete(tag);
  }

  private reportTime(tag: string, totaltime: number): void {
    const base = gGameCfg.GetURL(GameCfgURLType.AS);
    if (base) this.HttpGet(`${base}/lunarok/log/log.php`, { tag: EncodeURIComponent(tag), totaltime });
  }

  /** Sends values to a log service. The answer is ignored. */
  HttpGet(address: string, values?: FormFields, sent?: (ok: boolean) => void): void {
    if (!values) return;
    const query = formText({ uid: EncodeURIComponent(ZXAccMgr.Ins.SDKUID), ...values });
    host.http.send({ url: `${address}?${query}`, headers: { 'Content-Type': 'application/x-www-form-urlencoded' } }, () => {});
    sent?.(true);
  }
}

export const gGameLogic = new GameLogic();

onReset(() => void Object.assign(gGameLogic, new GameLogic()));
