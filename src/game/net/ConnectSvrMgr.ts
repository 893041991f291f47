import { strGet } from '#core/base/strings';
import { errorTip_str, errorTip_strFormat } from '#core/base/tips';
import { gGameCfg } from '#core/host/GameCfg';
import { log } from '#core/host/log';
import { page } from '#core/host/page';
import { singleton } from '#core/host/singleton';
import { gGameAdp } from '#core/host/ZXGameAdp';
import { UIMgr } from '#core/window/UIMgr';
import { WND_BASEID } from '#core/window/WND_BASEID';
import { BtlTypeMgr } from '#game/battle/flow/BtlTypeMgr';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { KFBattleMgr } from '#game/ui/pvp/crossArena/KFBattleMgr';
import type { s_serverIp } from '#loader/account/s_serverIp';
import { ZXAccMgr } from '#loader/account/ZXAccMgr';
import { E_QufuEvt } from '#loader/login/E_QufuEvt';
import { tellPlayer } from '#loader/login/tellPlayer';
import { WndLogin } from '#loader/login/WndLogin';
import { AsyncDataProxy } from '#loader/net/AsyncDataProxy';
import { MsgCountSend } from '../msg/MsgCountSend';
import { MsgLogin } from '../msg/MsgLogin';
import { NetMgr } from './NetMgr';
import { ReconnetMgr } from './ReconnetMgr';
import { Refusal } from './Refusal';

const DISCONNECTED = 104;
const DISCONNECTED_BECAUSE = 22;

/** The login window itself shows these refusals. */
const TRY_LATER: readonly number[] = [Refusal.full, Refusal.busy, Refusal.notOpen];
/** The reason that the server gives if the client should connect again at once. */
const INTERRUPTED = 'interrupted';

/** Manages the link to the game server: connects to the chosen server, logs in, and decides what to do when the socket closes. */
export class ConnectSvrMgr {
  static get Ins(): ConnectSvrMgr {
    return singleton(this);
  }

  /**
   * Returns false only if no server is chosen. If the socket refuses the address, the time limit of the loading window ends the attempt.
   */
  ConnectSvr(): boolean {
    MsgCountSend.Reset();
    const server = ZXAccMgr.Ins.GetSelSvr();
    if (!server) return false;
    page.PrintPT('game_enter_login_req');
    NetMgr.ConnectToServer(
      server.sk_isWss,
      server.sk_ip,
      this.OnSocketConnectSucc,
      this.OnSocketReConnectSucc,
      this.OnSocketConnectClose,
      this.OnSocketConnectError,
      this,
    );
    this.askBattleServer(server);
    return true;
  }

  Disconnect(): void {
    this.OnSocketConnectClose(0, 'disconnect');
    NetMgr.Disconnect(true);
  }

  OnSocketConnectSucc(): void {
    page.PrintPT('game_enter_server_resp_ok');
    ZXComAttrMgr.Ins.ReLoadingClearData();
    MsgLogin.create(Number.parseInt(ZXAccMgr.Ins.UID, 10), ZXAccMgr.Ins.TOKEN).send(false);
  }

  OnSocketReConnectSucc(): void {
    ReconnetMgr.Ins.Reconnect();
    this.endWait();
    log.Print('reconnect succ');
  }

  OnSocketConnectClose(code: number, reason: string): void {
    log.Print(`network: ${reason} code: ${code}`);
    if (WndLogin.Ins.IsInLoading()) tellPlayer(strGet(DISCONNECTED), () => gGameAdp.GetLogicAdp().ReOpenLoginWnd());
    else if (UIMgr.Ins.IsWndVisible(WND_BASEID.WND_LOGIN)) errorTip_strFormat(DISCONNECTED_BECAUSE, code);
    else if (reason === INTERRUPTED) ReconnetMgr.Ins.OnPreReconnect();
    else ReconnetMgr.Ins.OnConnectError();
    this.endWait();
    BtlTypeMgr.Ins.OnConnectClose();
  }

  OnSocketConnectError(_text: string): void {
    ReconnetMgr.Ins.OnConnectError();
    this.endWait();
    BtlTypeMgr.Ins.OnConnectClose();
  }

  /** Called when the server has refused the login. `text` is its reason if there is no code for that. */
  OnConnectSvrFaild(code: number, text?: string): void {
    this.endWait();
    if (code === Refusal.loggedInElsewhere) {
      ReconnetMgr.Ins.ShowLoginAgain();
      return;
    }
    NetMgr.Disconnect();
    if (TRY_LATER.includes(code)) WndLogin.Ins.OnEvt(E_QufuEvt.connect, false, code);
    else if (code === Refusal.other) errorTip_str(text ?? `UNExpect error: ${code}`);
    else tellPlayer(strGet(code + 75));
  }

  /** Tells the loading window that the connection has failed. */
  private endWait(): void {
    WndLogin.Ins.OnEvt(E_QufuEvt.connect, false);
  }

  /** Requests the address for cross-server battles, which depends on the server's group. */
  private askBattleServer(server: s_serverIp): void {
    AsyncDataProxy.Ins.SafeReq({
      act: 'get_battle_server',
      srcInfo: { appid: gGameCfg.productId, pkgroup2: server.sk_pkgroup },
      bGet: true,
      cbFunc: (answer) => {
        // The player may have chosen another server since.
        if (ZXAccMgr.Ins.GetSelSvr() !== server) return;
        const { host, host_ssl } = (answer ?? {}) as { host?: unknown; host_ssl?: unknown };
        if (gGameCfg.useHttps && isHost(host_ssl)) KFBattleMgr.Ins.setIpurl(`https://${host_ssl}`);
        else if (isHost(host)) KFBattleMgr.Ins.setIpurl(`http://${host}`);
      },
    });
  }
}

/** Whether a value is a host name with or without a port. Nothing else may be part of a request's address. */
const isHost = (value: unknown): value is string => typeof value === 'string' && /^[a-z\d]([a-z\d.-]*[a-z\d])?(:\d{1,5})?$/i.test(value);
