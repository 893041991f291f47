/*
 * Runs a real server on a free port and checks what clients get from it over fetch, plain HTTP
 * requests and WebSockets. `beforeEach` starts a new server, so a test begins without routes, file
 * sources or admitted origins and has to register what it asks for. The address is known only once
 * the server listens, which is why the helpers read `origin` when they are called. `get` sends
 * ordinary requests, while `statusFor` sends chosen headers to try what must be refused.
 */
import { once } from 'node:events';
import { request } from 'node:http';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { WebSocket } from 'ws';
import { channelServer } from './channel/channelServer';
import { folder } from './folder';
import { Answer, LocalServer } from './LocalServer';
import { isThisMachine } from './visitors';

let server: LocalServer;
let origin: string;

beforeEach(async () => {
  server = new LocalServer();
  origin = await server.listen(0);
});
// Closing also cuts open sockets and connections, so a test may leave its own open.
afterEach(() => server.close());

const get = async (path: string, init?: RequestInit) => {
  const answer = await fetch(origin + path, init);
  return [answer.status, answer.headers.get('content-type')?.split(';')[0], await answer.text()];
};

describe('the local web server', () => {
  it('answers routes with their fields, as whatever they give', async () => {
    server.route('/a.php', ({ fields, method }) => ({ method, x: fields.get('x'), y: fields.get('y') }));
    server.route('/b', () => new Answer(404, 'nobody'));
    expect(await get('/a.php?x=1&y=2')).toEqual([200, 'application/json', '{"method":"GET","x":"1","y":"2"}']);
    // The server compares only the beginning of the content type, so the bare semicolon at the end
    // must not keep the body from being read as a form.
    const headers = { 'Content-Type': 'application/x-www-form-urlencoded;' };
    expect(await get('/a.php?x=1', { method: 'POST', headers, body: 'y=a%26b' })).toEqual([
      200,
      'application/json',
      '{"method":"POST","x":"1","y":"a&b"}',
    ]);
    expect(await get('/b')).toEqual([404, 'text/plain', 'nobody']);
  });

  it('says so when a service fails, and goes on', async () => {
    const log = vi.spyOn(console, 'error').mockImplementation(() => {});
    server.route('/a', () => {
      throw new Error('broken');
    });
    expect((await get('/a'))[0]).toBe(500);
    expect(log).toHaveBeenCalled();
    log.mockRestore();
  });

  it('serves files, none from outside their folder', async () => {
    server.serve((path) => (path === 'index.html' ? 'home' : undefined));
    server.serve(folder('world/http'));
    expect(await get('/')).toEqual([200, 'text/html', 'home']);
    expect((await get('/folder.ts'))[0]).toBe(200);
    // The slashes are encoded because fetch would resolve a plain "../" before sending. The server
    // decodes them to "../../package.json", which the folder has to turn down.
    expect((await get('/..%2f..%2fpackage.json'))[0]).toBe(404);
  });

  it('lets requests wait while it is held', async () => {
    const release = server.hold();
    const early = get('/late');
    // A refused request doesn't wait. When it is answered, the first request has arrived.
    await get('/late', { headers: { Origin: 'http://evil.example' } });
    // The path is looked up only after the wait, so a route registered before the release still
    // answers the earlier request.
    server.route('/late', () => 'here');
    release();
    expect(await early).toEqual([200, 'text/plain', 'here']);
  });

  it('hands sockets to whoever asked for their path', async () => {
    server.socket('/game', (socket) => socket.on('message', (data) => socket.send(`${data}!`)));
    const socket = new WebSocket(`${origin.replace('http', 'ws')}/game`);
    const answer = await new Promise((resolve) => {
      socket.on('open', () => socket.send('hi'));
      socket.on('message', (data) => resolve(String(data)));
    });
    expect(answer).toBe('hi!');
    const refused = new WebSocket(`${origin.replace('http', 'ws')}/other`);
    await new Promise((resolve) => refused.on('error', resolve));
  });

  it('knows for how long nobody has used it: since the last request was answered, or the last socket closed', async () => {
    // True if the server noted a use during `act`. If that takes 20 ms and the use is noted after
    // 15, `unusedMs` is about 5, which is less than 20; without a new use it would count from
    // before the start.
    const isUsedBy = async (act: () => Promise<unknown>) => {
      const start = performance.now();
      await act();
      return server.unusedMs < performance.now() - start;
    };
    let ended = Promise.resolve<unknown>(undefined);
    server.route('/a', () => '');
    // Waits for the server's end of the socket, because the use is noted there. The client's own
    // close event could come earlier.
    server.socket('/game', (socket) => void (ended = once(socket, 'close')));
    expect(await isUsedBy(() => get('/a'))).toBe(true);
    const socket = new WebSocket(`${origin.replace('http', 'ws')}/game`);
    await once(socket, 'open');
    expect(server.unusedMs).toBe(0);
    const close = () => {
      socket.close();
      return ended;
    };
    expect(await isUsedBy(close)).toBe(true);
    expect(server.unusedMs).toBeGreaterThan(0);
  });
});

describe('what is not meant for it', () => {
  const statusFor = (path: string, headers: Record<string, string>) =>
    new Promise((resolve) => request(origin + path, { headers }, (answer) => resolve(answer.resume().statusCode)).end());
  const socketUrl = () => `${origin.replace('http', 'ws')}/game`;

  it('never answers what was asked as a page', async () => {
    server.route('/echo.html', ({ fields }) => fields.get('src') ?? '');
    // The first path repeats a field in a service's answer, the second gets the 404 text that
    // repeats the path. Both end in ".html", which must not decide the type.
    for (const path of ['/echo.html?src=<script>', '/<script>.html']) {
      const { headers } = await fetch(origin + path);
      expect([headers.get('content-type'), headers.get('x-content-type-options')]).toEqual(['text/plain; charset=utf-8', 'nosniff']);
    }
  });

  it('serves its own hosts and pages only', async () => {
    const login = vi.fn(() => '');
    server.route('/login', login);
    // In turn: a foreign host name with the right port, a foreign origin, the right name with a
    // wrong port, the origin that browsers send for sandboxed pages, and a browser's own note that
    // the request crosses sites.
    const foreign: Record<string, string>[] = [
      { Host: `evil.example:${new URL(origin).port}` },
      { Origin: 'http://evil.example' },
      { Origin: 'http://localhost:1' },
      { Origin: 'null' },
      { 'Sec-Fetch-Site': 'cross-site' },
    ];
    for (const headers of foreign) expect(await statusFor('/login', headers)).toBe(403);
    // The status alone would not show whether the handler had run before the refusal.
    expect(login).not.toHaveBeenCalled();
    expect(await statusFor('/login', { Origin: origin.replace('localhost', '127.0.0.1') })).toBe(200);
    server.admit('http://localhost:1');
    expect(await statusFor('/login', { Origin: 'http://localhost:1' })).toBe(200);
    server.socket('/game', () => {});
    // The server destroys the connection without an answer; the client then emits an error, which
    // makes `once` reject.
    await expect(once(new WebSocket(socketUrl(), { origin: 'http://evil.example' }), 'open')).rejects.toThrow();
    await once(new WebSocket(socketUrl(), { origin }), 'open');
  });

  it('refuses what is malformed or too large', async () => {
    server.route('/a', () => '');
    // The last escape is cut short, so decoding the path throws and no file name results.
    expect((await get('/%E0%A4%A'))[0]).toBe(400);
    // The limit is 256 * 1024 = 262,144 bytes, so 300,000 are too many.
    expect((await get('/a', { method: 'POST', body: new Uint8Array(300_000) }))[0]).toBe(413);
    // An oversized message raises an error on the server's socket, and Node throws an error event
    // that nobody listens to.
    server.socket('/game', (socket) => socket.on('error', () => {}));
    const socket = new WebSocket(socketUrl());
    await once(socket, 'open');
    socket.send(new Uint8Array(70_000));
    // 70,000 bytes exceed the 65,536 allowed in a message, and 1009 is the WebSocket close code
    // for that.
    expect((await once(socket, 'close'))[0]).toBe(1009);
  });

  // Equal addresses at both ends mean that the machine asks itself, even at its network address.
  // Unknown addresses are equal too, but must not count.
  it.each([
    ['127.0.0.1', '127.0.0.1', true],
    ['192.168.1.5', '192.168.1.5', true],
    ['192.168.1.9', '192.168.1.5', false],
    [undefined, undefined, false],
  ])('tells whether %s, asking at %s, is this machine', (remoteAddress, localAddress, expected) => {
    expect(isThisMachine({ remoteAddress, localAddress })).toBe(expected);
  });
});

describe('the local channel', () => {
  it('knows its accounts and takes payments', async () => {
    const paid = vi.fn();
    channelServer(server, { account: () => ({ uid: 7, token: 't', svr: 0 }), paid });
    expect((await get('/channel/login?uid=ann'))[2]).toBe('{"code":1,"resp":{"uid":7,"token":"t","svr":0,"sdkuid":"ann"}}');
    expect((await get('/channel/login'))[2]).toBe('{"code":2}');
    await get('/channel/pay?order=12&goods=3&rmb=6');
    // The order number stays text, while goods and price arrive as numbers.
    expect(paid).toHaveBeenCalledWith({ order: '12', goods: 3, rmb: 6 });
  });
});
