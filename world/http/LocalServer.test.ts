import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { WebSocket } from 'ws';
import { channelServer } from './channel/channelServer';
import { folder } from './folder';
import { Answer, LocalServer } from './LocalServer';

let server: LocalServer;
let origin: string;

beforeEach(async () => {
  server = new LocalServer();
  origin = await server.listen(0);
});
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
    const headers = { 'Content-Type': 'application/x-www-form-urlencoded;' };
    expect(await get('/a.php?x=1', { method: 'POST', headers, body: 'y=a%26b' })).toEqual([
      200,
      'application/json',
      '{"method":"POST","x":"1","y":"a&b"}',
    ]);
    expect(await get('/b')).toEqual([404, 'text/html', 'nobody']);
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
    expect((await get('/..%2f..%2fpackage.json'))[0]).toBe(404);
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
});

describe('the local channel', () => {
  it('knows its accounts and takes payments', async () => {
    const paid = vi.fn();
    channelServer(server, { account: () => ({ uid: 7, token: 't', svr: 0 }), paid });
    expect((await get('/channel/login?uid=ann'))[2]).toBe('{"code":1,"resp":{"uid":7,"token":"t","svr":0,"sdkuid":"ann"}}');
    expect((await get('/channel/login'))[2]).toBe('{"code":2}');
    await get('/channel/pay?order=12&goods=3&rmb=6');
    expect(paid).toHaveBeenCalledWith({ order: '12', goods: 3, rmb: 6 });
  });
});
