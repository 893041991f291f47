import { mkdirSync, mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { tmpdir } from 'node:os';
import { dirname, join } from 'node:path';
import { expect, onTestFinished, test } from 'vitest';
import { WND } from '#game/ui/windows';
import { buildRelease, usablePages, writeRelease } from '#tools/build/release';
import type { Site } from '#tools/build/site';
import { buildContent } from '#world/content/build/buildContent';
import { folder } from '#world/http/folder';
import { readSettings } from '../../../pages/settings';
import { openGame, startWorld, world } from './openWorld';

startWorld();

/** The settings in docs/release.md that try a release with the local world. They must have all that the README's example has. */
function exampleSettings(): { deploy: object } {
  const example = (file: string) => /```json\n(.*?)```/s.exec(readFileSync(file, 'utf8'))?.[1] ?? '';
  const settings = JSON.parse(example('docs/release.md').replaceAll('192.168.1.5:8080', new URL(world.origin).host));
  expect(Object.keys(settings.deploy)).toEqual(expect.arrayContaining(Object.keys(JSON.parse(example('README.md')).deploy)));
  return settings;
}

type Sent = [path: string, file?: Uint8Array][];

/** Serves a folder as docs/release.md says, at an address of its own. `sent` gets every file that is asked for. */
async function serve(root: string): Promise<{ address: string; sent: Sent }> {
  const read = folder(root);
  const sent: Sent = [];
  const server = createServer(({ url = '' }, response) => {
    const path = decodeURIComponent(url.split('?')[0].slice(1)) || 'index.html';
    const file = read(path);
    sent.push([path, file]);
    const caching = /_[0-9a-f]{8}\./.test(path) ? 'max-age=31536000, immutable' : 'no-cache';
    response
      .writeHead(file ? 200 : 404, { 'Cache-Control': caching, ...(path.endsWith('.html') && { 'Content-Type': 'text/html' }) })
      .end(file);
  });
  await new Promise<void>((resolve) => server.listen(0, '127.0.0.1', resolve));
  onTestFinished(() => void server.close());
  const address = `http://localhost:${(server.address() as AddressInfo).port}`;
  world.server.admit(address);
  return { address, sent };
}

/** The files since the last call that are missing or not from this release. */
const strangers = (sent: Sent, release: Site) =>
  sent.splice(0).flatMap(([path, file]) => (file && Buffer.from(release.get(path) ?? '').equals(file) ? [] : path));

/** Writes content of an operator's own, in which every text and every picture differs from the sample. */
async function writeOwnContent(root: string): Promise<void> {
  for (const [path, bytes] of await buildContent()) {
    mkdirSync(dirname(join(root, path)), { recursive: true });
    writeFileSync(join(root, path), /\.(json|exml|webp|jpg)$/.test(path) ? Buffer.concat([bytes, Buffer.from(' ')]) : bytes);
  }
}

test('a release with the settings from the documentation is played to a won battle, while the next one is published and taken back', async () => {
  const root = mkdtempSync(join(tmpdir(), 'release-'));
  onTestFinished(() => rmSync(root, { recursive: true }));
  writeFileSync(join(root, 'settings.json'), JSON.stringify(exampleSettings()));
  const settings = readSettings(join(root, 'settings.json'));
  const leftOut: string[] = [];
  const pages = usablePages(settings, (line) => leftOut.push(line));
  expect(leftOut).toHaveLength(2);
  const first = await buildRelease(settings, pages);
  await writeOwnContent(join(root, 'content'));
  const second = await buildRelease({ ...settings, content: join(root, 'content') }, pages);

  const dist = join(root, 'dist');
  writeRelease(dist, first);
  const { address, sent } = await serve(dist);
  const player = await openGame(address);
  await player.enter('veteran');
  await player.sees(WND.WndBattleInfo);
  expect(strangers(sent, first)).toEqual([]);

  writeRelease(dist, second);
  await player.tap(WND.WndBattle, 'btnBagNew');
  await player.sees(WND.WndBagNew, 'list', 0, 'item1');
  await player.tap(WND.WndBattle, 'btnCard');
  await player.sees(WND.WndHeroList);
  await player.tap(WND.WndBattle, 'btnFight');
  await player.tap(WND.WndBarrageTalkBattle, 'btnTask');
  await player.waitsFor(player.sees(WND.WndBattleRes, 'g_Suc'));
  expect([sent.length > 10, strangers(sent, first)]).toEqual([true, []]);
  const another = await serve(dist);
  const newcomer = await openGame(another.address);
  await newcomer.enter('ada');
  await newcomer.sees(WND.WndBattleInfo);
  expect(strangers(another.sent, second)).toEqual([]);
  await newcomer.page.close();

  writeRelease(dist, first);
  await player.page.reload();
  await player.enter('veteran');
  await player.sees(WND.WndBattleInfo);
  expect(strangers(sent, first)).toEqual([]);
});
