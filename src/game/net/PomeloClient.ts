import { log } from '#core/host/log';
import { type HostSocket, host } from '#platform/host/Host';
import { clearTimeOut, guarded, setTimeOut } from '#platform/time/Ticker';
import { ChatMessageType, PackageType, packJson, packMessage, packPackage, unpackJson, unpackMessage, unpackPackages } from '#wire/pomelo';

export interface ChatAddress {
  host: string;
  /** Empty if the host needs no port. */
  port: string | number;
  /** Whether each message is written to the debug log. */
  log: boolean;
}

// biome-ignore lint/suspicious/noExplicitAny: each route has an answer of its own, and its handler names it
export type ChatHandler = (body: any) => void;

const FIRST_ID = 121;
const LAST_ID = 127;
/** From the start of the connection to the answer to the handshake. */
const HANDSHAKE_LIMIT_MS = 10_000;

/** A connection to a chat server: requests with answers, notifications, and messages that the server sends unasked. */
export class PomeloClient {
  private socket?: HostSocket;
  private address?: ChatAddress;
  private onClose?: () => void;
  private nextId = FIRST_ID;
  private readonly waiting = new Map<number, ChatHandler>();
  private readonly pushed = new Map<string, Set<ChatHandler>>();
  /** The numbers that the server uses in place of some routes. */
  private routes: Readonly<Record<string, number>> = {};
  /** Milliseconds between two heartbeats; 0 if the server wants none. */
  private heartbeat = 0;
  private beatTimer = 0;
  private silenceTimer = 0;
  private handshakeTimer = 0;

  /** Either `onHandshake` or `onError` is called once. `onClose` is called if the connection ends without `disconnect`. */
  init(address: ChatAddress, secure: boolean, onHandshake: () => void, onError: (why: unknown) => void, onClose: () => void): void {
    this.disconnect();
    this.address = address;
    this.onClose = onClose;
    const { host: name, port } = address;
    const socket = host.sockets.open(`${secure ? 'wss' : 'ws'}://${name}${port ? `:${port}` : ''}`, {
      onOpen: () => this.send(PackageType.handshake, packJson({ sys: { type: 'js-websocket', version: '0.0.1' }, user: {} })),
      onMessage: (data) => {
        if (typeof data === 'string') return;
        // One package of a frame may end the connection, and then the ones after it are ignored.
        for (const { type, body } of unpackPackages(data)) if (this.socket === socket) this.receive(type, body, onHandshake, onError);
      },
      onError: (message) => onError(message),
      onClose: () => this.end(),
    });
    this.socket = socket;
    this.handshakeTimer = setTimeOut(() => this.fail(onError, 'no handshake'), this, HANDSHAKE_LIMIT_MS);
  }

  request(route: string, body: object, answered: ChatHandler): void {
    const id = this.nextId;
    this.nextId = id === LAST_ID ? 1 : id + 1;
    this.waiting.set(id, answered);
    this.sendMessage(ChatMessageType.request, route, body, id);
  }

  notify(route: string, body: object): void {
    this.sendMessage(ChatMessageType.notify, route, body);
  }

  on(route: string, handler: ChatHandler): void {
    const handlers = this.pushed.get(route) ?? new Set();
    this.pushed.set(route, handlers.add(handler));
  }

  off(route: string, handler: ChatHandler): void {
    this.pushed.get(route)?.delete(handler);
  }

  /** Closes the connection without any callback. */
  disconnect(): void {
    this.socket?.close();
    this.socket = undefined;
    this.onClose = undefined;
    this.waiting.clear();
    this.heartbeat = 0;
    clearTimeOut(this.handshakeTimer);
    clearTimeOut(this.beatTimer);
    clearTimeOut(this.silenceTimer);
  }

  private receive(type: PackageType, body: Uint8Array, onHandshake: () => void, onError: (why: unknown) => void): void {
    if (this.heartbeat) this.watchSilence();
    switch (type) {
      case PackageType.handshake:
        clearTimeOut(this.handshakeTimer);
        if (this.agree(unpackJson(body))) onHandshake();
        else this.fail(onError, unpackJson(body));
        break;
      case PackageType.heartbeat:
        clearTimeOut(this.beatTimer);
        if (this.heartbeat) this.beatTimer = setTimeOut(() => this.send(PackageType.heartbeat), this, this.heartbeat);
        break;
      case PackageType.data:
        this.receiveMessage(body);
        break;
      case PackageType.kick:
        this.end();
    }
  }

  private agree(answer: unknown): boolean {
    const { code, sys } = (answer ?? {}) as { code?: number; sys?: { heartbeat?: number; dict?: Record<string, number> } };
    if (code !== 200) return false;
    this.routes = sys?.dict ?? {};
    this.heartbeat = (Number(sys?.heartbeat) || 0) * 1000;
    this.send(PackageType.handshakeAck);
    if (this.heartbeat) this.watchSilence();
    return true;
  }

  private receiveMessage(bytes: Uint8Array): void {
    const message = unpackMessage(bytes, this.routes);
    if (!message) {
      log.PrintError('chat: a message that cannot be read');
      return;
    }
    const { id, route = '', body } = message;
    if (this.address?.log) log.Debug('chat <', route || id, body);
    const handlers = id === undefined ? [...(this.pushed.get(route) ?? [])] : [this.waiting.get(id)];
    if (id !== undefined) this.waiting.delete(id);
    for (const handler of handlers) guarded(`chat ${route || id}`, () => handler?.(body));
  }

  private sendMessage(type: ChatMessageType, route: string, body: object, id?: number): void {
    if (this.address?.log) log.Debug('chat >', route);
    this.send(PackageType.data, packMessage({ type, id, route, body }));
  }

  private send(type: PackageType, body?: ArrayLike<number>): void {
    this.socket?.send(packPackage(type, body));
  }

  /** Ends the connection if the server is silent for the time of two heartbeats. */
  private watchSilence(): void {
    clearTimeOut(this.silenceTimer);
    this.silenceTimer = setTimeOut(this.end, this, this.heartbeat * 2);
  }

  private fail(onError: (why: unknown) => void, why: unknown): void {
    this.disconnect();
    onError(why);
  }

  private end(): void {
    const { onClose } = this;
    this.disconnect();
    onClose?.();
  }
}
