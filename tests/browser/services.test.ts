import { createHash } from 'node:crypto';
import type { AddressInfo } from 'node:net';
import type { Page } from 'playwright-core';
import { beforeAll, expect, it } from 'vitest';
import { WebSocketServer } from 'ws';
import type { Host, HttpAnswer } from '#platform/host/Host';
import { bundleAlone } from '#tools/build/bundle';
import { expectError, openScript } from './pages';

declare const host: Host;

const SCRIPT = 'window.ran = (window.ran ?? 0) + 1;';

/** A sound file with a second of silence. */
function wave(): Buffer {
  const file = Buffer.alloc(44 + 8000, 128);
  file.write('RIFF', 0);
  file.writeUInt32LE(36 + 8000, 4);
  file.write('WAVEfmt ', 8);
  file.writeUInt32LE(16, 16);
  file.writeUInt16LE(1, 20);
  file.writeUInt16LE(1, 22);
  file.writeUInt32LE(8000, 24);
  file.writeUInt32LE(8000, 28);
  file.writeUInt16LE(1, 32);
  file.writeUInt16LE(8, 34);
  file.write('data', 36);
  file.writeUInt32LE(8000, 40);
  return file;
}

let page: Page;

beforeAll(async () => {
  const { code } = await bundleAlone('services', 'tests/browser/services.ts', { minify: false });
  // Without this permission, browsers keep pages of unknown origin from servers on the same machine.
  page = await openScript(
    code,
    { permissions: ['local-network-access'] },
    { '/script.js': SCRIPT, '/text': 'Grüße', '/bytes': Buffer.from([0, 255, 128]), '/sound.wav': wave() },
  );
  await page.waitForFunction('window.host');
});

it('answers each request once, whatever becomes of it', async () => {
  expectError(/404/, /ERR_FAILED/);
  const answers = await page.evaluate(async () => {
    const ask = (url: string, as: 'text' | 'bytes' = 'text') =>
      new Promise<HttpAnswer>((done) => host.http.send({ url, as }, done)).then(({ status, text, bytes }) => [status, text, bytes.length]);
    let withdrawn = 0;
    host.http.send({ url: '/text' }, () => withdrawn++)();
    return [
      await ask('/text'),
      await ask('/bytes', 'bytes'),
      await ask('/nothing'),
      await ask('http://nowhere.invalid:1/'),
      await ask('http://'),
      withdrawn,
    ];
  });
  expect(answers).toEqual([[200, 'Grüße', 7], [200, '\0\ufffd\ufffd', 3], [404, '', 0], [0, '', 0], [0, '', 0], 0]);
});

it('runs a script only when it is the expected one', async () => {
  expectError(/valid digest/);
  const digest = createHash('sha256').update(SCRIPT).digest('base64');
  const wrong = createHash('sha256').update('another').digest('base64');
  const run = (expected: string) =>
    page.evaluate(
      (d) => new Promise<[boolean, unknown]>((done) => host.scripts.run('/script.js', d, (ok) => done([ok, Reflect.get(window, 'ran')]))),
      expected,
    );
  expect(await run(wrong)).toEqual([false, undefined]);
  expect(await run(digest)).toEqual([true, 1]);
});

it('speaks binary over sockets, and is told how a link ended', async () => {
  const server = new WebSocketServer({ port: 0 });
  server.on('connection', (socket) => {
    socket.on('message', (data: Buffer) => (data.length ? socket.send(data.reverse()) : socket.close(4001, 'enough')));
  });
  const { port } = server.address() as AddressInfo;
  const heard = await page.evaluate(
    (url) =>
      new Promise<unknown[]>((done) => {
        const events: unknown[] = [];
        const socket = host.sockets.open(url, {
          onOpen: () => socket.send(new Uint8Array([1, 2, 3])),
          onMessage: (data) => {
            events.push(...(data as Uint8Array));
            socket.send(new Uint8Array());
          },
          onClose: (code, reason) => done([...events, code, reason, socket.connected, socket.send('late')]),
          onError: () => events.push('error'),
        });
      }),
    `ws://localhost:${port}`,
  );
  server.close();
  expect(heard).toEqual([3, 2, 1, 4001, 'enough', false, false]);
});

it('keeps silent until the first touch, and then lets only the music begin', async () => {
  const found = await page.evaluate(async () => {
    // Browsers count a test's actions as touches, so the audio context is suspended here as before the first touch.
    window.AudioContext = class extends AudioContext {
      constructor() {
        super();
        this.suspend();
      }
    };
    const file = await new Promise<HttpAnswer>((done) => host.http.send({ url: '/sound.wav', as: 'bytes' }, done));
    const sound = await host.sounds.decode(file.bytes);
    let ended = 0;
    const effect = host.sounds.play(sound, 0.9, 1, false, () => ended++);
    const music = host.sounds.play(sound, 0.25, 0, true, () => ended++);
    Object.assign(window, { music, effect, ended: () => ended });
    return [sound.seconds, music.position];
  });
  expect(found).toEqual([1, 0.25]);
  await page.waitForFunction('ended() === 1');
  expect(await page.evaluate('music.position')).toBe(0.25);

  await page.evaluate(() => document.addEventListener('pointerdown', () => host.sounds.unlock()));
  await page.mouse.click(10, 10);
  await page.waitForFunction('music.position > 1.3');
  expect(await page.evaluate('music.stop(); ended()')).toBe(1);
});

it('hands keys over without swallowing them, but not those that move the cursor or end a composed word', async () => {
  await page.evaluate(() => {
    const keys: unknown[] = [];
    Object.assign(window, { keys });
    host.keyboard.listen({ onDown: () => false, onUp: (key) => keys.push(key.keyCode) });
    document.body.appendChild(document.createElement('input')).focus();
  });
  for (const key of ['a', 'Enter', 'ArrowLeft', 'ArrowUp']) await page.keyboard.press(key);
  expect([await page.evaluate('keys.splice(0)'), await page.inputValue('input')]).toEqual([[65, 13, 38], 'a']);

  await page.evaluate(() => {
    document.dispatchEvent(new KeyboardEvent('keydown', { key: 'Enter', keyCode: 229 }));
    document.dispatchEvent(new KeyboardEvent('keyup', { key: 'Enter', keyCode: 13 }));
    document.querySelector('input')?.blur();
  });
  for (const key of ['Enter', 'ArrowLeft']) await page.keyboard.press(key);
  expect(await page.evaluate('keys')).toEqual([13, 37]);
});

it('reads the files that the player picks', async () => {
  const opened = page.waitForEvent('filechooser');
  await page.evaluate(() => document.addEventListener('click', () => Reflect.set(window, 'chosen', host.system.chooseFiles(['.exml']))));
  await page.mouse.click(300, 300);
  await (await opened).setFiles({ name: 'a.exml', mimeType: 'text/xml', buffer: Buffer.from([1, 2]) });
  expect(await page.evaluate('chosen.then((files) => files.map(({ name, bytes }) => [name, ...bytes]))')).toEqual([['a.exml', 1, 2]]);
});
