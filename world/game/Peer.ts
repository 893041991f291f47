/** The client's side of a connection: a WebSocket or its replacement in tests. */
export interface Peer {
  send(frame: Uint8Array): void;
  /** Closes the connection. The code 1000 is an ordinary end, and 4000 to 4999 are free for the server's own reasons. */
  close(code: number, reason: string): void;
}
