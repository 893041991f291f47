import { log } from '#core/host/log';
import { onReset } from '#platform/reset';
import { clearTimeOut, setTimeOut } from '#platform/time/Ticker';
import type { OutBuffer } from '#wire/OutBuffer';
import { MsgMgr } from '../msg/MsgMgr';
import { gamePF } from './gamePF';
import type { IWSClient } from './IWSClient';
import { NativeWSClient } from './NativeWSClient';
import { WSClient } from './WSClient';
import { type FrameHandler, type LinkCallbacks, WsCallback } from './WsCallback';

/** The engine's native runtime; it has sockets of its own. */
const NATIVE_PLATFORM = 3;
/** An old socket gets this long to close before the new one opens. */
const SWAP_MS = 10;
/** Mixed into scrambled bytes. */
const SCRAMBLER = 0x6d2b;

interface Link extends LinkCallbacks {
  useHttps: boolean;
  svrIp: string;
  /** In place of `open` when the session goes on. */
  reopen?: () => void;
  fPreProcessMsg: FrameHandler;
}

/** The link to the game server: one socket, replaced with every connect. Frames travel plain. */
export class NetMgr {
  private static client?: IWSClient;
  private static link?: Link;
  private static swapTimer = 0;
  private static encryptKey?: number;
  private static fEncryptCallback?: (bytes: Uint8Array) => Uint8Array;

  /** Returns false when the address was refused at once. The callbacks are kept for reconnecting. */
  static ConnectToServer(
    useHttps: boolean,
    svrIp: string,
    open?: () => void,
    reopen?: () => void,
    close?: (code: number, reason: string) => void,
    error?: (text: string) => void,
    owner?: unknown,
  ): boolean {
    NetMgr.link = { useHttps, svrIp, open, reopen, close, error, owner, fPreProcessMsg: MsgMgr.PreProcessMsg };
    return NetMgr.swap(new WsCallback(MsgMgr.PreProcessMsg, NetMgr.link));
  }

  /** Connects again to the last address; with `reopen` the reopen callback hears of the open socket. */
  static ReconnectToServer(reopen: boolean): boolean {
    const link = NetMgr.link;
    if (!link) return false;
    if (NetMgr.client) log.Print('disconnet network');
    return NetMgr.swap(new WsCallback(link.fPreProcessMsg, { ...link, open: reopen ? link.reopen : link.open }));
  }

  /** False while the link is down: the bytes are dropped, nothing waits for a better time. */
  static SendMsgToServer(out: OutBuffer): boolean {
    if (!NetMgr.client?.isConnect()) return false;
    const bytes = out.buffer;
    NetMgr.client.send(NetMgr.fEncryptCallback?.(bytes) ?? bytes);
    return true;
  }

  static IsConnectToServer(): boolean {
    return !!NetMgr.client?.isConnect();
  }

  static Disconnect(force = false): void {
    clearTimeOut(NetMgr.swapTimer);
    if (!NetMgr.client) return;
    log.Print('disconnect server...');
    NetMgr.client.disconnect(force);
    NetMgr.client = undefined;
  }

  /** Told of the account when a session begins. It installs no scrambler: the server reads plain bytes. */
  static SetEncrypt(_key: number): void {}

  static ResetEncrypt(): void {
    NetMgr.encryptKey = undefined;
    NetMgr.fEncryptCallback = undefined;
  }

  static IsEncReady(): boolean {
    return !!NetMgr.fEncryptCallback;
  }

  /** Scrambles bytes with a key that grows by one a byte; without a key they stay as they are. */
  static DataEncrypt(bytes: Uint8Array): Uint8Array {
    return bytes.map((byte) => (NetMgr.encryptKey === undefined ? byte : byte ^ NetMgr.encryptKey++ ^ SCRAMBLER));
  }

  static forget(): void {
    NetMgr.client = undefined;
    NetMgr.link = undefined;
    NetMgr.ResetEncrypt();
  }

  private static swap(callback: WsCallback): boolean {
    clearTimeOut(NetMgr.swapTimer);
    if (!NetMgr.client) return NetMgr.open(callback);
    NetMgr.client.disconnect(true);
    NetMgr.client = undefined;
    NetMgr.swapTimer = setTimeOut(() => NetMgr.open(callback), NetMgr, SWAP_MS);
    return true;
  }

  private static open(callback: WsCallback): boolean {
    const { useHttps, svrIp } = NetMgr.link ?? { useHttps: false, svrIp: '' };
    NetMgr.ResetEncrypt();
    NetMgr.client = gamePF === NATIVE_PLATFORM ? new NativeWSClient() : new WSClient();
    return NetMgr.client.connect(useHttps, svrIp, callback);
  }
}

onReset(() => NetMgr.forget());
