/** The client's end of a connection: a WebSocket, or what a test puts in its place. */
export interface Peer {
  send(frame: Uint8Array): void;
  /** 1000 is an ordinary end; 4000 to 4999 are free for reasons of our own. */
  close(code: number, reason: string): void;
}
