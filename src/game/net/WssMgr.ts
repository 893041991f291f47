import { gGameCfg } from '#core/host/GameCfg';
import { log } from '#core/host/log';
import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { ZXDecorateMgr } from '#game/model/ZXDecorateMgr';
import { KFBattleMgr } from '#game/ui/pvp/crossArena/KFBattleMgr';
import { ZXAccMgr } from '#loader/account/ZXAccMgr';
import { md5 } from '#loader/login/md5';
import { SDKProxy } from '#loader/sdk/SDKProxy';
import { clearTimeOut, setTimeOut } from '#platform/time/Ticker';
import { Attr } from '#wire/Attr';
import { Evt } from '#wire/Evt';
import { unicodeToUtf8 } from '#wire/utf8';
import { PomeloClient } from './PomeloClient';

/** If a request has no answer after this time, the link is lost. */
const REPLY_LIMIT_MS = 5000;
/** The pause before a broken connection is opened again. */
const RETRY_MS = 10_000;

/** The states of the connection to the chat server. */
export enum ChatStatus {
  connectingGate = 0,
  gateFailed = 1,
  gateClosed = 2,
  askingGate = 3,
  entering = 4,
  failed = 6,
  closed = 7,
  entered = 8,
}

interface GateReply {
  code?: number;
  host?: string;
  port?: string | number;
}

/** The connection to the chat server. A gate returns the address of a connector, and the connector lets the player enter. */
export class WssMgr {
  static get Ins(): WssMgr {
    return singleton(this);
  }

  /** Undefined before the first connection. */
  status?: ChatStatus;
  private socket?: PomeloClient;
  private socketGate?: PomeloClient;
  private serHost = '';
  private serPort: string | number = '';
  /** Replaces the connector that the gate returns. */
  private tempSerHost = '';
  /** The timer that runs while a request has no answer; 0 for none. */
  private replyWatch = 0;
  /** Whether the chat was asked for since the last `Disconnect`. Then a connection that fails or breaks is opened again by itself. */
  private isWanted = false;
  private retryTimer = 0;

  constructor() {
    Observer.addEventListener(Evt.chatLinkLost, this.Connet, this);
  }

  Connet(): void {
    if (this.status === ChatStatus.connectingGate) return;
    this.isWanted = true;
    clearTimeOut(this.retryTimer);
    if (!this.socket) {
      this.socket = new PomeloClient();
      this.socketGate = new PomeloClient();
    }
    this.SetStatus(ChatStatus.connectingGate);
    const { chatHost: gateHost, chatPort: gatePort } = gGameCfg.deploy;
    this.start(
      this.socketGate,
      gateHost,
      gatePort,
      () => this.GateSuccCB(),
      () => this.GateErrorCB(),
      () => this.GateCloseCB(),
    );
  }

  Disconnect(): void {
    this.isWanted = false;
    clearTimeOut(this.retryTimer);
    this.drop();
  }

  private drop(): void {
    this.SetIsClose(false);
    if (!this.socket) return;
    this.forgetConnector();
    // `disconnect` calls no callback. If the status stayed at connecting or entered, nobody would connect again.
    this.GateCloseCB();
    if (this.CheckConnectSer()) this.CloseCB();
    this.socketGate?.disconnect();
    this.socket.disconnect();
    this.socket = this.socketGate = undefined;
  }

  ReloginClearData(): void {
    this.Disconnect();
  }

  Reconnect(): void {
    this.Disconnect();
    this.Connet();
  }

  /** Whether chat routes may be used. */
  CheckConnectSer(): boolean {
    return this.status === ChatStatus.entered;
  }

  GetSocket(): PomeloClient | undefined {
    return this.socket;
  }

  /** One timer is enough for all requests: the first one starts it, and any answer stops it. */
  SetIsClose(waiting: boolean): void {
    if (waiting) this.replyWatch ||= setTimeOut(this.onNoReply, this, REPLY_LIMIT_MS);
    else {
      clearTimeOut(this.replyWatch);
      this.replyWatch = 0;
    }
  }

  GetIsClose(): boolean {
    return this.replyWatch !== 0;
  }

  private onNoReply(): void {
    this.replyWatch = 0;
    Observer.dispatchEvent(Evt.chatLinkLost);
  }

  GetHost(): string {
    return SDKProxy.Ins.UseSDKLogin ? '' : this.tempSerHost;
  }

  SetHost(host: string): void {
    this.tempSerHost = host;
    this.Disconnect();
    Observer.dispatchEvent(Evt.relogin);
  }

  CheckWss(): boolean {
    return gGameCfg.deploy.chatSecure;
  }

  CheckLog(): boolean {
    return false;
  }

  SetStatus(status: ChatStatus): void {
    this.status = status;
    if (status === ChatStatus.entered) Observer.dispatchEvent(Evt.chatEntered);
  }

  private connectLater(): void {
    clearTimeOut(this.retryTimer);
    if (this.isWanted) this.retryTimer = setTimeOut(this.Connet, this, RETRY_MS);
  }

  // ---- the gate

  private GateSuccCB(): void {
    this.SetStatus(ChatStatus.askingGate);
    this.socketGate?.request('gate.gateHandler.queryEntry', { uid: ZXAccMgr.Ins.UID }, (reply: GateReply) => {
      this.socketGate?.disconnect();
      log.Print('chat gate', reply);
      if (reply?.code !== 200) return this.SetStatus(ChatStatus.failed);
      this.serHost = this.GetHost() || (reply.host ?? '');
      this.serPort = reply.port ?? '';
      this.SetStatus(ChatStatus.entering);
      this.start(
        this.socket,
        this.serHost,
        this.serPort,
        () => this.ConnectSuccCB(),
        (why) => this.ErrorCB(why),
        () => this.CloseCB(),
      );
    });
  }

  private get isAtGate(): boolean {
    return this.status === ChatStatus.connectingGate || this.status === ChatStatus.askingGate;
  }

  private GateErrorCB(): void {
    if (!this.isAtGate) return;
    this.SetStatus(ChatStatus.gateFailed);
    this.connectLater();
  }

  private GateCloseCB(): void {
    if (!this.isAtGate) return;
    this.SetStatus(ChatStatus.gateClosed);
    this.connectLater();
  }

  // ---- the connector

  private ConnectSuccCB(): void {
    this.SetStatus(ChatStatus.entering);
    this.socket?.request('connector.entryHandler.entry', entryRecord(), (reply: { code?: number }) => {
      log.Print('chat entry', reply);
      if (reply?.code === 200) return this.SuccCB();
      // To ask again would bring the same answer.
      this.isWanted = false;
      this.ErrorCB(reply);
    });
  }

  private SuccCB(): void {
    this.SetStatus(ChatStatus.entered);
  }

  /** The socket of a connection that is being replaced stays open until the gate has answered, and may still end meanwhile. */
  private get isAtConnector(): boolean {
    return this.status === ChatStatus.entering || this.status === ChatStatus.entered;
  }

  private ErrorCB(why: unknown): void {
    log.Debug('chat error', why);
    if (!this.isAtConnector) return;
    this.SetStatus(ChatStatus.failed);
    this.drop();
    this.connectLater();
  }

  private CloseCB(): void {
    if (!this.isAtConnector) return;
    this.SetStatus(ChatStatus.closed);
    this.forgetConnector();
    this.connectLater();
  }

  private forgetConnector(): void {
    this.serHost = this.serPort = '';
  }

  private start(
    client: PomeloClient | undefined,
    host: string,
    port: string | number,
    done: () => void,
    failed: (why: unknown) => void,
    closed: () => void,
  ): void {
    try {
      client?.init({ host, port, log: this.CheckLog() }, this.CheckWss(), done, failed, closed);
    } catch (error) {
      failed(error);
    }
  }
}

/** The player's data for players of other servers. */
function entryRecord(): object {
  const attr = ZXComAttrMgr.Ins;
  const decorations = ZXDecorateMgr.Ins;
  const account = ZXAccMgr.Ins;
  const uid = Number(account.UID);
  const gs = account.SELSVRID;
  const group = KFBattleMgr.Ins.pkgroup2;
  const vip = attr.Query(Attr.vipLevel, 0);
  return {
    uid,
    name: unicodeToUtf8(attr.Query(Attr.roleName, '')),
    vip,
    gs,
    group,
    lookface: attr.Query(Attr.lookFace, 0),
    userid: String(attr.Query(Attr.roleId, 0)),
    token: account.TOKEN,
    sign: md5(`${uid}${group}${gs}${vip}`),
    lookfaceframe: decorations.GetUsingDecorate(),
    nameframe: decorations.GetUsingNameDecorate(),
    chatbuble: decorations.GetUsingChatBubble(),
    growthvip: attr.Query(Attr.growthVipLevel, 0),
    lev: attr.Query(Attr.teamLevel, 0),
  };
}
