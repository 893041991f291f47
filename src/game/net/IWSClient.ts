import type { WsCallback } from './WsCallback';

/** The game server's socket, whatever the platform gives for one. */
export interface IWSClient {
  /** False, and nothing opened, for an address that cannot be one. */
  connect(useHttps: boolean, address: string, callback: WsCallback | undefined): boolean;
  /** Connects again to the last address. */
  reconnect(callback: WsCallback | undefined): boolean;
  isConnect(): boolean;
  /** Closes an open socket, or with `force` any; nothing is heard of it afterwards. */
  disconnect(force?: boolean): void;
  /** Writes one frame; dropped while the socket is not open. */
  send(bytes: Uint8Array): void;
}
