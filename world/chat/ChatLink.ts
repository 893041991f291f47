import {
  type ChatMessage,
  ChatMessageType,
  type Package,
  PackageType,
  packJson,
  packMessage,
  packPackage,
  unpackMessage,
  unpackPackages,
} from '#wire/pomelo';
import type { Peer } from '#world/game/Peer';

export type Body = Readonly<Record<string, unknown>>;

/** Answers the requests for a route. */
export type ChatRoute = (body: Body) => object;

/** Calls back after some time. The returned function cancels the call. */
export type After = (ms: number, run: () => void) => () => void;

/** The limit for the size of a frame. Real requests are much smaller. */
const MOST_BYTES = 16_384;
const SERVER_ERROR = { code: 500 };

/**
 * The server's side of a chat connection. It does the handshake, sends heartbeats, and answers requests by their routes. If the client is
 * silent for two heartbeats, it closes the connection.
 */
export class ChatLink {
  /** Called once when the connection has ended, on either side. */
  onEnd = (): void => {};
  private agreed = false;
  private ended = false;
  /** Messages that wait until the current request is answered. */
  private pushes?: ChatMessage[];
  private stopWatch = (): void => {};

  constructor(
    private readonly peer: Peer,
    private readonly routes: Readonly<Record<string, ChatRoute>>,
    private readonly after: After,
    /** The interval of heartbeats in seconds. */
    private readonly heartbeat = 10,
  ) {}

  receive(frame: Uint8Array): void {
    if (frame.length > MOST_BYTES) return;
    for (const received of unpackPackages(frame)) if (!this.ended) this.take(received);
  }

  private take({ type, body }: Package): void {
    this.watchSilence();
    if (type === PackageType.handshake) this.send(PackageType.handshake, packJson({ code: 200, sys: { heartbeat: this.heartbeat } }));
    else if (type === PackageType.handshakeAck) {
      this.agreed = true;
      this.send(PackageType.heartbeat);
    } else if (type === PackageType.heartbeat) this.send(PackageType.heartbeat);
    else if (type === PackageType.data && this.agreed) this.answer(body);
  }

  private answer(bytes: Uint8Array): void {
    const message = unpackMessage(bytes);
    if (!message) return;
    const { id, route = '', body } = message;
    const run = Object.hasOwn(this.routes, route) ? this.routes[route] : undefined;
    const pushes: ChatMessage[] = [];
    this.pushes = pushes;
    const answer = run?.((body ?? {}) as Body) ?? SERVER_ERROR;
    this.pushes = undefined;
    if (message.type === ChatMessageType.request) this.say({ type: ChatMessageType.response, id, body: answer });
    for (const push of pushes) this.say(push);
  }

  /** Sends a message. During a request it waits until the answer was sent. */
  push(route: string, body: object): void {
    const message = { type: ChatMessageType.push, route, body };
    if (this.pushes) this.pushes.push(message);
    else this.say(message);
  }

  /** Closes the connection and tells the client that this is intended. */
  kick(): void {
    this.send(PackageType.kick);
    this.close();
  }

  close(): void {
    if (this.ended) return;
    this.closed();
    this.peer.close(1000, '');
  }

  closed(): void {
    if (this.ended) return;
    this.ended = true;
    this.stopWatch();
    this.onEnd();
  }

  private say(message: ChatMessage): void {
    this.send(PackageType.data, packMessage(message));
  }

  private send(type: PackageType, body?: ArrayLike<number>): void {
    if (!this.ended) this.peer.send(packPackage(type, body));
  }

  private watchSilence(): void {
    this.stopWatch();
    this.stopWatch = this.after(this.heartbeat * 2000, () => this.close());
  }
}
