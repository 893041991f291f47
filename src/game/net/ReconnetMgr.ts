import { type IUpdate, RhythmMgr } from '#core/base/RhythmMgr';
import { strGet } from '#core/base/strings';
import { errorTip_strGet } from '#core/base/tips';
import { log } from '#core/host/log';
import { Observer } from '#core/host/Observer';
import { page, queryText } from '#core/host/page';
import { singleton } from '#core/host/singleton';
import { gGameAdp } from '#core/host/ZXGameAdp';
import { ConfirmInfo } from '#core/window/ConfirmInfo';
import { BtlTypeMgr } from '#game/battle/flow/BtlTypeMgr';
import { Guide2Manager } from '#game/guide/Guide2Manager';
import { getWnd } from '#game/ui/getWnd';
import { tellPlayer } from '#loader/login/tellPlayer';
import { SDKProxy } from '#loader/sdk/SDKProxy';
import { GetTime } from '#platform/time/clock';
import { clearTimeOut, setTimeOut } from '#platform/time/Ticker';
import { Evt } from '#wire/Evt';
import { Message } from '../msg/Message';
import { MsgCountSend } from '../msg/MsgCountSend';
import { Msgdbthread } from '../msg/Msgdbthread';
import { MsgReconnect } from '../msg/MsgReconnect';
import { RequestGuard } from '../msg/RequestGuard';
import { NetMgr } from './NetMgr';
import { StandingDialog } from './StandingDialog';

const NOT_RESTORED = 16;
const LOGGED_IN_ELSEWHERE = 13;
const DISCONNECTED = 104;
const TRY_ONCE_MORE = 17;

/** If a ping or a reconnect has no answer after this time, the link is lost. */
const SILENCE_MS = 8000;
const CHECK_EVERY_MS = 500;
const ERROR_CHECK_MS = 1000;
const MOST_PROMPTS = 5;

/** A web portal that keeps the login in its own page. */
const CH_8812 = '8812';

/**
 * Watches the link and leads the player through reconnecting. Each request is followed by a ping, which the server returns. During the game
 * a ping without an answer is the only sign of a lost link, because a socket may stay open long after that.
 */
export class ReconnetMgr implements IUpdate {
  static get Ins(): ReconnetMgr {
    return singleton(this);
  }

  /** `logTimer` is only the time of the last check of the pings. */
  static readonly keptAtRelogin = ['logTimer'];

  /** Whether the link is up and the session logged in. */
  IsConnectOK = false;
  /** Whether pings are sent and checked. */
  private bLsn = false;
  private canShowTip = false;
  private s_id = 1;
  /** The pings without an answer, with the times at which they were sent, the oldest first. */
  private readonly dicData = new Map<number, number>();
  /** The requests before these pings. Builds without a channel log them. */
  private readonly dicDebugData = new Map<number, Message>();
  private logTimer = 0;
  private netErrTimerID = 0;
  /** The timer that runs while a reconnect has no answer. */
  private answerTimerID = 0;
  /** The number of prompts since the link was lost. */
  private ReconnectTime = 0;
  private IsShowNorTips = false;
  /** Whether the server may still be sending what was missed. It does so before it returns the first ping after a reconnection. */
  private isCatchingUp = false;
  /** While the link is down, this keeps a dialog open with which the player can go on. */
  private readonly dialog = new StandingDialog();

  Init(): boolean {
    Message.cbMsgSendSuc = ReconnetMgr.SendCBFunc;
    RhythmMgr.Ins.Register(this);
    Observer.addEventListener(Evt.serverClosedSession, this.OnSvrClose, this);
    return true;
  }

  static SendCBFunc(message: Message): void {
    ReconnetMgr.Ins.SendPing(message);
  }

  SendPing(message?: Message): void {
    if (!this.IsConnectOK) return;
    if (this.bLsn) Msgdbthread.CreatePing(this.s_id).send(false);
    RequestGuard.OnPing(this.s_id);
    this.dicData.set(this.s_id, GetTime());
    if (message && SDKProxy.Ins.IsNoneSDK) this.dicDebugData.set(this.s_id, message);
    this.s_id++;
  }

  RecPing(id: number): void {
    RequestGuard.OnEcho(id);
    if (this.isCatchingUp) {
      this.isCatchingUp = false;
      Observer.dispatchEvent(Evt.missedMessagesArrived);
    }
    this.dicData.delete(id);
    this.dicDebugData.delete(id);
    if (this.dicData.size) return;
    // The link has caught up, so the next late answer is not one more of the same outage.
    this.ReconnectTime = 0;
    if (this.IsShowNorTips) this.closePrompt();
  }

  OnUpdate(elapsed: number): void {
    if (!this.IsConnectOK || !this.bLsn) return;
    this.logTimer += elapsed;
    if (this.logTimer < CHECK_EVERY_MS) return;
    this.logTimer = 0;
    const [oldest] = this.dicData;
    if (!oldest || GetTime() - oldest[1] < SILENCE_MS) return;
    const request = this.dicDebugData.get(oldest[0]);
    if (this.OpenReconnectCheck() && request) log.PrintError(`not recved: ${request.MsgType}-${request.Action}`);
  }

  // ---- events of the link and the server

  OnLoginSuc(): void {
    this.ResetData();
    this.SetConnectOK(true);
  }

  /** Asks for a ping, which tells that everything missed has arrived. */
  OnReconnectSuc(): void {
    this.OnLoginSuc();
    this.isCatchingUp = true;
    this.SendPing();
  }

  /** Called when the session cannot be resumed. Leads back to the login. */
  OnReconnectErr(): void {
    log.Print('OnReconnectErr from server');
    gGameAdp.GetLogicAdp().ReOpenLoginWnd();
  }

  /** Called on an error of the socket. If the link counts as up, the pings decide. Otherwise the client waits a second before it reacts. */
  OnConnectError(): void {
    if (this.IsConnectOK || this.netErrTimerID) return;
    this.netErrTimerID = setTimeOut(this.OpenReconnectCheck, this, ERROR_CHECK_MS);
  }

  OnSvrClose(): void {
    this.bLsn = false;
    // A late ping or the time limit of a reconnect must not close this prompt.
    this.IsShowNorTips = false;
    this.cancelChecks();
    this.prompt(strGet(NOT_RESTORED), this.OnReconnectErr);
  }

  /** Called when the account has logged in elsewhere. */
  ShowLoginAgain(): void {
    this.ClearCache();
    this.canShowTip = false;
    this.tell(strGet(LOGGED_IN_ELSEWHERE), () => {
      if (queryText('channel') === CH_8812) pageSdk()?.logout?.();
      this.OnReconnectErr();
    });
  }

  // ---- reconnecting

  /** Returns whether it opened a dialog. */
  OpenReconnectCheck(): boolean {
    this.cancelChecks();
    if (!this.canShowTip) return false;
    if (!this.bLsn) {
      errorTip_strGet(DISCONNECTED);
      gGameAdp.GetLogicAdp().ReOpenLoginWnd();
      return false;
    }
    if (this.IsShowNorTips) return false;
    if (this.ReconnectTime > MOST_PROMPTS && (!this.IsConnectOK || NetMgr.IsConnectToServer())) {
      this.tell(strGet(NOT_RESTORED), () => this.OnReconnectErr());
      return true;
    }
    this.ReconnectTime++;
    this.IsShowNorTips = true;
    page.zx_allsdk?.ExtendAPI('EnReport', { type: 'g_loading_7' });
    this.prompt(strGet(TRY_ONCE_MORE + (this.ReconnectTime % 2)), this.OnPreReconnect);
    return true;
  }

  /** Opens the socket again. When it is open, `Reconnect` follows. */
  OnPreReconnect(): void {
    this.IsConnectOK = false;
    this.bLsn = true;
    this.IsShowNorTips = false;
    this.dialog.release();
    this.cancelChecks();
    // No pings are sent during a reconnect, so the player would wait for ever if the link were lost without an error.
    this.answerTimerID = setTimeOut(this.OpenReconnectCheck, this, SILENCE_MS);
    BtlTypeMgr.Ins.OnConnectClose();
    Observer.dispatchEvent(Evt.reconnecting);
    NetMgr.ReconnectToServer(true);
  }

  /** Resumes the session on the new socket. */
  Reconnect(): void {
    if (!MsgReconnect.strSession) return;
    this.logTimer = 0;
    MsgCountSend.Reset();
    MsgReconnect.CreateReconnectReq().send(false);
  }

  // ---- state

  SetConnectOK(ok: boolean): void {
    this.IsConnectOK = ok;
    this.bLsn = ok;
  }

  ResetData(): void {
    this.SetConnectOK(false);
    this.canShowTip = true;
    this.ReconnectTime = 0;
    this.isCatchingUp = false;
    this.s_id = 1;
    this.dicData.clear();
    this.dicDebugData.clear();
    this.logTimer = 0;
    this.closePrompt();
    this.cancelChecks();
  }

  ClearCache(): void {
    this.ResetData();
  }

  private prompt(text: string, then: () => void): void {
    const open = (pressed: () => void) =>
      getWnd('WndReconnectConfirm').Open(new ConfirmInfo().SetBtnNum(1).SetContent(text).SetCbFunc(pressed));
    this.dialog.keep(open, () => then.call(this));
  }

  /** A guide would cover this dialog; the prompt lies above it. */
  private tell(text: string, then: () => void): void {
    Guide2Manager.Ins.SkipGuide();
    this.dialog.keep((pressed) => tellPlayer(text, pressed), then);
  }

  private closePrompt(): void {
    this.dialog.release();
    this.IsShowNorTips = false;
    getWnd('WndReconnectConfirm').SimpleClose();
  }

  private cancelChecks(): void {
    clearTimeOut(this.netErrTimerID);
    clearTimeOut(this.answerTimerID);
    this.netErrTimerID = this.answerTimerID = 0;
  }
}

const pageSdk = () => (globalThis as { VORN_SDK?: { logout?(): void } }).VORN_SDK;
