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

/** The engine's native runtime, which has its own sockets. */
const NATIVE_PLATFORM = 3;
/** Milliseconds that an old socket gets to close before the new one opens. */
const SWAP_MS = 10;
/** A part of the key with which bytes are scrambled. */
const SCRAMBLER = 0x6d2b;

interface Link extends LinkCallbacks {
  useHttps: boolean;
  svrIp: string;
  /** Called instead of `open` when the session is resumed. */
  reopen?: () => void;
  fPreProcessMsg: FrameHandler;
}

/** The link to the game server. It has one socket, which each new connection replaces. Frames are sent without encryption. */
export class NetMgr {
  private static client?: IWSClient;
  private static link?: Link;
  private static swapTimer = 0;
  private static encryptKey?: number;
  private static fEncryptCallback?: (bytes: Uint8Array) => Uint8Array;

  /** Returns false if the address was refused at once. The callbacks are kept for later connections. */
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

  /** Connects again to the last address. With `reopen`, that callback is called instead of `open`. */
  static ReconnectToServer(reopen: boolean): boolean {
    const link = NetMgr.link;
    if (!link) return false;
    if (NetMgr.client) log.Print('disconnet network');
    return NetMgr.swap(new WsCallback(link.fPreProcessMsg, { ...link, open: reopen ? link.reopen : link.open }));
  }

  /** Returns false if the link is down. Then the bytes are dropped, and not sent later. */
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

  /** Called with the account's id when a session begins. It does nothing, because the server reads plain bytes. */
  static SetEncrypt(_key: number): void {}

  static ResetEncrypt(): void {
    NetMgr.encryptKey = undefined;
    NetMgr.fEncryptCallback = undefined;
  }

  static IsEncReady(): boolean {
    return !!NetMgr.fEncryptCallback;
  }

  /** Scrambles bytes with a key that increases by one for each byte. Without a key they do not change. */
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
