import { strGet } from '#core/base/strings';
import { errorTip_str, errorTip_strFormat, errorTip_strGet } from '#core/base/tips';
import { gGameCfg } from '#core/host/GameCfg';
import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { gGameAdp } from '#core/host/ZXGameAdp';
import { fillList } from '#core/ui/lists';
import { rows } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { askThen } from '#core/window/askThen';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { s_config } from '#game/data/tables/s_config';
import { s_sgmap } from '#game/data/tables/s_sgmap';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { ShareFlag } from '#game/flag/social/ShareFlag';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { MsgVD } from '#game/msg/MsgVD';
import { RequestGuard } from '#game/msg/RequestGuard';
import { SDK_ACTION } from '#game/net/SDK_ACTION';
import { registerActs } from '#game/ui/activity/frame/registry';
import { WND } from '#game/ui/windows';
import { ZXAccMgr } from '#loader/account/ZXAccMgr';
import { SDKProxy } from '#loader/sdk/SDKProxy';
import { GetTime } from '#platform/time/clock';
import { SECOND_MS } from '#platform/time/durations';
import { setTimeOut } from '#platform/time/Ticker';
import { Button } from '#platform/ui/controls/Button';
import { UIComponent } from '#platform/ui/UIComponent';
import { Attr } from '#wire/Attr';
import { Evt } from '#wire/Evt';
import { LocalAct } from '#wire/LocalAct';
import { MapType } from '#wire/MapType';
import { claimedLast } from './dailyShares';
import { SHARE_PAGE } from './layers';
import { SharePage } from './pages/SharePage';
import { WndInviteFriendTbl } from './rows/WndInviteFriendTbl';
import { codeOf, ownRoleId, type Reply } from './service/inviteService';
import { ShareMainRole } from './service/ShareMainRole';
import { SHARE_REWARDS, ShareTask } from './shareRules';
import { WndInviteCode } from './WndInviteCode';
import { ZXShareMgr } from './ZXShareMgr';

const BACK_TOO_SOON = 20010010;
const USE_THIS_ROLE = 20010013;
const MAPS_TO_PASS = 20010301;
/** This number plus the service's code is the id of the text. */
const SERVICE_ERRORS = 20010200;
const NO_INVITING_ROLE = 3;

/** Channels that report by themselves whether the player has shared, and one where he leaves the page to share. */
const REPORTING_CHANNELS = [140, 271, 157];
const LEAVING_CHANNEL = 473;

const parts = { DataList: rows(WndInviteFriendTbl), btnInvite: Button, shareFlag: UIComponent };

/** Shares the game when the player taps an invite button anywhere. This is also the page with the rewards for sharing. */
export class WndAct_InviteFriend_Share extends SharePage<typeof parts> {
  static get Ins(): WndAct_InviteFriend_Share {
    return singleton(this);
  }

  /** The player is asked only once whether he wants to invite with this role. */
  static readonly keptAtRelogin = ['mSetMianRoleFlag'];

  private mSetMianRoleFlag = false;
  /** The running share. It counts if the player stays away for `seconds`. */
  private awaited?: { readonly mLastShareTm: number; readonly seconds: number; readonly tipId: number };
  /** Whether the invite service has been asked for the inviting role and has not replied yet. */
  private isAsking = false;
  private readonly registering = new RequestGuard(Evt.inviterAnswered);

  // ---- the share

  /** The first two parameters have no effect. */
  OnBtnInvite(_delay = 0, _resume = 0, noShareImg = false): void {
    if (this.isAsking || !this.CheckOpen()) return;
    this.isAsking = true;
    ZXShareMgr.Ins.ReqInviterInfo2((reply) => {
      this.isAsking = false;
      this.CheckIsMainRole(true, noShareImg, reply);
    });
  }

  CheckOpen(showTip = true): boolean {
    const progress = ZXComAttrMgr.Ins.Query(Attr.highestMap, 0) || s_sgmap.Ins.GetBeginMapId(MapType.mainLine);
    const needed = s_config.Ins.QueryVal('INVITE_ROLE_MAP');
    if (needed > progress && showTip) errorTip_strFormat(MAPS_TO_PASS, needed - progress + 1);
    return needed <= progress;
  }

  /** An account invites with one of its roles. If it has none yet, or if the player wants it, this role becomes that one. */
  CheckIsMainRole(doShare: boolean, noShareImg: boolean, reply?: Reply): void {
    const code = codeOf(reply);
    if (!reply || code < 0) return;
    const share = () => doShare && this.DoShare(0, ZX_GLOBAL.WX_SHARE_RESUME_TIME, noShareImg);
    const register = () => this.registering.send(MsgVD.CreateSetInviterInfoReq(), share);
    if (code === NO_INVITING_ROLE) register();
    else if (code > 0) errorTip_str(this.InviteErroCodeToStr(code));
    else if (!doShare) return;
    else if (new ShareMainRole().SetData(reply).userid === ownRoleId() || this.mSetMianRoleFlag) share();
    else {
      this.mSetMianRoleFlag = true;
      askThen(strGet(USE_THIS_ROLE), register);
    }
  }

  DoShare(delay: number, resume: number, noShareImg = false): void {
    this.awaited = undefined;
    this.TimeOutShareSuc(delay, true, resume, noShareImg);
  }

  /** `delay` is in milliseconds. `resume` is in seconds if the player leaves the game to share, otherwise in milliseconds. */
  TimeOutShareSuc(delay: number, doShare = true, resume = 0, noShareImg = false): void {
    if (gGameCfg.noShareInvite) {
      WndInviteCode.Ins.Open();
      return;
    }
    const { IsNoneSDK } = SDKProxy.Ins;
    const payload = { uid: ownRoleId(), serid: ZXAccMgr.Ins.SELSVRID, desc: '', noShareImg };
    const result = doShare && ZXShareMgr.Ins.IsOpen() ? SDKProxy.Ins.TakeAction(SDK_ACTION.SHARE, payload) : undefined;
    if (this.IsSDKCallBackSuc() || (result?.ret && !IsNoneSDK)) return;
    if (resume <= 0) creditAfter(delay);
    else if (IsNoneSDK) creditAfter(0);
    else if (gGameCfg.IsMiniGame || gGameCfg.sdkType === LEAVING_CHANNEL) this.SetResumeLis(GetTime(), resume);
    else creditAfter(resume);
  }

  /** The share counts if the player returns `seconds` after `start` or later. `start`: 0 for now. */
  SetResumeLis(start: number, seconds: number, tipId = BACK_TOO_SOON): void {
    this.awaited = { mLastShareTm: start || GetTime(), seconds, tipId };
    Observer.addEventListener(Evt.pageShown, this.OnResume, this);
  }

  IsSDKCallBackSuc(): boolean {
    return REPORTING_CHANNELS.includes(gGameCfg.sdkType);
  }

  InviteErroCodeToStr(code: number): string {
    return strGet(SERVICE_ERRORS + code);
  }

  ReloginClearData(): void {
    this.awaited = undefined;
    this.isAsking = false;
  }

  private OnResume(): void {
    const { awaited } = this;
    this.awaited = undefined;
    Observer.removeEventListener(Evt.pageShown, this.OnResume, this);
    if (!awaited) return;
    if (GetTime() - awaited.mLastShareTm >= awaited.seconds * SECOND_MS) creditAfter(0);
    else errorTip_strGet(awaited.tipId);
  }

  // ---- the page

  Open(): void {
    UIMgr.Ins.OpenWindow(WND.WndAct_InviteFriend_Share);
  }

  override OnCreateWindow(): void {
    super.OnCreateWindow();
    this.tap(this.ui.btnInvite, () => this.OnBtnInvite());
  }

  override OnInit(): void {
    super.OnInit();
    for (const event of [Evt.activityChanged, Evt.activityLineClaimed]) this.AddObserver(event, this.OnUpdateUI);
  }

  override AskServer(): void {
    // The dots of the other tabs know only lists that have come.
    for (const task of [ShareTask.level, ShareTask.power]) ZXShareMgr.Ins.ReqTaskList(task, false);
  }

  override OnUpdateUI(): void {
    fillList(this.ui.DataList, claimedLast(SHARE_REWARDS));
  }

  protected override OnFlag(): void {
    super.OnFlag();
    visible(this.ui.shareFlag, ShareFlag.Ins.flagCache);
  }
}

function creditAfter(ms: number): void {
  const credit = () => gGameAdp.GetSDKAdp().onShareCB(0, true);
  if (ms) setTimeOut(credit, undefined, ms);
  else credit();
}

registerWindow('WndAct_InviteFriend_Share', WndAct_InviteFriend_Share, parts, SHARE_PAGE);
registerActs(LocalAct.share, { ownWindow: () => WndAct_InviteFriend_Share.Ins.Open(), entrance: { shown: () => ZXShareMgr.Ins.IsOpen() } });
