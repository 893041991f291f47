/**
 * The chat servers' protocol, Pomelo, as bytes. A frame of the socket holds packages: u8 type, 3 bytes of length (the highest first),
 * body. A package of data holds one message: a flag byte, then an id where an answer is due, a route where one is needed, and JSON.
 */
import { unicodeToUtf8 } from './utf8';

export enum PackageType {
  handshake = 1,
  handshakeAck = 2,
  heartbeat = 3,
  data = 4,
  kick = 5,
}

export interface Package {
  type: PackageType;
  body: Uint8Array;
}

/** The types of messages. The flag byte is twice this number, plus one if the route is shortened. */
export enum ChatMessageType {
  request = 0,
  notify = 1,
  response = 2,
  push = 3,
}

export interface ChatMessage {
  type: ChatMessageType;
  /** The id of a request or its response, from 1 to 127. */
  id?: number;
  /** The route; responses have none. */
  route?: string;
  body: unknown;
}

const hasId = (type: ChatMessageType) => type === ChatMessageType.request || type === ChatMessageType.response;
const hasRoute = (type: ChatMessageType) => type !== ChatMessageType.response;

export function packPackage(type: PackageType, body: ArrayLike<number> = []): Uint8Array {
  const { length } = body;
  const bytes = new Uint8Array(4 + length);
  bytes.set([type, length >> 16, length >> 8, length]);
  bytes.set(body, 4);
  return bytes;
}

/** The packages of one frame. An incomplete last package is left out. */
export function unpackPackages(frame: Uint8Array): Package[] {
  const packages: Package[] = [];
  for (let at = 0; at + 4 <= frame.length; ) {
    const end = at + 4 + ((frame[at + 1] << 16) | (frame[at + 2] << 8) | frame[at + 3]);
    if (end > frame.length) break;
    packages.push({ type: frame[at], body: frame.subarray(at + 4, end) });
    at = end;
  }
  return packages;
}

export function packMessage({ type, id = 0, route = '', body }: ChatMessage): Uint8Array {
  const name = unicodeToUtf8(route);
  const head = [type << 1, ...(hasId(type) ? [id] : []), ...(hasRoute(type) ? [name.length, ...name] : [])];
  return Uint8Array.from([...head, ...packJson(body)]);
}

/**
 * Reads a message. Returns undefined if the bytes are not a message. A server can shorten a route to a number of two bytes; `routes` has the
 * numbers that it has announced.
 */
export function unpackMessage(bytes: Uint8Array, routes: Readonly<Record<string, number>> = {}): ChatMessage | undefined {
  const type = (bytes[0] >> 1) as ChatMessageType;
  if (!(type in ChatMessageType)) return undefined;
  let at = 1;
  const id = hasId(type) ? bytes[at++] : undefined;
  if (!hasRoute(type)) return withBody({ type, id, route: undefined }, bytes.subarray(at));
  if (bytes[0] & 1) {
    const number = (bytes[at] << 8) | bytes[at + 1];
    const route = Object.keys(routes).find((name) => routes[name] === number);
    return route === undefined ? undefined : withBody({ type, id, route }, bytes.subarray(at + 2));
  }
  const end = at + 1 + bytes[at];
  return withBody({ type, id, route: new TextDecoder().decode(bytes.subarray(at + 1, end)) }, bytes.subarray(end));
}

function withBody(head: Omit<ChatMessage, 'body'>, bytes: Uint8Array): ChatMessage | undefined {
  const body = unpackJson(bytes);
  return body === undefined ? undefined : { ...head, body };
}

/** Writes JSON with escapes for all characters beyond ASCII, so that the encoding cannot be misread. */
export function packJson(value: unknown): number[] {
  return unicodeToUtf8(JSON.stringify(value).replace(/[^ -~]/g, (c) => `\\u${c.charCodeAt(0).toString(16).padStart(4, '0')}`));
}

export function unpackJson(bytes: Uint8Array): unknown {
  try {
    return JSON.parse(new TextDecoder().decode(bytes));
  } catch {
    return undefined;
  }
}
