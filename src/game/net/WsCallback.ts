import { log } from '#core/host/log';
import { onReset } from '#platform/reset';
import { InBuffer } from '#wire/InBuffer';

/** Gets each received frame whole, header included, and its length in bytes. */
export type FrameHandler = (buf: InBuffer, length: number) => void;

export interface LinkCallbacks {
  open?: () => void;
  close?: (code: number, reason: string) => void;
  error?: (text: string) => void;
  /** What the callbacks are called on. */
  owner?: unknown;
}

/** Stands in for the reason where a platform tells none. */
export const SOCKET_FAILED = 'native socket failed';

/**
 * Turns the events of a socket into calls of the link's owner, and hands its frames to the dispatcher.
 * There is one game server link: the owner of the latest connect hears the events of every socket.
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

  /** A frame whose handling fails is lost; the link goes on. */
  processMsg(bytes: Uint8Array, length: number): void {
    try {
      WsCallback.fPreProcessMsg?.(new InBuffer(bytes), length);
    } catch (error) {
      log.PrintError(error);
    }
  }
}

onReset(() => WsCallback.forget());
