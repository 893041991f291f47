import type { HostSocket, HostSockets, SocketHandlers } from '../Host';

class PageSocket implements HostSocket {
  private readonly socket: WebSocket;

  constructor(url: string, handlers: SocketHandlers) {
    const socket = new WebSocket(url);
    socket.binaryType = 'arraybuffer';
    socket.onopen = () => handlers.onOpen();
    socket.onmessage = ({ data }) => handlers.onMessage(typeof data === 'string' ? data : new Uint8Array(data));
    socket.onclose = ({ code, reason }) => handlers.onClose(code, reason);
    socket.onerror = () => handlers.onError();
    this.socket = socket;
  }

  get connected(): boolean {
    return this.socket.readyState === WebSocket.OPEN;
  }

  send(data: Uint8Array | string): boolean {
    if (!this.connected) return false;
    this.socket.send(data as Uint8Array<ArrayBuffer> | string);
    return true;
  }

  close(): void {
    const { socket } = this;
    socket.onopen = socket.onmessage = socket.onclose = socket.onerror = null;
    socket.close();
  }
}

export const pageSockets: HostSockets = {
  available: typeof WebSocket !== 'undefined',
  open: (url, handlers) => new PageSocket(url, handlers),
};
