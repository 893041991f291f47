import type { SocketHandlers } from '#platform/host/Host';
import { TestSocket } from '#platform/host/testing/TestHost';
import { GetTime } from '#platform/time/clock';
import { setTimeOut } from '#platform/time/Ticker';
import type { Connection } from '../attach';
import type { Peer } from '../Peer';

export type Sender = 'client' | 'server';

/**
 * A socket with a server of the local world at its other end, on the test's clock. A test can slow it down, cut it,
 * and change what passes.
 */
export class TestLine extends TestSocket {
  /** How many milliseconds a frame is on its way. */
  delay = 5;
  /** Called with each frame on its way. Returns the frame that arrives instead, or nothing if the frame gets lost. */
  onFrame: (frame: Uint8Array, from: Sender) => Uint8Array | undefined = (frame) => frame;
  /** No frame arrives any more, whether or not somebody has noticed. */
  isCut = false;
  private readonly server: Connection;
  /** When the last frame on its way arrives. */
  private lastArrival = 0;

  constructor(url: string, handlers: SocketHandlers, serve: (peer: Peer) => Connection) {
    super(url, handlers);
    this.server = serve({
      send: (frame) => this.pass(frame, 'server', (arrived) => this.receive(arrived)),
      close: (code, reason) => this.drop(code, reason),
    });
    this.later(() => this.accept());
  }

  override send(data: Uint8Array): boolean {
    if (!super.send(data)) return false;
    this.pass(data, 'client', (arrived) => this.server.receive(arrived));
    return true;
  }

  /** The client hangs up. */
  override close(): void {
    super.close();
    if (!this.isCut) this.later(() => this.server.closed());
  }

  /** Breaks the connection. Both sides notice it after the frames that were on their way. */
  override drop(code?: number, reason?: string): void {
    if (this.isCut) return;
    this.isCut = true;
    this.later(() => {
      super.drop(code, reason);
      this.server.closed();
    });
  }

  /** Loses everything that is sent from now on, without anybody noticing. */
  cut(): void {
    this.isCut = true;
  }

  /** Sends the client a frame as if it came from the server. */
  inject(frame: Uint8Array): void {
    this.later(() => this.receive(frame));
  }

  private pass(frame: Uint8Array, from: Sender, arrive: (frame: Uint8Array) => void): void {
    const passed = this.isCut ? undefined : this.onFrame(frame, from);
    if (passed) this.later(() => arrive(passed));
  }

  /** What was sent first also arrives first, even if the delay has become shorter since. */
  private later(run: () => void): void {
    const now = GetTime();
    this.lastArrival = Math.max(this.lastArrival, now + this.delay);
    setTimeOut(run, this, this.lastArrival - now);
  }
}
