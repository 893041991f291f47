import { mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { expect, onTestFinished, test } from 'vitest';
import { WND } from '#game/ui/windows';
import { buildRelease, usablePages, writeRelease } from '#tools/build/release';
import { folder } from '#world/http/folder';
import { localDeployment } from '#world/http/localDeployment';
import { readSettings } from '../../../pages/settings';
import { openGame, startWorld, world } from './openWorld';

startWorld();

/** The settings from the README, with the addresses and keys of the local world. */
function exampleSettings(): object {
  const [, example] = /```json\n(.*?)```/s.exec(readFileSync('README.md', 'utf8')) ?? [];
  const local = localDeployment(world.origin).deploy;
  const named = Object.keys(JSON.parse(example).deploy).map((name) => [name, local[name]]);
  // The local chat has neither a port of its own nor a certificate.
  return { deploy: { ...Object.fromEntries(named), chatPort: '', chatSecure: false } };
}

/** Serves a folder as any web server would, at an address of its own. */
async function serve(root: string): Promise<string> {
  const read = folder(root);
  const server = createServer(({ url = '' }, response) => {
    const path = decodeURIComponent(url.split('?')[0].slice(1)) || 'index.html';
    const file = read(path);
    response.writeHead(file ? 200 : 404, path.endsWith('.html') ? { 'Content-Type': 'text/html' } : {}).end(file);
  });
  await new Promise<void>((resolve) => server.listen(0, '127.0.0.1', resolve));
  onTestFinished(() => void server.close());
  return `http://localhost:${(server.address() as AddressInfo).port}`;
}

test('a release with the settings from the README is played on another web server, up to a won battle', async () => {
  const root = mkdtempSync(join(tmpdir(), 'release-'));
  onTestFinished(() => rmSync(root, { recursive: true }));
  writeFileSync(join(root, 'settings.json'), JSON.stringify(exampleSettings()));
  const settings = readSettings(join(root, 'settings.json'));
  const leftOut: string[] = [];
  writeRelease(
    join(root, 'dist'),
    await buildRelease(
      settings,
      usablePages(settings, (line) => leftOut.push(line)),
    ),
  );
  expect(leftOut).toHaveLength(2);

  const pages = await serve(join(root, 'dist'));
  world.server.admit(pages);
  const player = await openGame(pages);
  await player.enter('ada');
  await player.tap(WND.WndBarrageTalkBattle, 'btnTask');
  await player.waitsFor(player.sees(WND.WndBattleRes, 'g_Suc'));
});
