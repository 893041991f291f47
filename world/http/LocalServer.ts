import { createHash } from 'node:crypto';
import { createServer, type IncomingHttpHeaders, type IncomingMessage, type ServerResponse } from 'node:http';
import type { AddressInfo } from 'node:net';
import { brotliCompressSync, constants, gzipSync } from 'node:zlib';
import { type WebSocket, WebSocketServer } from 'ws';
import { isFromOtherSite, isOwn, isThisMachine, LOOPBACK, nameOf } from './visitors';

export interface LocalRequest {
  method: string;
  /** The path without the query. */
  path: string;
  /** The fields of the query and of a form body. If both have a field, the body's counts. */
  fields: URLSearchParams;
  body: Uint8Array;
  headers: IncomingHttpHeaders;
  fromThisMachine: boolean;
}

/** The content of an answer: plain text, bytes, or anything else as JSON. */
export type Content = string | Uint8Array | object;

/** An answer other than status 200 with a body. */
export class Answer {
  constructor(
    readonly status: number,
    readonly body: Content = '',
    readonly headers: Record<string, string> = {},
  ) {}
}

type Handler = (request: LocalRequest) => Content | Answer | Promise<Content | Answer>;
type File = string | Uint8Array | undefined;
/** Returns the file at a path such as "js/boot.js", if there is one. */
type Files = (path: string) => File | Promise<File>;

const TYPES: Record<string, string> = {
  html: 'text/html; charset=utf-8',
  js: 'text/javascript; charset=utf-8',
  json: 'application/json; charset=utf-8',
  map: 'application/json; charset=utf-8',
  txt: 'text/plain; charset=utf-8',
  css: 'text/css; charset=utf-8',
  xml: 'application/xml; charset=utf-8',
  exml: 'application/xml; charset=utf-8',
  svg: 'image/svg+xml',
  png: 'image/png',
  jpg: 'image/jpeg',
  webp: 'image/webp',
  mp3: 'audio/mpeg',
  woff2: 'font/woff2',
};
const BYTES = 'application/octet-stream';
const COMPRESSED = /^text\/|json|xml|octet-stream/;
/** Limits for requests. The client stays far below them. */
const MOST_BODY_BYTES = 256 * 1024;
const MOST_FRAME_BYTES = 64 * 1024;

/**
 * The web server of the local world. It answers only the local world's own pages, and admitted ones. Services register their paths:
 *
 * ```ts
 * server.route('/get_welcome', ({ fields }) => ({ gsnum: 1, group: fields.get('gs_group') }));
 * server.socket('/game/1', (socket) => socket.on('message', …));
 * ```
 */
export class LocalServer {
  private readonly routes = new Map<string, Handler>();
  private readonly sockets = new Map<string, (socket: WebSocket) => void>();
  private readonly files: Files[] = [];
  private readonly http = createServer((request, response) => void this.answer(request, response));
  private readonly ws = new WebSocketServer({ noServer: true, maxPayload: MOST_FRAME_BYTES });
  /** The names under which the server can be reached, with the port. */
  private hosts: string[] = [];
  /** The origins of the pages that may ask it. */
  private readonly origins: string[] = [];
  private ready = Promise.resolve();
  /** When the last socket was closed or the last request of a service answered. */
  private usedAt = performance.now();

  constructor() {
    this.http.on('upgrade', (request, socket, head) => {
      const connected = this.sockets.get(pathOf(request));
      if (connected && isOwn(request, this.hosts, this.origins)) this.ws.handleUpgrade(request, socket, head, connected);
      else socket.destroy();
    });
  }

  /** Registers a handler for all methods of a path, and replaces an earlier one. */
  route(path: string, handler: Handler): void {
    this.routes.set(path, handler);
  }

  /** All paths that have a route. */
  get paths(): string[] {
    return [...this.routes.keys()];
  }

  socket(path: string, connected: (socket: WebSocket) => void): void {
    this.sockets.set(path, (socket) => {
      connected(socket);
      socket.on('close', () => this.noteUse());
    });
  }

  /** Adds a source of files for the paths without a route. The sources are asked in the order in which they were added. */
  serve(files: Files): void {
    this.files.push(files);
  }

  /**
   * Starts the server. Port 0 takes any free port. An `address` other than the default lets other machines in. Returns the origin, without
   * a slash at its end.
   */
  async listen(port: number, address = LOOPBACK): Promise<string> {
    await new Promise<void>((resolve, reject) => {
      this.http.once('error', reject);
      this.http.listen(port, address, resolve);
    });
    const taken = (this.http.address() as AddressInfo).port;
    this.hosts = [nameOf(address), 'localhost', LOOPBACK].map((name) => new URL(`http://${name}:${taken}`).host);
    this.origins.push(...this.hosts.map((host) => `http://${host}`));
    return this.origins[0];
  }

  /** Also answers the pages of another web server, such as "http://localhost:8000". */
  admit(origin: string): void {
    this.origins.push(origin);
  }

  /** Lets requests wait until the returned function is called, so that files that are still being built are not reported as missing. */
  hold(): () => void {
    let release = () => {};
    this.ready = new Promise((resolve) => (release = resolve));
    return release;
  }

  /** For how long nobody has used a service, in milliseconds; 0 while a socket is open. */
  get unusedMs(): number {
    return this.ws.clients.size ? 0 : performance.now() - this.usedAt;
  }

  private noteUse(): void {
    this.usedAt = performance.now();
  }

  /** Calls `stop` when the server closes, for services that have timers. */
  onClose(stop: () => void): void {
    this.http.once('close', stop);
  }

  async close(): Promise<void> {
    for (const socket of this.ws.clients) socket.terminate();
    this.http.closeAllConnections();
    await new Promise((resolve) => this.http.close(resolve));
  }

  private async answer(request: IncomingMessage, response: ServerResponse): Promise<void> {
    const path = pathOf(request);
    let answer: Answer;
    try {
      answer = await this.find(path, request);
    } catch (error) {
      console.error(`${path}:`, error);
      answer = new Answer(500, 'The service failed; the server says why.');
    }
    if (request.headers.origin && isOwn(request, this.hosts, this.origins)) allowOrigin(response, request.headers.origin);
    send(response, answer, String(request.headers['accept-encoding']));
  }

  private async find(path: string, request: IncomingMessage): Promise<Answer> {
    if (!isOwn(request, this.hosts, this.origins)) return FORBIDDEN;
    if (request.method === 'OPTIONS') return new Answer(204);
    await this.ready;
    const handler = this.routes.get(path);
    return handler ? ask(handler, path, request).finally(() => this.noteUse()) : this.findFile(path, request);
  }

  private async findFile(path: string, request: IncomingMessage): Promise<Answer> {
    const name = fileNameOf(path);
    if (!name) return new Answer(400, 'That is no address.');
    for (const files of this.files) {
      const content = await files(name);
      if (content === undefined) continue;
      // The browser may keep a file, but asks each time whether it has changed.
      const ETag = `W/"${createHash('sha1').update(content).digest('base64url')}"`;
      const headers = { 'Content-Type': typeOfFile(name, content), 'Cache-Control': 'no-cache', ETag };
      return request.headers['if-none-match'] === ETag ? new Answer(304, '', headers) : new Answer(200, content, headers);
    }
    return new Answer(404, `There is nothing at ${path}.`);
  }
}

const FORBIDDEN = new Answer(403, 'The local world answers its own pages only.');

const pathOf = (request: IncomingMessage) => (request.url ?? '/').split('?')[0];

function fileNameOf(path: string): string | undefined {
  try {
    return decodeURIComponent(path.slice(1)) || 'index.html';
  } catch {
    return undefined;
  }
}

/** The content type of a file. A text without an ending in its name, such as "gallery", is a page. */
function typeOfFile(name: string, content: string | Uint8Array): string {
  const ending = /\.(\w+)$/.exec(name)?.[1] ?? (typeof content === 'string' ? 'html' : '');
  return Object.hasOwn(TYPES, ending) ? TYPES[ending] : BYTES;
}

async function ask(handler: Handler, path: string, request: IncomingMessage): Promise<Answer> {
  if (isFromOtherSite(request)) return FORBIDDEN;
  const body = await readBody(request);
  if (body instanceof Answer) return body;
  const found = await handler(describe(path, request, body));
  return found instanceof Answer ? found : new Answer(200, found);
}

/** Reads the request's body, or returns the answer that refuses it. Whatever exceeds the limit is dropped. */
function readBody(request: IncomingMessage): Promise<Buffer | Answer> {
  return new Promise((resolve) => {
    const parts: Buffer[] = [];
    let size = 0;
    request.on('data', (part: Buffer) => {
      size += part.length;
      if (size > MOST_BODY_BYTES) resolve(new Answer(413, 'The request is too large.'));
      else parts.push(part);
    });
    request.on('end', () => resolve(Buffer.concat(parts)));
    request.on('error', () => resolve(new Answer(400, 'The request broke off.')));
  });
}

function describe(path: string, request: IncomingMessage, body: Buffer): LocalRequest {
  const fields = new URLSearchParams(request.url?.split('?').slice(1).join('?'));
  const form = request.headers['content-type']?.startsWith('application/x-www-form-urlencoded');
  if (form) for (const [name, value] of new URLSearchParams(body.toString())) fields.set(name, value);
  return { method: request.method ?? 'GET', path, fields, body, headers: request.headers, fromThisMachine: isThisMachine(request.socket) };
}

/** Allows a page that was opened under one of the server's names to send requests to another of them. */
function allowOrigin(response: ServerResponse, origin: string): void {
  response.setHeader('Access-Control-Allow-Origin', origin);
  response.setHeader('Access-Control-Allow-Headers', '*');
}

/** The encodings, the better one first. Brotli's two highest levels would take seconds for the game's script. */
const ENCODINGS: readonly (readonly [name: string, encode: (content: string | Uint8Array) => Uint8Array])[] = [
  ['br', (content) => brotliCompressSync(content, { params: { [constants.BROTLI_PARAM_QUALITY]: 9 } })],
  ['gzip', (content) => gzipSync(content)],
];

function send(response: ServerResponse, { status, body, headers }: Answer, accepted: string): void {
  const raw = typeof body === 'string' || body instanceof Uint8Array;
  let content: string | Uint8Array = raw ? body : JSON.stringify(body);
  // A text may repeat a part of the request, so no browser must treat it as a page.
  const type = headers['Content-Type'] ?? (!raw ? TYPES.json : typeof body === 'string' ? TYPES.txt : BYTES);
  const small = content.length < 300;
  const encoding = ENCODINGS.find(([name]) => accepted.includes(name));
  if (encoding && !small && COMPRESSED.test(type)) {
    const [name, encode] = encoding;
    content = encode(content);
    response.setHeader('Content-Encoding', name);
  }
  response.writeHead(status, {
    'Content-Type': type,
    ...(status !== 304 && { 'Content-Length': Buffer.byteLength(content) }),
    // The browser never keeps the answer of a service.
    'Cache-Control': 'no-store',
    'X-Content-Type-Options': 'nosniff',
    Vary: 'Origin, Accept-Encoding',
    ...headers,
  });
  response.end(content);
}
