import type { WsCallback } from './WsCallback';

/** The socket of the game server, on any platform. */
export interface IWSClient {
  /** Returns false, and opens nothing, if the address cannot be valid. */
  connect(useHttps: boolean, address: string, callback: WsCallback | undefined): boolean;
  /** Connects again to the last address. */
  reconnect(callback: WsCallback | undefined): boolean;
  isConnect(): boolean;
  /** Closes the socket if it is open, or with `force` in any state. No callback follows. */
  disconnect(force?: boolean): void;
  /** Sends one frame. It is dropped if the socket is not open. */
  send(bytes: Uint8Array): void;
}
