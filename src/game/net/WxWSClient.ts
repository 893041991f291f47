import type { SocketHandlers } from '#platform/host/Host';
import { WSClient } from './WSClient';
import type { WsCallback } from './WsCallback';

/** A socket of a mini-game host, which gives no details when it closes or fails. */
export class WxWSClient extends WSClient {
  protected override handlers(callback: WsCallback): SocketHandlers {
    return { ...super.handlers(callback), onClose: () => callback.onWsClose(), onError: () => callback.onWsError() };
  }
}
