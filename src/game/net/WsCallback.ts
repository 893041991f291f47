import { log } from '#core/host/log';
import { onReset } from '#platform/reset';
import { InBuffer } from '#wire/InBuffer';

/** Gets each received frame, including its header, and its length in bytes. */
export type FrameHandler = (buf: InBuffer, length: number) => void;

export interface LinkCallbacks {
  open?: () => void;
  close?: (code: number, reason: string) => void;
  error?: (text: string) => void;
  /** The `this` of the callbacks. */
  owner?: unknown;
}

/** Used if a platform gives no reason. */
export const SOCKET_FAILED = 'native socket failed';

/**
 * Passes the events of a socket to the callbacks of the link, and its frames to the dispatcher. As there is only one link to the game
 * server, the callbacks of the last connection get the events of every socket.
 */
export class WsCallback {
  private static fPreProcessMsg?: FrameHandler;
  private static callbacks: LinkCallbacks = {};

  constructor(dispatcher: FrameHandler, callbacks: LinkCallbacks) {
    WsCallback.fPreProcessMsg = dispatcher;
    WsCallback.callbacks = callbacks;
  }

  static forget(): void {
    WsCallback.fPreProcessMsg = undefined;
    WsCallback.callbacks = {};
  }

  onWsOpen(): void {
    const { open, owner } = WsCallback.callbacks;
    open?.call(owner);
  }

  onWsClose(event?: { code: number; reason: string }): void {
    const { close, owner } = WsCallback.callbacks;
    close?.call(owner, event?.code ?? 0, event?.reason ?? SOCKET_FAILED);
  }

  onWsError(event?: { message: string }): void {
    const { error, owner } = WsCallback.callbacks;
    error?.call(owner, event?.message ?? SOCKET_FAILED);
  }

  /** If a frame cannot be handled it is lost, but the link stays open. */
  processMsg(bytes: Uint8Array, length: number): void {
    try {
      WsCallback.fPreProcessMsg?.(new InBuffer(bytes), length);
    } catch (error) {
      log.PrintError(error);
    }
  }
}

onReset(() => WsCallback.forget());
