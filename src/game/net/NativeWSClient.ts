import type { SocketHandlers } from '#platform/host/Host';
import { WSClient } from './WSClient';
import type { WsCallback } from './WsCallback';

/** A socket of the phone shell's engine. Its address is host and port. It reports no errors, and no reason when it closes. */
export class NativeWSClient extends WSClient {
  protected override accepts(address: string): boolean {
    return super.accepts(address) && address.split(':').length === 2;
  }

  protected override url(): string {
    return this.serverIp;
  }

  protected override handlers(callback: WsCallback): SocketHandlers {
    return { ...super.handlers(callback), onClose: () => callback.onWsClose(), onError: () => {} };
  }
}
