import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { type BrowserContext, chromium } from 'playwright-core';
import { WND } from '#game/ui/windows';
import { findBrowser } from '../../tests/browser/findBrowser';
import { Player } from '../../tests/browser/roads/Player';
import { type LocalWorld, startLocalWorld } from '../build/localWorld';
import type { Figure } from '../Figure';

const LIMIT_KB = 2560;
const SECOND_VISIT_SHARE = 0.05;
/** The map counts as complete when nothing has been downloaded for this time. */
const QUIET_MS = 2500;

/** The downloaded bytes by address, compressed and with headers. */
type Fetched = Map<string, number>;

/** Opens the game in a new tab, logs in, and stays until the running map is complete. */
async function visit(browser: BrowserContext, world: LocalWorld): Promise<Fetched> {
  const page = await browser.newPage();
  const network = await browser.newCDPSession(page);
  const addresses = new Map<string, string>();
  const fetched: Fetched = new Map();
  let lastAt = 0;
  network.on('Network.requestWillBeSent', ({ requestId, request }) => addresses.set(requestId, request.url));
  network.on('Network.loadingFinished', ({ requestId, encodedDataLength }) => {
    const address = addresses.get(requestId) ?? '';
    fetched.set(address, (fetched.get(address) ?? 0) + encodedDataLength);
    lastAt = performance.now();
  });
  await network.send('Network.enable');
  await page.addInitScript(() => localStorage.setItem('lowFrame', '1'));

  const player = await Player.open(page, world);
  await player.enter('newcomer');
  await player.sees(WND.WndBattleInfo);
  do await page.waitForTimeout(QUIET_MS);
  while (performance.now() - lastAt < QUIET_MS);
  await page.close();
  return fetched;
}

const kilobytesOf = (fetched: Fetched) => [...fetched.values()].reduce((sum, bytes) => sum + bytes, 0) / 1024;

/** Measures all downloads until the running map is complete, at the first visit and at the second. `FILES=1` lists them. */
export async function bench(): Promise<Figure[]> {
  const world = await startLocalWorld();
  // The profile is on disk, because only then is there a cache like in a player's browser.
  const profile = mkdtempSync(join(tmpdir(), 'visit-'));
  const browser = await chromium.launchPersistentContext(profile, {
    ...(await findBrowser()),
    viewport: { width: 450, height: 800 },
    args: ['--no-sandbox', '--disable-dev-shm-usage', '--enable-unsafe-swiftshader'],
  });
  try {
    const visits = [await visit(browser, world), await visit(browser, world)];
    if (process.env.FILES)
      for (const [i, fetched] of visits.entries())
        for (const [address, bytes] of fetched) console.log(`visit ${i + 1}`, String(bytes).padStart(8), address.slice(0, 120));
    const [first, second] = visits.map(kilobytesOf);
    return [
      {
        name: 'all bytes up to the complete running map',
        value: `${first.toFixed(0)} KB`,
        against: `at most ${LIMIT_KB} KB`,
        ratio: first / LIMIT_KB,
        limit: 1,
      },
      {
        name: 'the same at a second visit',
        value: `${second.toFixed(0)} KB`,
        against: 'the first visit',
        ratio: second / first,
        limit: SECOND_VISIT_SHARE,
      },
    ];
  } finally {
    await browser.close();
    await world.server.close();
    rmSync(profile, { recursive: true, force: true });
  }
}
