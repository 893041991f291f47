import { error } from '#core/base/error';
import { strGet } from '#core/base/strings';
import { errorTip_strGet } from '#core/base/tips';
import { ZXTimer } from '#core/base/ZXTimer';
import { gGameCfg, gPlatform } from '#core/host/GameCfg';
import { log } from '#core/host/log';
import { page, queryText } from '#core/host/page';
import { gRemoteGameCfg } from '#core/host/RemoteGameCfg';
import { singleton } from '#core/host/singleton';
import { gGameAdp } from '#core/host/ZXGameAdp';
import { SceneMgr } from '#core/scene/SceneMgr';
import { each, optional } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { WND_BASEID } from '#core/window/WND_BASEID';
import { registerWindow } from '#core/window/WND_INFO';
import { Events } from '#platform/events/GameEvent';
import { host } from '#platform/host/Host';
import { resources } from '#platform/resource/ResourceManager';
import { callLater } from '#platform/time/Ticker';
import { Button } from '#platform/ui/controls/Button';
import { CheckBox } from '#platform/ui/controls/CheckBox';
import { ProgressBar } from '#platform/ui/controls/ProgressBar';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { IN_MAINTENANCE, type s_serverIp } from '../account/s_serverIp';
import { WhiteList } from '../account/WhiteList';
import { ACCOUNT_LOGIN, UNDEFINED_SVR, ZXAccMgr } from '../account/ZXAccMgr';
import { ZXServerIpMgr } from '../account/ZXServerIpMgr';
import { stored } from '../resource/stored';
import { SDK_ACTION, SDK_PARAM } from '../sdk/SDKBase';
import { SDKProxy } from '../sdk/SDKProxy';
import { gGameLogic } from '../start/GameLogic';
import { Agreement } from './agreements';
import { IsAgree8qex2 } from './channels';
import { E_QufuEvt } from './E_QufuEvt';
import { GameClubButton } from './GameClubButton';
import { LoadingUI } from './LoadingUI';
import { UpdateSerIcon, UpdateSerIcon2 } from './serverIcons';
import { tellPlayer } from './tellPlayer';
import { WndAgreenments } from './WndAgreenments';
import { WndLoading } from './WndLoading';
import { WndPublicNotice } from './WndPublicNotice';

const NO_SERVER_LIST = 302;
const NOT_LOADED = 50;
const ONE_MOMENT = 42;
const STILL_LOADING = 500000026;
const MAINTENANCE = 14;

export enum AccountState {
  /** The login of the channel is open. */
  open = 1,
  loggedIn = 2,
  failed = 3,
  /** The channel has logged the player out, but the account stays. */
  loggedOut = 4,
}

/** The state of a request, for the server list or the game's code. */
export enum RequestState {
  running = 1,
  done = 2,
  failed = 3,
}

const IsWebSocketEnable = (): boolean => host.sockets.available;

const parts = {
  gLogin: Group,
  gLoading: Group,
  logo: Image,
  imgBg: Image,
  health: UIComponent,
  gCerti: Group,
  certiDesc: Label,

  serG: Group,
  svrG: Group,
  Name: Label,
  ServerState: Image,
  ServerState2: Image,
  btnChoice: UIComponent,
  btnBegin: Button,
  btnNotice: Button,

  checkAgreeG: Group,
  checkAgree: CheckBox,
  g8qex2: UIComponent,
  btnAgreements: each(UIComponent, 0, 2),

  btnWarn: optional(UIComponent),
  btnret: optional(UIComponent),
  btncancel: optional(UIComponent),
  btnSwitchAcc: optional(UIComponent),
  btnAttention: optional(UIComponent),
  btnKF: optional(UIComponent),
  btnGroup: optional(UIComponent),
  btnDakor: optional(UIComponent),
  kestro_g: optional(UIComponent),
  btnDiscord: optional(UIComponent),
  btnAiHelp: optional(UIComponent),
  btnCerLink: optional(UIComponent),
  wxxcx: optional(UIComponent),
  btnGameClub: optional(UIComponent),

  prg1: ProgressBar,
  value1: Label,
  mache: UIComponent,
  tips2: Label,
  btnRefresh: Button,

  /** Marks for testers. */
  gTesters: optional(UIComponent),
  loginState: Label,
  flag: each(UIComponent, 1, 4),
};

/**
 * The launcher's main window. It shows the account's login, the choice of a server and "begin", and then the loading view. Account, server
 * list and the game's code can arrive in any order.
 */
export class WndLogin extends UIBase<typeof parts> {
  static get Ins(): WndLogin {
    return singleton(this);
  }

  mAccLoingState?: AccountState;
  mSvrListState?: RequestState;
  mJsState?: RequestState;
  mInLoading = false;
  /** The state of the server list, for testers. */
  private svrListStatus = '';
  private jsCallback?: () => void;
  /** Whether the account that has just logged in may enter without a tap on "begin". */
  private mayAutoEnter = false;
  private openedOnce = false;
  private beginWhenShown = false;
  private readonly ticker = new ZXTimer(1000);
  /** Identifies the current request for servers. Answers to older ones, which may be for another account, are ignored. */
  private svrListRequest?: object;

  constructor() {
    super();
    this.ticker.addEventListener(Events.TIMER, this.OnTimer, this);
    ZXAccMgr.Ins.addEventListener(ACCOUNT_LOGIN, ({ data }) => this.OnEvt(E_QufuEvt.account, data));
  }

  // ---- what the rest of the launcher tells it

  OnEvt(event: E_QufuEvt, success?: boolean, code?: number): void {
    switch (event) {
      case E_QufuEvt.open:
        this.ReqRecommandSvr();
        this.OpenLogin();
        break;
      case E_QufuEvt.account:
        this.$SetAccLogin(success ? AccountState.loggedIn : AccountState.failed);
        if (success) this.OnGetAcc();
        else this.UpdateSerG();
        break;
      case E_QufuEvt.connect:
        WndLoading.Ins.OnEvt(!!success, code);
        break;
      case E_QufuEvt.enter:
        this.OpenLogin();
        if (this.curSkin) this.OnBtnBegin();
        else this.beginWhenShown = true;
        break;
      default:
        error('未定义E_QufuEvt');
    }
  }

  $SetAccLogin(state: AccountState): void {
    this.mAccLoingState = state;
  }

  IsInLoading(): boolean {
    return this.mInLoading;
  }

  /** Shows the login view and cancels the loading of the game. */
  OpenLogin(): void {
    this.mInLoading = false;
    gGameLogic.StopStartLoading();
    UIMgr.Ins.OpenRefresh(WND_BASEID.WND_LOGIN);
  }

  /** Called by the game to return to the choice of a server. */
  CheckOpen(): void {
    gGameAdp.GetLogicAdp().ReOpenLoginWnd(false);
  }

  // ---- the window

  override OnCreateWindow(): void {
    const { ui } = this;
    this.tap(ui.btnChoice, () => void UIMgr.Ins.OpenWindow(WND_BASEID.WND_SEL_SVR));
    this.tap(ui.btnBegin, () => this.OnBtnBegin());
    this.tap(ui.btnNotice, () => this.OnBtnNotice());
    this.tap(ui.btnKF, () => this.OnBtnNotice());
    this.tap(ui.btnAgreements, (index) => WndAgreenments.Ins.Open(index));
    for (const button of [ui.btnWarn, ui.btnCerLink]) this.tap(button, () => void UIMgr.Ins.OpenWindow(WND_BASEID.WND_AGETIPS));
    for (const button of [ui.btnret, ui.btncancel, ui.btnSwitchAcc]) this.tap(button, () => SDKProxy.Ins.SwitchAcc());
    this.tap(ui.btnAttention, () => this.OnBtnAttention());
    this.tap(ui.btnDiscord, () => this.OnBtnDiscord());
    this.tap(ui.btnAiHelp, () => this.OnBtnAiHelp());
    WndLoading.Ins.OnCreateWindow();
    if (!this.openedOnce && gGameCfg.platform === 17) page.zx_allsdk?.ExtendAPI('AdvertisingInit', { layer: SceneMgr.Ins.Stage });
    this.openedOnce = true;
  }

  override OnInit(): void {
    super.OnInit();
    callLater(() => {
      this.RemovePreLoading();
      SDKProxy.Ins.TakeAction(SDK_ACTION.GET_SERVER_LIST);
      // The game's script keeps the page busy for a while when it arrives, so the login is drawn first.
      callLater(() => !this.mInLoading && this.mJsState !== RequestState.running && this.LoadJs());
    });
    this.ticker.start();
    // The box is only set here, because a refresh must not change the player's choice.
    this.ui.checkAgree.selected = !gGameCfg.cfgExt.agreeHandleSelect || stored.agreed.get() === '1';
    GameClubButton.Ins.showIn(this);
    if (this.mInLoading) WndLoading.Ins.OnInit();
    // The skin may be the last thing for which an automatic entry waits.
    const begin = this.beginWhenShown ? () => this.OnBtnBegin() : () => this.DoAutoEnter();
    this.beginWhenShown = false;
    callLater(begin);
  }

  /** Removes the page's loading screen, because the picture behind it is loaded. */
  private RemovePreLoading(): void {
    page.removeLoading();
    LoadingUI.Ins.Release();
  }

  override OnUpdateUI(): void {
    this.UpdateSDKBtns();
    this.UpdateAgreeG();
    this.UpdateSerG();
    this.OnTimer();
  }

  override OnHideWindow(): void {
    super.OnHideWindow();
    this.ticker.stop();
    this.mInLoading = false;
    GameClubButton.Ins.remove();
    WndLoading.Ins.OnHideWindow();
  }

  // ---- account and server list

  private OnGetAcc(): void {
    this.mayAutoEnter = SDKProxy.Ins.UseSDKLogin;
    // The list was requested for whoever logged in before, and may lack this account's server.
    this.mSvrListState = undefined;
    this.UpdateSerG();
    gGameLogic.SetLoadedAccount(true);
  }

  /** Requests servers while the player is still logging in. */
  private ReqRecommandSvr(): void {
    const servers = ZXServerIpMgr.Ins;
    if (gGameLogic.LoadedXYXCFG && servers.IsEmpty()) servers.ReqInfoBySvrID(UNDEFINED_SVR, gGameCfg.group, false, () => {});
  }

  /** Called when both the account and the remote switches are loaded. */
  CheckShowSvr(): void {
    if (this.mAccLoingState !== AccountState.loggedIn) {
      this.UpdateSerG();
      return;
    }
    const servers = ZXServerIpMgr.Ins;
    const { group, gsGroupA } = gGameCfg;
    // Whether the remote switches have changed the server group.
    const moved = group !== gsGroupA;
    if (moved) {
      if (!gGameLogic.LoadedWelcomSvr && !servers.HasReqAllOnce()) servers.ClearIPSet();
      servers.ClearIPByGroup(gsGroupA);
    }
    this.ReqWelcomSVR(ZXAccMgr.Ins.LASTSVR ?? 0, moved);
    this.UpdateSDKBtns();
  }

  ReqWelcomSVR(serverId: number, force = false): void {
    this.mSvrListState = RequestState.running;
    this.svrListStatus = 'svrListReqing';
    const request = (this.svrListRequest = {});
    ZXServerIpMgr.Ins.ReqInfoBySvrID(serverId, gGameCfg.group, force, (ok) => {
      if (request !== this.svrListRequest) return;
      if (ok) {
        page.PrintPT('get_svr_list_suc');
        this.svrListStatus = 'svrListGeted';
        gGameLogic.LoadedWelcomSvr = true;
      } else tellPlayer(strGet(NO_SERVER_LIST), () => this.ReqWelcomSVR(serverId, force));
      this.mSvrListState = ok ? RequestState.done : RequestState.failed;
      this.OnGetSvrList();
    });
  }

  private OnGetSvrList(): void {
    this.UpdateSerG();
    this.DoAutoEnter();
  }

  private get canChoose(): boolean {
    return this.mAccLoingState === AccountState.loggedIn && this.mSvrListState === RequestState.done && !this.mInLoading;
  }

  /** Chooses the player's last server, or else the recommended one, or else the newest. */
  UpdateSelSvr(): void {
    if (!this.canChoose) return;
    const account = ZXAccMgr.Ins;
    const servers = ZXServerIpMgr.Ins;
    const last = account.SELSVRID ?? 0;
    const recommended = servers.GetRecommendGS();
    const wanted = last > 0 ? last : recommended > 0 ? recommended : servers.LastID;
    account.SetSelSvr(servers.Get_s_serverip(wanted) ?? servers.Get_s_serverip(servers.LastID));
  }

  /** Updates the line with the chosen server, or shows the loading view instead. */
  UpdateSerG(): void {
    if (!this.curSkin) return;
    const { ui, canChoose } = this;
    this.UpdateSelSvr();
    const server = canChoose ? ZXAccMgr.Ins.GetSelSvr() : undefined;
    const always = gGameAdp.GetLogicAdp().OnLogoutRelOut();
    visible(ui.gLoading, this.mInLoading);
    visible(ui.gLogin, !this.mInLoading);
    visible(ui.serG, always || !!server);
    visible(ui.svrG, !!server);
    if (!server) return;
    ui.Name.text = `${server.sk_region} ${server.sk_name}`.trim();
    UpdateSerIcon(ui.ServerState, server);
    UpdateSerIcon2(ui.ServerState2, server);
  }

  // ---- the game's code

  /**
   * Loads the game's code while the player is at the login. Returns whether the caller must wait. `callback` runs when the code is loaded.
   */
  LoadJs(callback?: () => void): boolean {
    this.jsCallback = callback;
    if (this.mJsState === RequestState.running) return true;
    if (this.mJsState === RequestState.done) return false;
    this.mJsState = RequestState.running;
    page.PrintPT('load_ext_code');
    new page.loadLib().loadScripts(page.main_jss, (ok) => (ok && this.enterGameCode() ? this.OnGetJs() : this.onJsFailed()));
    return true;
  }

  /** Starts the game's code. If this throws, loading counts as failed. */
  private enterGameCode(): boolean {
    try {
      // Mini-games contain the game's code, which has already started.
      if (!gGameCfg.IsMiniGame) gGameLogic.DoOnMainJSLoaded();
      return true;
    } catch (failure) {
      log.SendError(`DoOnMainJSLoaded crash ${String(failure)}`);
      return false;
    }
  }

  private OnGetJs(): void {
    page.PrintPT('load_ext_code_suc');
    log.Print('main_jss loaded!!');
    this.mJsState = RequestState.done;
    const callback = this.jsCallback;
    this.jsCallback = undefined;
    if (callback) callback();
    else this.DoAutoEnter();
  }

  private onJsFailed(): void {
    page.PrintPT('load_ext_code_failed');
    this.mJsState = RequestState.failed;
    const callback = this.jsCallback;
    tellPlayer(strGet(NOT_LOADED), () => callLater(() => this.LoadJs(callback)));
  }

  /** New players, and players of some channels, enter without a tap as soon as account, servers and code are there. */
  private DoAutoEnter(): void {
    if (this.canChoose && this.mJsState === RequestState.done) gGameLogic.LoadAhead();
    if (!this.mayAutoEnter || !this.canChoose || this.mJsState !== RequestState.done || !this.curSkin) return;
    this.mayAutoEnter = false;
    if (ZXAccMgr.Ins.NeedAutoLogin) this.OnBtnBegin();
  }

  // ---- begin

  OnBtnBegin(): void {
    page.PrintPT('clk_to_login_svr');
    if (!this.curSkin) return;
    if (gGameCfg.cfgExt.agreeHandleSelect) stored.agreed.set(this.ui.checkAgree.selected ? '1' : '0');
    const obstacle = this.whatStopsBegin();
    if (obstacle) obstacle();
    else if (IsWebSocketEnable() && !this.LoadJs(() => this.OnBtnBegin())) this.beginGame();
  }

  /** What must happen before the game can begin; undefined if nothing is missing. */
  private whatStopsBegin(): (() => void) | undefined {
    if (this.ChannelHasAgreeG() && !this.ui.checkAgree.selected)
      return () => WndAgreenments.Ins.Open(this.IsAgree8qex2() ? Agreement.channel : Agreement.user, true);
    if (!this.mInLoading && this.mAccLoingState !== AccountState.loggedIn) return () => SDKProxy.Ins.OpenLoginWnd();
    const server = ZXAccMgr.Ins.GetSelSvr();
    if (!server) return () => errorTip_strGet(ONE_MOMENT);
    if (server.sk_s === IN_MAINTENANCE && !WhiteList.Ins.IsOn) return () => this.refuseForMaintenance(server);
    if (this.mJsState === RequestState.running) return () => errorTip_strGet(STILL_LOADING);
    return undefined;
  }

  private beginGame(): void {
    try {
      ZXAccMgr.Ins.SetEnterOnce();
      page.PrintPT('game_enter_server_req');
      ZXServerIpMgr.Ins.RecordSelSvr();
      this.StartGameLoading();
    } catch (failure) {
      log.SendError(`OnBeginGameRel crash ${String(failure)}`);
    }
  }

  private refuseForMaintenance(server: s_serverIp): void {
    tellPlayer(server.s_desc || strGet(MAINTENANCE), () => this.ReqSvrsOnMaintain());
    this.OnBtnNotice();
    this.CheckWhiteIP();
  }

  /** Asks whether the account is on the white list. If it is, the next "begin" lets it in. */
  CheckWhiteIP(): void {
    WhiteList.Ins.Check();
  }

  /** Requests the server list again, because the server may be open by now. */
  private ReqSvrsOnMaintain(): void {
    ZXServerIpMgr.Ins.ReqAllInfo(() => this.UpdateSerG());
  }

  StartGameLoading(): void {
    this.mInLoading = true;
    WndPublicNotice.Ins.Withdraw();
    this.UpdateSerG();
    this.UpdateAgreeG();
    this.UpdateGameClub();
    this.OnTimer();
    gGameLogic.SetStartLoading();
  }

  // ---- agreement

  /** Whether this window asks the player to accept the agreement. */
  ChannelHasAgreeG(): boolean {
    return true;
  }

  IsAgree8qex2(): boolean {
    return IsAgree8qex2(gGameCfg.sdkType);
  }

  OnAgreenConfirm(agreed: boolean): void {
    this.ui.checkAgree.selected = agreed;
  }

  // ---- channel decorations

  UpdateSDKBtns(): void {
    const { ui } = this;
    const isNone = SDKProxy.Ins.IsNoneSDK;
    const loggedIn = this.mAccLoingState === AccountState.loggedIn;
    visible(ui.btnAttention, isNone);
    visible(ui.btnKF, gGameCfg.platform === 26 && !gRemoteGameCfg.noShowQQGroup);
    visible(ui.btnGroup, false);
    visible(ui.btnDakor, false);
    visible(ui.kestro_g, gGameCfg.sdkType === 66005 || isNone);
    visible(ui.btnSwitchAcc, loggedIn && !page.zx_allsdk);
  }

  UpdateAgreeG(): void {
    const { ui } = this;
    const { sdkType, cfgExt } = gGameCfg;
    visible(ui.btnWarn, sdkType !== 639);
    visible(ui.health, sdkType !== 639);
    visible(ui.btnret, sdkType === 66003 || sdkType === 66002);
    visible(ui.btncancel, sdkType === 66003);
    visible(ui.btnCerLink, sdkType === 65001 || sdkType === 0);
    visible(ui.wxxcx, gPlatform.MidPlatform === 1);
    if (cfgExt.nameLogo) ui.logo.source = cfgExt.nameLogo;
    visible(ui.logo, !!cfgExt.nameLogo || !cfgExt.hideNameLogo);
    visible(ui.gCerti, !cfgExt.hideCetifi);
    if (cfgExt.cetifiDesc) ui.certiDesc.text = cfgExt.cetifiDesc;
    const background = `logo_${sdkType}_${queryText('channel') || '0'}_jpg`;
    if (resources.has(background)) ui.imgBg.source = background;

    const asks = !this.mInLoading && this.ChannelHasAgreeG();
    visible(ui.checkAgreeG, asks);
    if (!asks) return;
    visible(ui.g8qex2, this.IsAgree8qex2());
    visible(ui.btnAgreements[0], !this.IsAgree8qex2());
  }

  UpdateGameClub(delay?: number): void {
    GameClubButton.Ins.update(delay);
  }

  // ---- other buttons

  OnBtnNotice(): void {
    WndPublicNotice.Ins.CheckOpen();
  }

  private OnBtnAttention(): void {
    if (!SDKProxy.Ins.TakeAction(SDK_ACTION.ATTENTION).bDo) UIMgr.Ins.OpenWindow(WND_BASEID.WND_ATTENTION);
  }

  /** Opens the players' community. */
  OnBtnDiscord(): void {
    page.zx_allsdk?.ExtendAPI('Discord');
  }

  /** Opens the customer service. */
  OnBtnAiHelp(): void {
    page.zx_allsdk?.ExtendAPI('AiHelp');
  }

  // ---- every second

  OnTimer(): void {
    if (this.mInLoading) WndLoading.Ins.UpdateTips2();
    else this.UpdateState();
  }

  /** Shows testers what is loaded. */
  private UpdateState(): void {
    const { gTesters, flag, loginState } = this.ui;
    visible(gTesters, WhiteList.Ins.IsOn);
    const holds = (key: string) => {
      const { bDo, ret } = SDKProxy.Ins.GetData(key);
      return bDo && !!ret;
    };
    flag[1].visible = holds(SDK_PARAM.ZX_INITED);
    flag[2].visible = holds(SDK_PARAM.ZX_LOGINED);
    flag[3].visible = this.mSvrListState === RequestState.done;
    flag[4].visible = this.mJsState === RequestState.done;
    const state = page.zx_allsdk?.GetState() ?? '';
    loginState.text = this.svrListStatus ? `${state}-${this.svrListStatus}` : state;
  }
}

registerWindow('WndLogin', WndLogin, parts);
