import { random_shuffle } from '#core/base/random';
import { strFormat, strGet } from '#core/base/strings';
import { log } from '#core/host/log';
import { page } from '#core/host/page';
import { singleton } from '#core/host/singleton';
import { gGameAdp } from '#core/host/ZXGameAdp';
import type { ResourceItem } from '#platform/resource/ResourceItem';
import { type GroupReporter, resources } from '#platform/resource/ResourceManager';
import { escapeMarkup } from '#platform/text/markup';
import { GetTime } from '#platform/time/clock';
import { clearTimeOut, setTimeOut } from '#platform/time/Ticker';
import { Tween } from '#platform/tween/Tween';
import { IN_MAINTENANCE, type s_serverIp } from '../account/s_serverIp';
import { ZXAccMgr } from '../account/ZXAccMgr';
import { ZXServerIpMgr } from '../account/ZXServerIpMgr';
import { gGameLogic } from '../start/GameLogic';
import { ENTRY_GROUPS } from './entryGroups';
import { tellPlayer } from './tellPlayer';
import { WndLogin } from './WndLogin';

const GO_ELSEWHERE = 34;
const LOADING_FAILED = 10100001;

export enum ConnectState {
  connecting = 1,
  connected = 2,
  failed = 3,
}

const CONNECT_LIMIT_MS = 10_000;
/** How long the bar moves if everything is already loaded. */
const REENTRY_MS = 300;
const CLOSE_DELAY_MS = 50;
const TIP_MS = 2000;
const TIPS = { first: 500, count: 15 };

/**
 * The steps between "begin" and the game. It connects to the chosen server and loads the game's resources. It closes when the server's
 * login messages AND the resources have arrived. Its view is a part of the login window.
 */
export class WndLoading implements GroupReporter {
  static get Ins(): WndLoading {
    return singleton(this);
  }

  /** A relogin does not reset the number of loads and the last position of the bar. */
  static readonly keptAtRelogin = ['generation', 'slide.progress'];

  private connectState?: ConnectState;
  private connectTimer = 0;
  private closeTimer = 0;
  /** Identifies the current load of the first map and its figures, so that the end of an abandoned load is ignored. */
  private firstScreenLoad?: object;
  private progress = 0;
  private msgLoginEnd = false;
  private resLoaded = false;
  private loading = false;
  /** Increases with each new load, so that answers to older ones are ignored. */
  private generation = 0;
  private groupAt = -1;
  private loadedCounts: number[] = [];
  private total = 0;
  private loadingDuration = 0;
  private readonly slide = { progress: 0 };
  private tryServers?: number[];
  private tryAt = 0;
  private tipAt = 0;
  private lastTip = Number.NEGATIVE_INFINITY;

  // ---- the view

  private get Wnd(): WndLogin {
    return WndLogin.Ins;
  }

  OnCreateWindow(): void {
    this.Wnd.tap(this.Wnd.ui.btnRefresh, () => this.OnBtnRefresh());
  }

  /** Called when the window shows the loading view. */
  OnInit(): void {
    this.UpdatePrg();
    this.DoLoadingDuration();
    this.CheckClose();
  }

  OnHideWindow(): void {
    this.stopSlide();
    this.cancelTimers();
    this.loading = false;
    this.tryAt = 0;
    this.tryServers = undefined;
    this.progress = 0;
    this.tipAt = 0;
  }

  private cancelTimers(): void {
    clearTimeOut(this.connectTimer);
    clearTimeOut(this.closeTimer);
    this.connectTimer = this.closeTimer = 0;
    this.firstScreenLoad = undefined;
  }

  SetPrg(value: number): void {
    this.progress = value;
    this.UpdatePrg();
  }

  UpdatePrg(): void {
    const { prg1, mache, value1 } = this.Wnd.ui;
    prg1.value = this.progress;
    mache.x = ((prg1.parent?.width ?? 0) * this.progress) / 100;
    value1.text = `${Math.floor(this.progress)}%`;
  }

  UpdateTips2(): void {
    if (GetTime() - this.lastTip < TIP_MS) return;
    this.lastTip = GetTime();
    this.Wnd.ui.tips2.text = strGet(TIPS.first + this.tipAt);
    this.tipAt = (this.tipAt + 1) % TIPS.count;
  }

  // ---- the connection

  SetConnectState(state: ConnectState): void {
    this.connectState = state;
  }

  ConnectSVR(): void {
    page.PrintPT('game_enter_login_req');
    this.SetConnectState(ConnectState.connecting);
    clearTimeOut(this.connectTimer);
    this.connectTimer = 0;
    if (gGameAdp.GetLoginAdp().ConnectServer()) this.connectTimer = setTimeOut(this.onConnectLimit, this, CONNECT_LIMIT_MS);
    else this.SetConnectState(ConnectState.failed);
  }

  private onConnectLimit(): void {
    this.connectTimer = 0;
    if (this.connectState !== ConnectState.connecting) {
      log.Print('10秒已经连接上');
      return;
    }
    log.Print('10秒未连接上服务器,自动断开');
    gGameAdp.GetLoginAdp().OnConnectServerTimeout();
  }

  /** Called when the connection is open or has failed. `code` is the server's reason, if it gave one. */
  OnEvt(success: boolean, code?: number): void {
    this.SetConnectState(success ? ConnectState.connected : ConnectState.failed);
    if (!success && code) this.OnSerBusy(code);
  }

  // ---- a server that takes nobody in

  /**
   * Called if the server refuses players. The code is 2 for full, 3 for busy and 4 for not open yet. New players can choose another server.
   */
  OnSerBusy(code: number): void {
    const account = ZXAccMgr.Ins;
    const server = account.GetSelSvr();
    if (account.IsNewBie && server) this.offerAnother(server, code);
    else tellPlayer(strGet(code + 75), () => gGameAdp.GetLogicAdp().ReOpenLoginWnd(false));
  }

  private offerAnother(server: s_serverIp, code: number): void {
    const servers = ZXServerIpMgr.Ins;
    const isIncomplete = () => servers.IsEmpty() || !servers.HasReqAllOnce();
    if (isIncomplete()) servers.ReqAllInfo();
    const names = [server.sk_region, server.sk_name].map(escapeMarkup);
    tellPlayer(strFormat(code + 5, ...names) + strGet(GO_ELSEWHERE), () => {
      if (isIncomplete()) {
        this.tryAt = 0;
        // The player may have tried again before the list arrives. Then he stays where he is.
        const stillWaits = () => this.Wnd.IsInLoading() && this.connectState === ConnectState.failed;
        servers.ReqAllInfo((ok) => ok && stillWaits() && this.tryNextServer());
      } else this.tryNextServer();
    });
  }

  /** All servers that the player could enter, in random order. */
  InitTrySvrs(): number[] {
    const servers = ZXServerIpMgr.Ins;
    const open = servers.GetServerData().filter((server) => server.sk_s !== IN_MAINTENANCE && servers.SDKCanSelSvr(server));
    const ids = open.map((server) => server.sk_id);
    random_shuffle(ids);
    return ids;
  }

  private tryNextServer(): void {
    this.tryServers ??= this.InitTrySvrs();
    const at = this.tryAt < this.tryServers.length ? this.tryAt : 0;
    this.tryAt = at + 1;
    const server = ZXServerIpMgr.Ins.Get_s_serverip(this.tryServers[at]);
    if (!server) return;
    const { tryServers, tryAt } = this;
    ZXAccMgr.Ins.SetSelSvr(server);
    gGameAdp.GetLogicAdp().ReOpenLoginWnd(false);
    // Going back hides the window, which resets these fields. They are restored, so that the next attempt offers yet another server.
    Object.assign(this, { tryServers, tryAt });
  }

  // ---- the game's resources

  LoadRes(): void {
    this.SetPrg(0);
    if (this.loading) return;
    this.generation++;
    this.loadingDuration = 0;
    if (this.resLoaded) {
      this.loadingDuration = REENTRY_MS;
      this.DoLoadingDuration();
      return;
    }
    this.loading = true;
    this.InitLoadCounts();
    this.LoadNextGroup();
  }

  private InitLoadCounts(): void {
    this.groupAt = -1;
    this.loadedCounts = [];
    this.total = 0;
    for (const name of ENTRY_GROUPS) this.total += resources.group(name).length;
  }

  private async LoadNextGroup(): Promise<void> {
    do this.groupAt++;
    while (this.groupAt < ENTRY_GROUPS.length && !resources.hasGroup(ENTRY_GROUPS[this.groupAt]));
    if (this.groupAt >= ENTRY_GROUPS.length) return this.onAllLoaded();

    const { generation } = this;
    const name = ENTRY_GROUPS[this.groupAt];
    page.PrintPT('on_resource_load_complete');
    const ok = await resources.loadGroup(name, 100, this);
    if (generation !== this.generation || !this.loading) return;
    if (!ok) return this.OnLoadFailed(name);
    if (name === 'rc_base') page.PrintPT('base_res_loaded');
    this.LoadNextGroup();
  }

  private onAllLoaded(): void {
    this.resLoaded = true;
    gGameLogic.SetLoadedRCBase(true);
    this.loading = false;
    this.CheckClose();
  }

  /** Called when a required resource could not be loaded. */
  OnLoadFailed(what: string): void {
    this.loading = false;
    log.Print(`gName faild: ${what}`);
    tellPlayer(strGet(LOADING_FAILED), () => this.OnBtnRefresh());
  }

  onProgress(loaded: number, _total: number, _item: ResourceItem): void {
    this.loadedCounts[this.groupAt] = loaded;
    const all = this.loadedCounts.reduce((sum, count) => sum + (count ?? 0), 0);
    this.SetPrg(Math.min((100 * all) / (this.total || 1), 100));
  }

  private DoLoadingDuration(): void {
    if (!this.loadingDuration || !this.Wnd.curSkin) return;
    this.stopSlide();
    this.slide.progress = this.progress;
    Tween.get(this.slide, { onChange: () => this.SetPrg(this.slide.progress) })
      .to({ progress: 99 }, this.loadingDuration)
      .call(() => {
        this.loadingDuration = 0;
        this.stopSlide();
        this.CheckClose();
      });
  }

  private stopSlide(): void {
    Tween.removeTweens(this.slide);
  }

  OnBtnRefresh(): void {
    gGameAdp.GetLogicAdp().ReOpenLoginWnd(false);
    this.Wnd.StartGameLoading();
  }

  // ---- the end

  /** Called when the server has sent all login messages. */
  OnMsgLoginEnd(): void {
    log.Print('msg login end!');
    this.msgLoginEnd = true;
    this.CheckClose();
  }

  OnRelogin(): void {
    this.msgLoginEnd = false;
    this.cancelTimers();
  }

  /** Starts the game when everything has arrived, in any order. */
  CheckClose(): void {
    if (this.resLoaded && !this.Wnd.$IsSkinsLoaded()) this.loadingDuration = REENTRY_MS;
    const ready = this.msgLoginEnd && this.resLoaded && this.Wnd.curSkin && !Tween.hasTweens(this.slide);
    if (!ready || this.closeTimer || this.firstScreenLoad) return;
    const load = (this.firstScreenLoad = {});
    gGameAdp.GetLoginAdp().LoadFirstScreen(() => this.firstScreenLoad === load && this.onFirstScreenLoaded());
  }

  private onFirstScreenLoaded(): void {
    this.firstScreenLoad = undefined;
    this.SetPrg(100);
    page.PrintPT('on_res_load_suc');
    this.closeTimer = setTimeOut(this.close, this, CLOSE_DELAY_MS);
  }

  private close(): void {
    this.closeTimer = 0;
    gGameLogic.OnEndStarLoading();
    gGameAdp.GetLoginAdp().OnLoadingEnd();
    this.Wnd.SimpleClose();
  }
}
