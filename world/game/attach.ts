import type { WebSocket } from 'ws';
import type { Peer } from './Peer';

/** The server's side of a connection. */
export interface Connection {
  receive(frame: Uint8Array): void;
  closed(): void;
}

/** Connects a WebSocket with its server. Invalid data from a client can only end its own connection. */
export function attach(socket: WebSocket, connect: (peer: Peer) => Connection): void {
  const connection = connect({
    send: (frame) => socket.send(frame),
    close: (code, reason) => socket.close(code, reason),
  });
  socket.on('message', (data, isBinary) => {
    if (!isBinary || !(data instanceof Buffer)) return;
    try {
      connection.receive(data);
    } catch (error) {
      console.error(error);
      socket.close(1011);
    }
  });
  socket.on('close', () => connection.closed());
  socket.on('error', (error) => console.error(error.message));
}
