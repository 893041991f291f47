import { log } from '#core/host/log';
import { type HostSocket, host, type SocketHandlers } from '#platform/host/Host';
import type { IWSClient } from './IWSClient';
import type { WsCallback } from './WsCallback';

/** An address has at least this many characters. */
const SHORTEST_ADDRESS = 7;

/** A socket of the web view. */
export class WSClient implements IWSClient {
  protected ws?: HostSocket;
  protected serverIp = '';
  protected useHttps = false;
  protected wsCallback?: WsCallback;

  connect(useHttps: boolean, address: string, callback: WsCallback | undefined): boolean {
    if (!callback || !this.accepts(address)) return false;
    this.useHttps = useHttps;
    this.serverIp = address;
    this.wsCallback = callback;
    try {
      this.ws = host.sockets.open(this.url(), this.handlers(callback));
    } catch (error) {
      // The browser throws an error if the address is not valid, or if a secure page opens a socket that is not secure.
      log.PrintError(error);
      return false;
    }
    return true;
  }

  reconnect(callback: WsCallback | undefined): boolean {
    return !!this.serverIp && this.connect(this.useHttps, this.serverIp, callback);
  }

  isConnect(): boolean {
    return !!this.ws?.connected;
  }

  disconnect(force = false): void {
    if (!force && !this.isConnect()) return;
    this.ws?.close();
    this.ws = undefined;
  }

  send(bytes: Uint8Array): void {
    if (this.isConnect()) this.ws?.send(bytes);
  }

  protected accepts(address: string): boolean {
    return address.length >= SHORTEST_ADDRESS;
  }

  protected url(): string {
    return `${this.useHttps ? 'wss' : 'ws'}://${this.serverIp}`;
  }

  protected handlers(callback: WsCallback): SocketHandlers {
    return {
      onOpen: () => callback.onWsOpen(),
      onClose: (code = 0, reason = '') => callback.onWsClose({ code, reason }),
      onError: (message = '') => callback.onWsError({ message }),
      // The server sends only bytes. A text is passed on as zeros, which are no valid message.
      onMessage: (data) => callback.processMsg(typeof data === 'string' ? new Uint8Array(data.length) : data, data.length),
    };
  }
}
