import { createServer, type IncomingHttpHeaders, type IncomingMessage, type ServerResponse } from 'node:http';
import type { AddressInfo } from 'node:net';
import { gzipSync } from 'node:zlib';
import { type WebSocket, WebSocketServer } from 'ws';

export interface LocalRequest {
  method: string;
  /** Without the query. */
  path: string;
  /** The query, and over it the fields of a form body. */
  fields: URLSearchParams;
  body: Uint8Array;
  headers: IncomingHttpHeaders;
}

/** Text, bytes, or anything else as JSON. */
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
/** What lies at a path ("js/boot.js"), if anything does. */
type Files = (path: string) => File | Promise<File>;

const TYPES: Record<string, string> = {
  html: 'text/html; charset=utf-8',
  js: 'text/javascript; charset=utf-8',
  json: 'application/json; charset=utf-8',
  map: 'application/json; charset=utf-8',
  txt: 'text/plain; charset=utf-8',
  css: 'text/css; charset=utf-8',
  xml: 'application/xml; charset=utf-8',
  svg: 'image/svg+xml',
  png: 'image/png',
  jpg: 'image/jpeg',
  webp: 'image/webp',
  mp3: 'audio/mpeg',
  woff2: 'font/woff2',
};
const COMPRESSED = /^text\/|json|xml/;
const MAX_BODY = 16 * 1024 * 1024;

/**
 * The web server of the local world, for this machine only. Services register what they answer:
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
  private readonly ws = new WebSocketServer({ noServer: true });

  constructor() {
    this.http.on('upgrade', (request, socket, head) => {
      const connected = this.sockets.get(pathOf(request));
      if (connected) this.ws.handleUpgrade(request, socket, head, connected);
      else socket.destroy();
    });
  }

  /** Any method; the same path again takes the place of the first. */
  route(path: string, handler: Handler): void {
    this.routes.set(path, handler);
  }

  socket(path: string, connected: (socket: WebSocket) => void): void {
    this.sockets.set(path, connected);
  }

  /** Asked for every path without a route, in the order in which they were added. */
  serve(files: Files): void {
    this.files.push(files);
  }

  /** Port 0 takes any free one. Answers the address, without a slash at its end. */
  async listen(port: number): Promise<string> {
    await new Promise<void>((resolve, reject) => {
      this.http.once('error', reject);
      this.http.listen(port, '127.0.0.1', resolve);
    });
    return `http://localhost:${(this.http.address() as AddressInfo).port}`;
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
    send(response, path, answer, String(request.headers['accept-encoding']).includes('gzip'));
  }

  private async find(path: string, request: IncomingMessage): Promise<Answer> {
    if (request.method === 'OPTIONS') return new Answer(204);
    const handler = this.routes.get(path);
    if (handler) {
      const found = await handler(await read(path, request));
      return found instanceof Answer ? found : new Answer(200, found);
    }
    const name = decodeURIComponent(path.slice(1)) || 'index.html';
    for (const files of this.files) {
      const content = await files(name);
      if (content !== undefined) return new Answer(200, content);
    }
    return new Answer(404, `There is nothing at ${path}.`);
  }
}

const pathOf = (request: IncomingMessage) => (request.url ?? '/').split('?')[0];

async function read(path: string, request: IncomingMessage): Promise<LocalRequest> {
  const parts: Uint8Array[] = [];
  let size = 0;
  for await (const part of request as AsyncIterable<Uint8Array>) {
    size += part.length;
    if (size > MAX_BODY) throw new Error('the request is too large');
    parts.push(part);
  }
  const body = Buffer.concat(parts);
  const fields = new URLSearchParams(request.url?.split('?').slice(1).join('?'));
  const form = request.headers['content-type']?.startsWith('application/x-www-form-urlencoded');
  if (form) for (const [name, value] of new URLSearchParams(body.toString())) fields.set(name, value);
  return { method: request.method ?? 'GET', path, fields, body, headers: request.headers };
}

function send(response: ServerResponse, path: string, { status, body, headers }: Answer, gzip: boolean): void {
  const raw = typeof body === 'string' || body instanceof Uint8Array;
  let content: string | Uint8Array = raw ? body : JSON.stringify(body);
  const otherwise = !raw ? TYPES.json : typeof body === 'string' ? TYPES.html : 'application/octet-stream';
  const type = TYPES[/\.(\w+)$/.exec(path)?.[1] ?? ''] ?? otherwise;
  const small = content.length < 1000;
  if (gzip && !small && COMPRESSED.test(type)) {
    content = gzipSync(content);
    response.setHeader('Content-Encoding', 'gzip');
  }
  response.writeHead(status, {
    'Content-Type': type,
    'Content-Length': Buffer.byteLength(content),
    // What is being worked on is never taken from a cache.
    'Cache-Control': 'no-store',
    'Access-Control-Allow-Origin': '*',
    'Access-Control-Allow-Headers': '*',
    ...headers,
  });
  response.end(content);
}
